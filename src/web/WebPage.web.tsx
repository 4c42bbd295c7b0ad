import { useImperativeHandle, useRef } from 'react';

import { useFrameMessages } from './useFrameMessages';
import { type WebPageProps } from './WebPage';

/** What a phone's web view gives its pages, the phone's network included; and the back key and clicks for the app. */
const PHONE = /* HTML */ `<script>
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, origin) };
  fetch = (address, options) => parent.fetch(new URL(address, document.baseURI), options);
  addEventListener('message', ({ source, data }) => {
    if (source === parent) ZolappBridge.pushMessage(data);
  });
  addEventListener('keydown', ({ key, isComposing, repeat }) => {
    if (key === 'Escape') parent.dispatchEvent(new KeyboardEvent('keydown', { key, isComposing, repeat }));
  });
  addEventListener('click', () => parent.dispatchEvent(new MouseEvent('click')), true);
</script>`;

/** The page has the app's origin; one that it leads to has its own, and then neither hears the other. */
export function WebPage({ source: { html, baseUrl }, title, onMessage, ref }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({
    push: (text) => frame.current?.contentWindow?.postMessage(text, window.origin),
    focus: () => frame.current?.focus(),
  }));

  // The app may come from elsewhere than its server.
  useFrameMessages(frame, (text, origin) => onMessage(text, origin === window.origin ? baseUrl : origin));

  return (
    <iframe
      ref={frame}
      // A new text in the same frame would be one more step for the browser's back button.
      key={html}
      title={title}
      sandbox="allow-scripts allow-same-origin allow-forms allow-modals allow-popups allow-downloads"
      allow="fullscreen"
      srcDoc={`<base href="${baseUrl}">${PHONE}${html}`}
      style={{ flex: 1, border: 0 }}
    />
  );
}
