import { type ReactNode } from 'react';

import { colors } from '#/kit/colors';
import { type Handler, PivoracImage, type TapEvent, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { TITLE_BAR } from '#/kit/styles';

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

export interface BarTextProps {
  text: string;
  color?: string;
  onClick: Handler<TapEvent>;
}

/** Words at an end of a title bar that do something. */
export function BarText({ text, color = colors.text, onClick }: BarTextProps) {
  const { pm } = useResizeContext();
  return (
    <View
      // Where "编辑" gives way to "删除", a double tap is not meant for both.
      key={text}
      onClick={onClick}
      style={{ height: pm(TITLE_BAR.height), justifyContent: 'center', paddingHorizontal: pm(7) }}
    >
      <Text style={{ color, fontSize: pm(13) }}>{text}</Text>
    </View>
  );
}
