import { type ReactNode } from 'react';

import { type Handler, PivoracImage, type TapEvent, Text, View } from '#/kit/elements';
import { clock } from '#/kit/formatters';
import { useResizeContext } from '#/kit/resize';

export interface PosterTileProps {
  /** Stored key of the picture. */
  poster?: string | null;
  /** Seconds; without them there is no badge. */
  duration?: number | string;
  /** Design units; the tile is three quarters as high. */
  width: number;
  onClick?: Handler<TapEvent>;
  accessibilityLabel?: string;
  /** In front of the picture, such as a state. */
  children?: ReactNode;
}

/** A video's picture with its length. */
export function PosterTile({
  poster,
  duration,
  width,
  onClick,
  accessibilityLabel,
  children,
}: PosterTileProps) {
  const { pm } = useResizeContext();
  return (
    <View
      onClick={onClick}
      accessibilityLabel={accessibilityLabel}
      style={{
        width: pm(width),
        height: pm(width * 0.75),
        borderRadius: pm(4),
        overflow: 'hidden',
        backgroundColor: '#E8E8E8',
      }}
    >
      <PivoracImage src={poster} fop="e,640,480" style={{ width: '100%', height: '100%' }} />
      {duration !== undefined && (
        <View
          style={{
            position: 'absolute',
            left: pm(4),
            bottom: pm(4),
            paddingHorizontal: pm(4),
            borderRadius: pm(4),
            backgroundColor: '#00000080',
          }}
        >
          <Text style={{ color: '#FFFFFF', fontSize: pm(10), lineHeight: pm(14) }}>{clock(duration)}</Text>
        </View>
      )}
      {children}
    </View>
  );
}
