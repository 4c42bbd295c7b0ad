import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { type ImageStyle } from 'expo-image';

import { qiniu } from '#/kit/formatters';
import { ZoomArea } from '#/kit/gestures/ZoomArea';
import { getPackagedPicture, type PictureSource } from '#/kit/pictures';

import { type Handler, type TapEvent } from './events';
import { type Fit, Image } from './Image';
import { View } from './View';

export interface PivoracImageProps {
  /** A ready source; wins over `src`. */
  source?: PictureSource | null;
  /** Name of a packaged picture, or a stored key or address. */
  src?: string | null;
  style?: StyleProp<ImageStyle>;
  /** "widthFix" derives the height from the loaded picture and the style's width. */
  mode?: 'widthFix';
  contentFit?: Fit;
  blurRadius?: number;
  color?: string;
  /** Pinch and drag to look closer; the picture springs back. */
  enableZoom?: boolean;
  sharedTransitionTag?: string;
  dataset?: Record<string, unknown>;
  onClick?: Handler<TapEvent>;
  onError?: (error: unknown) => void;
  accessibilityLabel?: string;
  testID?: string;
}

export function PivoracImage({
  source,
  src,
  style,
  mode,
  enableZoom,
  sharedTransitionTag: _tag,
  dataset,
  onClick,
  ...rest
}: PivoracImageProps) {
  const [loadedHeight, setLoadedHeight] = useState(1);
  const ready = source ?? (src ? (getPackagedPicture(src) ?? qiniu(src)) : undefined);

  let picture;
  if (enableZoom) {
    picture = <PivoracImageZoom source={ready} style={style} onError={rest.onError} />;
  } else if (mode === 'widthFix') {
    const { width } = StyleSheet.flatten(style) ?? {};
    picture = (
      <Image
        source={ready}
        style={[style, { height: loadedHeight }]}
        onLoad={(size) => {
          if (typeof width === 'number' && size.width) setLoadedHeight((size.height * width) / size.width);
        }}
        {...rest}
      />
    );
  } else {
    picture = <Image source={ready} style={style} {...rest} />;
  }
  if (!onClick) return picture;
  return (
    <View style={style as StyleProp<ViewStyle>} dataset={dataset} onClick={onClick}>
      {picture}
    </View>
  );
}

export interface PivoracImageZoomProps {
  source?: PictureSource | null;
  style?: StyleProp<ImageStyle>;
  onError?: (error: unknown) => void;
}

export function PivoracImageZoom({ source, style, onError }: PivoracImageZoomProps) {
  return (
    <ZoomArea style={style as StyleProp<ViewStyle>}>
      <Image source={source} style={styles.zoomed} contentFit="contain" onError={onError} />
    </ZoomArea>
  );
}

export interface PivoracBackgroundViewProps {
  src?: string | null;
  mode?: 'widthFix';
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  children?: ReactNode;
}

/** A picture, and the children in front of it. */
export function PivoracBackgroundView({
  src,
  mode,
  style,
  imageStyle,
  children,
}: PivoracBackgroundViewProps) {
  return (
    <View style={style}>
      <PivoracImage src={src} mode={mode} style={imageStyle} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ zoomed: { width: '100%', height: '100%' } });
