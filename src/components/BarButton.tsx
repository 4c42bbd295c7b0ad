import { type ReactNode } from 'react';

import { type Handler, PivoracImage, type TapEvent, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface BarButtonProps {
  /** Name of a packaged picture. */
  icon: string;
  accessibilityLabel: string;
  onClick: Handler<TapEvent>;
  /** In front of the picture, such as a dot. */
  children?: ReactNode;
}

/** A picture at the right end of a title bar that does something. */
export function BarButton({ icon, accessibilityLabel, onClick, children }: BarButtonProps) {
  const { pm } = useResizeContext();
  return (
    <View accessibilityLabel={accessibilityLabel} onClick={onClick} style={{ padding: pm(6) }}>
      <PivoracImage src={icon} style={{ width: pm(22), height: pm(22) }} />
      {children}
    </View>
  );
}
