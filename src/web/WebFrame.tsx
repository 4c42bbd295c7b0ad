import { WebView } from 'react-native-webview';

/** A web page without a bridge to the app. */
export function WebFrame({ url }: { url: string }) {
  return (
    <WebView
      source={{ uri: url }}
      applicationNameForUserAgent="pivora-webview/1.0.0"
      textZoom={100}
      bounces={false}
      scrollEnabled={false}
      overScrollMode="never"
      decelerationRate="normal"
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      hideKeyboardAccessoryView
    />
  );
}
