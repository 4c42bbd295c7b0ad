import { type ImageStyle, type StyleProp, View } from 'react-native';

import { isDrawing, type PictureSource } from '#/kit/pictures/types';

import { PictureView } from './PictureView';

export type Fit = 'cover' | 'contain' | 'fill' | 'none' | 'scale-down';

export interface ImageProps {
  /** An address, or a packaged picture. Without one the box stays empty. */
  source?: PictureSource | null;
  style?: StyleProp<ImageStyle>;
  /** How it fills its box: "cover" without one. */
  contentFit?: Fit;
  blurRadius?: number;
  /** Colour of a picture that takes one, such as an icon. */
  color?: string;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: (error: unknown) => void;
  /** Without one, the picture is decoration and hidden from screen readers. */
  accessibilityLabel?: string;
  testID?: string;
}

export function Image({ source, color, ...rest }: ImageProps) {
  if (!isDrawing(source)) return <PictureView source={source} {...rest} />;

  const Drawing = source;
  const { style, accessibilityLabel, testID } = rest;
  const reading = accessibilityLabel
    ? ({ role: 'img', accessibilityLabel } as const)
    : { 'aria-hidden': true };
  return (
    <View style={style} testID={testID} {...reading}>
      <Drawing color={color} />
    </View>
  );
}
