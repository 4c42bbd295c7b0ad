import { act, render, screen } from '@testing-library/react';

import { FloatingRoot } from '#/kit/floating';
import { globalEvents } from '#/kit/events';

import { DisplayRichtext, type DisplayRichtextProps } from './DisplayRichtext';

const document = '{"ilexical": 1, "editorState": {"text": "</script><b>"}}';
const onOpenLink = jest.fn();
const onPreviewImage = jest.fn();
const previewed = jest.fn();
globalEvents.on('usePreviewImage.show', previewed);

async function show(props: Partial<DisplayRichtextProps> = {}) {
  const view = render(
    <FloatingRoot>
      <DisplayRichtext value={document} contentWidth={280} {...{ onOpenLink, onPreviewImage }} {...props} />
    </FloatingRoot>,
  );
  await act(async () => {});
  return view.container.querySelector('iframe');
}

const post = (frame: HTMLIFrameElement, data: string, source: Window | null = frame.contentWindow) =>
  act(() => void window.dispatchEvent(new MessageEvent('message', { data, source })));
const tell = (frame: HTMLIFrameElement, type: string, payload?: object) =>
  post(frame, `json:${JSON.stringify({ type, payload })}`);

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  globalThis.fetch = jest.fn(async () => ({ ok: true, text: async () => '<p>preview</p>' })) as never;
});

test('renders HTML, and a text that only looks like a document, natively', async () => {
  expect(await show({ value: '<p>Terms</p>' })).toBeNull();
  expect(screen.getByText('Terms')).toBeTruthy();
  expect(await show({ value: '{"editorState": 1}' })).toBeNull();
  expect(await show({ value: null })).toBeNull();
});

test('hands a document to the preview page before its own scripts, shut off from the app', async () => {
  const frame = (await show({ disableSelect: true }))!;
  const script = /<script>(.*?)<\/script>/s.exec(frame.srcdoc)![1]!;
  const page = { parent: { postMessage: jest.fn() } } as Record<string, unknown>;
  new Function('window', 'parent', script)(page, page.parent);
  expect(page.injectedJavaScriptBeforeContentLoadedData).toEqual({ value: document, disableSelect: true });
  expect(frame.srcdoc.endsWith('</script><p>preview</p>')).toBe(true);
  expect(frame.getAttribute('sandbox')).toBe('allow-scripts');
});

test('follows the messages of that page, and nobody else', async () => {
  const frame = (await show({ disablePreviewImage: false }))!;
  tell(frame, 'heightChange', { height: 480 });
  expect(frame.style.height).toBe('480px');
  for (const text of ['json:{', 'hello', 'json:null', 'json:{"type":"heightChange"}']) post(frame, text);
  post(frame, 'json:{"type":"heightChange","payload":{"height":1}}', window);
  expect(frame.style.height).toBe('480px');

  tell(frame, 'openLink', { url: 'https://a.test' });
  expect(onOpenLink).toHaveBeenCalledWith({ url: 'https://a.test' });
  tell(frame, 'previewImage', { urls: ['a', 'b'], current: 'b' });
  expect(onPreviewImage).toHaveBeenCalledWith({ urls: ['a', 'b'], current: 'b' });
  expect(previewed).toHaveBeenCalledWith(['a', 'b'], 'b');
});
