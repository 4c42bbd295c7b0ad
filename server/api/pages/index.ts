/*
 * Builds the HTML pages that the app opens: terms, newest release, text editor and media test. The
 * page files are read once when the module loads, so a missing one stops the start rather than a
 * request, and a changed one shows only after a restart. Terms and release pages share one frame,
 * the text editor has its own.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { settings } from '#/config/settings';

import { escapeHtml } from '../../base/escapeHtml';
import { iconFile } from '../../media/icon';
import { newestRelease } from '../releases';
import { translationsFor } from '../translations';

const read = (name: string) => readFileSync(path.join(__dirname, name), 'utf8');

/**
 * Title and body go in as they are, so whoever calls this has to escape any text that is not
 * markup.
 */
const page = (title: string, body: string, lang = 'zh-CN') => `<!doctype html>
<html lang="${lang}">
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

const terms = {
  zh: { privacy: read('privacy.html'), service: read('service.html') },
  en: { privacy: read('privacy.en.html'), service: read('service.en.html') },
};
const termsTitles = {
  zh: { privacy: 'Kestrino隐私政策', service: 'Kestrino服务协议' },
  en: { privacy: 'Kestrino Privacy Policy', service: 'Kestrino Terms of Service' },
};
/**
 * "en" and "en-US" give English. Everything else, an empty string included, gives Chinese.
 */
const pageLanguage = (lang: string) => (lang.startsWith('en') ? 'en' : 'zh');

/** The terms alone, for a page around them. */
export const termsText = (type: 'privacy' | 'service', lang: string) => terms[pageLanguage(lang)][type];

export function termsPage(type: unknown, language: string): string {
  const lang = pageLanguage(language);
  // The type may be anything, and whatever is not "service" shows the privacy policy.
  const kind = type === 'service' ? 'service' : 'privacy';
  return page(termsTitles[lang][kind], terms[lang][kind], lang);
}

/** Where the app sends people who want its newest version. */
export function releasePage(language: string): string {
  const lang = pageLanguage(language);
  // A text without a translation stands as it is, so the Chinese wording doubles as the key.
  const t = (text: string) => translationsFor(lang)?.[text] ?? text;
  const release = newestRelease();
  // Before there is any release, the page shows the version from the settings and an empty
  // summary.
  const version = release?.data.code ?? settings.releaseVersion;
  return page(
    'Drowsel',
    `<h2>${t('最新版本')} ${escapeHtml(version)}</h2><p>${escapeHtml(t(release?.data.summary ?? ''))}</p>`,
    lang,
  );
}

/**
 * The page is put into this frame through a function, because a plain replacement string would
 * have sequences such as $& in it read as patterns.
 */
const richTextFrame = read('richText.html');
/**
 * The editor's icon tags are exchanged for the icons themselves at load, so no request has to do
 * it.
 */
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
