import { readFileSync } from 'node:fs';
import path from 'node:path';

import { settings } from '#/config/settings';

import { escapeHtml } from '../../escapeHtml';
import { iconFile } from '../../media/icon';
import { newestRelease } from '../releases';

const read = (name: string) => readFileSync(path.join(__dirname, name), 'utf8');

const page = (title: string, body: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0 auto; max-width: 640px; padding: 24px 20px 48px; font: 16px/1.7 sans-serif; color: #181818 }
  h1 { font-size: 22px } h2 { font-size: 17px; margin: 28px 0 4px } p { margin: 0 0 10px; color: #666 }
</style>
<h1>${title}</h1>
${body}
</html>`;

const terms = { privacy: read('privacy.html'), service: read('service.html') };

/** The terms alone, for a page around them. */
export const termsText = (type: keyof typeof terms) => terms[type];

export const termsPage = (type: unknown) =>
  type === 'service' ? page('Kestrino服务协议', terms.service) : page('Kestrino隐私政策', terms.privacy);

/** Where the app sends people who want its newest version. */
export function releasePage(): string {
  const release = newestRelease();
  const version = release?.data.code ?? settings.releaseVersion;
  return page(
    'Drowsel',
    `<h2>最新版本 ${escapeHtml(version)}</h2><p>${escapeHtml(release?.data.summary ?? '')}</p>`,
  );
}

const richTextFrame = read('richText.html');
const richTextPages = {
  preview: read('richTextPreview.html'),
  edit: read('richTextEditor.html').replace(/<icon name="(.+?)" \/>/g, (_, name: string) =>
    iconFile(name, { colour: 'currentColor', size: 20 }),
  ),
};

/** Shows a document of the platform's text editor inside the app, or lets the user change it. */
export const richTextPage = (mode: unknown) =>
  richTextFrame.replace('<!-- page -->', () => richTextPages[mode === 'preview' ? 'preview' : 'edit']);

/** Tries camera and microphone inside the app. */
export const mediaTestPage = read('mediaTest.html');
