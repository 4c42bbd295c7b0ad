import { type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { PivoracImage, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface PictureBoxProps {
  /** Name of a packaged picture, or a stored key. */
  image?: string;
  /** How the server cuts a stored picture. */
  fop?: string;
  /** Design units. */
  width: number;
  height: number;
  /** Without one, the picture is decoration and hidden from screen readers. */
  accessibilityLabel?: string;
  children?: ReactNode;
}

/** A picture that fills a box, and what stands in front of it. */
export function PictureBox({ image, fop, width, height, accessibilityLabel, children }: PictureBoxProps) {
  const { pm } = useResizeContext();
  return (
    <View style={{ width: pm(width), height: pm(height) }}>
      <PivoracImage
        src={image}
        fop={fop}
        style={StyleSheet.absoluteFill}
        accessibilityLabel={accessibilityLabel}
      />
      {children}
    </View>
  );
}
PictureBox.displayName = 'Pivorac171194';
