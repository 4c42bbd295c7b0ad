import { Image } from 'expo-image';

import { PICTURE_MS } from '#/kit/motion';
import { type PictureFile } from '#/kit/pictures/types';

import { type ImageProps } from './Image';

export interface PictureViewProps extends Omit<ImageProps, 'source' | 'color'> {
  source?: PictureFile | null;
}

/** A picture from a file or an address. */
export function PictureView({ source, contentFit = 'cover', onLoad, ...rest }: PictureViewProps) {
  return (
    <Image
      {...rest}
      source={source || null}
      contentFit={contentFit}
      transition={PICTURE_MS}
      onLoad={onLoad && ((event) => onLoad({ width: event.source.width, height: event.source.height }))}
    />
  );
}
