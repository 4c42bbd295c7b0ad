import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';

import { opener } from '#/platform/opener';

import { type PageSource } from './buildPage';
import { originOf } from './messages';

export interface WebPageHandle {
  /** Hands a text to the page's bridge; a page of another origin that has taken its place does not get it. */
  push(text: string): void;
  /** Keys go to the page. */
  focus(): void;
}

export interface WebPageProps {
  source: PageSource;
  /** What it is to screen readers. */
  title: string;
  /** A text that the page has posted, with the address of who posted it. */
  onMessage: (text: string, sender: string) => void;
  /** The system has ended the page. */
  onGone: () => void;
  ref: Ref<WebPageHandle>;
}

/** A page that the app hands over as text, in the name of its base address. */
export function WebPage({ source, onMessage, onGone, ref }: WebPageProps) {
  const view = useRef<WebView>(null);
  const own = originOf(source.baseUrl)!;

  /** The list of origins goes by how an address begins: "https://a.example.evil" begins like "https://a.example". */
  function isOwn({ url }: { url: string }): boolean {
    const origin = originOf(url);
    if (!origin || origin === own) return true;
    opener.openUrl(url).catch((error) => console.error('WebPage', error));
    return false;
  }

  useImperativeHandle(ref, () => ({
    push: (text) =>
      view.current?.injectJavaScript(
        `if("${source.baseUrl}".startsWith(location.origin+"/"))try{ZolappBridge.pushMessage(decodeURIComponent("${encodeURIComponent(text)}"))}catch(e){};true`,
      ),
    focus: () => view.current?.requestFocus(),
  }));
  return (
    <WebView
      ref={view}
      source={source}
      // Other sites open in the phone's browser: here they could use the app's camera and microphone unasked.
      originWhitelist={[own]}
      onShouldStartLoadWithRequest={isOwn}
      applicationNameForUserAgent="zolapp/1.0.0"
      textZoom={100}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      // What pages keep goes through the bridge, and signing out empties it.
      domStorageEnabled={false}
      onMessage={({ nativeEvent: { data, url } }) =>
        // Web views before version 83 name no sender, only the page that they show; one handed over as text has no address.
        onMessage(data, url === 'about:blank' ? source.baseUrl : url)
      }
      onRenderProcessGone={onGone}
      onContentProcessDidTerminate={onGone}
      onError={({ nativeEvent }) => console.error('WebPage', nativeEvent.description)}
      onNavigationStateChange={({ url }) => console.log('WebPage', url)}
    />
  );
}
