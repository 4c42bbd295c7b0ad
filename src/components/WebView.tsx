import { type StyleProp, type ViewStyle } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';

export interface WebViewProps {
  uri: string;
  /** Runs before the page's own scripts. */
  scriptBefore: string;
  /** Texts that the page posts to `ReactNativeWebView`. */
  onMessage: (text: string) => void;
  /** The page could not be loaded. */
  onFailure?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A page of the server within a page of the app. It does not scroll by itself. */
export function WebView({ uri, scriptBefore, onMessage, onFailure, style }: WebViewProps) {
  return (
    <NativeWebView
      source={{ uri }}
      injectedJavaScriptBeforeContentLoaded={`${scriptBefore};true;`}
      onMessage={(event) => onMessage(event.nativeEvent.data)}
      onError={onFailure}
      onHttpError={onFailure}
      style={[{ backgroundColor: 'transparent' }, style]}
      applicationNameForUserAgent="pivora-webview/1.0.0"
      textZoom={100}
      bounces={false}
      overScrollMode="never"
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      decelerationRate="normal"
    />
  );
}
