import { type ReactNode, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { qiniu } from '#/kit/formatters';
import { ZoomArea } from '#/kit/gestures/ZoomArea';
import { getPackagedPicture, type PictureSource } from '#/kit/pictures';
import { sandbox } from '#/kit/sandbox';

import { type Handler, type TapEvent } from './events';
import { type Fit, Image } from './Image';
import { View } from './View';

export interface PivoracImageProps {
  /** A ready source; wins over `src`. */
  source?: PictureSource | null;
  /** Name of a packaged picture, or a stored key or address. */
  src?: string | null;
  /** How the server cuts or scales a stored picture, such as "e,60,60". */
  fop?: string;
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
  fop,
  sharedTransitionTag: _tag,
  dataset,
  onClick,
  style,
  accessibilityLabel,
  testID,
  ...rest
}: PivoracImageProps) {
  const picture = {
    source:
      source ??
      (src ? (getPackagedPicture(src) ?? sandbox('PivoracImage', () => qiniu(src, fop))) : undefined),
    ...rest,
  };
  if (!onClick) return <Picture {...picture} {...{ style, accessibilityLabel, testID }} />;

  // The box stands where the picture would; the picture only fills it.
  const { width } = StyleSheet.flatten(style) ?? {};
  return (
    <View
      style={[styles.box, style as StyleProp<ViewStyle>]}
      {...{ dataset, onClick, accessibilityLabel, testID }}
    >
      <Picture {...picture} style={rest.mode === 'widthFix' ? { width } : styles.filling} />
    </View>
  );
}

type PictureProps = Omit<PivoracImageProps, 'src' | 'sharedTransitionTag' | 'dataset' | 'onClick'>;

function Picture({ mode, enableZoom, ...rest }: PictureProps) {
  if (enableZoom) return <PivoracImageZoom {...rest} />;
  return mode === 'widthFix' ? <FixedWidth {...rest} /> : <Image {...rest} />;
}

function FixedWidth({ style, ...rest }: PictureProps) {
  const [height, setHeight] = useState(1);
  const { width } = StyleSheet.flatten(style) ?? {};
  return (
    <Image
      {...rest}
      style={[style, { height }]}
      onLoad={(size) => {
        if (typeof width === 'number' && size.width) setHeight((size.height * width) / size.width);
      }}
    />
  );
}

export interface PivoracImageZoomProps {
  source?: PictureSource | null;
  style?: StyleProp<ImageStyle>;
  onError?: (error: unknown) => void;
  accessibilityLabel?: string;
  testID?: string;
}

export function PivoracImageZoom({
  source,
  style,
  onError,
  accessibilityLabel,
  testID,
}: PivoracImageZoomProps) {
  return (
    <ZoomArea style={style as StyleProp<ViewStyle>}>
      <Image
        {...{ source, onError, accessibilityLabel, testID }}
        style={styles.filling}
        contentFit="contain"
      />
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

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  filling: { width: '100%', height: '100%' },
});
