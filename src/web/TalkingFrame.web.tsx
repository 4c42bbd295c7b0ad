import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { type TalkingFrameProps } from './TalkingFrame';
import { useFrameMessages } from './useFrameMessages';

/** Here the page posts to the window around it. */
export function TalkingFrame({ url, onMessage, style }: TalkingFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useFrameMessages(frame, onMessage);
  return (
    <iframe
      ref={frame}
      src={url}
      title={url}
      allow="camera; microphone; fullscreen"
      style={{ border: 0, ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
