import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { type WebViewProps } from './WebView';

const POST_TO_APP =
  'window.ReactNativeWebView={postMessage:function(text){parent.postMessage(String(text),"*")}};';

/** The data in a script may hold anything but what looks like the end of its element, or the begin of another. */
const scriptElement = (script: string) =>
  `<script>${script.replace(/<(?=\/|!--|script)/gi, '\\x3C')}</script>`;

/**
 * The page stands in a frame of its own origin, from which neither the app nor its storage can be reached. Only a
 * page that is handed over as text can be given a script before its own.
 */
export function WebView({ uri, scriptBefore, onMessage, onFailure, style }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [page, setPage] = useState<string>();

  const tell = useRef(onMessage);
  const fail = useRef(onFailure);
  useEffect(() => {
    tell.current = onMessage;
    fail.current = onFailure;
  });

  useEffect(() => {
    let isWanted = true;
    fetch(uri)
      .then((answer) => {
        if (!answer.ok) throw new Error(String(answer.status));
        return answer.text();
      })
      .then((html) => isWanted && setPage(html))
      .catch((error) => {
        console.log('WebView', uri, error);
        if (isWanted) fail.current?.();
      });
    return () => {
      isWanted = false;
    };
  }, [uri]);

  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (!frame.current || source !== frame.current.contentWindow || typeof data !== 'string') return;
      // What the message opens gets the keys, such as Escape.
      frame.current.blur();
      tell.current(data);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  if (!page) return null;
  const base = new URL(uri, location.href).href.replace(/"/g, '&quot;');
  return (
    <iframe
      ref={frame}
      title=""
      sandbox="allow-scripts"
      srcDoc={`<base href="${base}">${scriptElement(POST_TO_APP + scriptBefore)}${page}`}
      style={{ width: '100%', border: 'none', ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
