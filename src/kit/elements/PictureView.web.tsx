import { type CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

import { PICTURE_MS } from '#/kit/motion';

import { type PictureViewProps } from './PictureView';

/** The browser's own picture: it fades in without another render, and is not fetched before it comes near view. */
export function PictureView({
  source,
  style,
  contentFit = 'cover',
  blurRadius,
  onLoad,
  onError,
  accessibilityLabel = '',
  testID,
}: PictureViewProps) {
  const address = typeof source === 'object' ? source?.uri : source;
  return (
    <View style={[style, styles.box]} testID={testID}>
      {!!address && (
        <img
          loading="lazy"
          src={String(address)}
          alt={accessibilityLabel}
          ref={(picture) => {
            if (picture?.complete) show(picture, picture.naturalWidth > 0);
          }}
          onLoad={({ currentTarget: picture }) => {
            show(picture, true);
            onLoad?.({ width: picture.naturalWidth, height: picture.naturalHeight });
          }}
          onError={(event) => {
            show(event.currentTarget, false);
            onError?.(event);
          }}
          style={{
            ...picture,
            objectFit: contentFit,
            filter: blurRadius ? `blur(${blurRadius}px)` : undefined,
          }}
        />
      )}
    </View>
  );
}

const show = (picture: HTMLImageElement, isShown: boolean) => {
  picture.style.opacity = isShown ? '1' : '0';
};

const picture: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  opacity: 0,
  transition: `opacity ${PICTURE_MS}ms`,
};
const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
