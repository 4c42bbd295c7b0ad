import { WebView } from 'react-native-webview';

/** A web page inside the app. It is told nothing and heard nothing of. */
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
