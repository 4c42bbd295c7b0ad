import { Image as ExpoImage, type ImageStyle } from 'expo-image';
import { type StyleProp, View } from 'react-native';

import { isDrawing, type PictureSource } from '#/kit/pictures/types';

export type Fit = 'cover' | 'contain' | 'fill' | 'none' | 'scale-down';

export interface ImageProps {
  /** An address, or a packaged picture. Nothing draws nothing and keeps the box. */
  source?: PictureSource | null;
  style?: StyleProp<ImageStyle>;
  contentFit?: Fit;
  blurRadius?: number;
  /** Colour of a drawing that takes one, such as an icon. */
  color?: string;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: (error: unknown) => void;
  /** Without one, the picture is decoration and hidden from screen readers. */
  accessibilityLabel?: string;
  testID?: string;
}

/** Long enough to soften a picture's arrival, short enough not to be waited for. */
const FADE_MS = 150;

export function Image({
  source,
  style,
  contentFit = 'cover',
  blurRadius,
  color,
  onLoad,
  onError,
  accessibilityLabel = '',
  testID,
}: ImageProps) {
  if (isDrawing(source)) {
    const Drawing = source;
    const reading = accessibilityLabel
      ? ({ role: 'img', accessibilityLabel } as const)
      : { 'aria-hidden': true };
    return (
      <View style={style} testID={testID} {...reading}>
        <Drawing color={color} />
      </View>
    );
  }
  return (
    <ExpoImage
      source={source || null}
      style={style}
      contentFit={contentFit}
      transition={FADE_MS}
      blurRadius={blurRadius}
      onLoad={onLoad && ((event) => onLoad({ width: event.source.width, height: event.source.height }))}
      onError={onError}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
    />
  );
}
