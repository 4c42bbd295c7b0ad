import { type StyleProp, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export interface TalkingFrameProps {
  url: string;
  /** A text that the page has posted, with the address of who posted it. */
  onMessage: (text: string, sender: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A web page that uses camera and microphone, and can tell the app something. */
export function TalkingFrame({ url, onMessage, style }: TalkingFrameProps) {
  return (
    <WebView
      source={{ uri: url }}
      containerStyle={style}
      allowsInlineMediaPlayback
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
    />
  );
}
