import { type StyleProp, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { type Handler, NativeButton, PivoracImage, type TapEvent, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

const looks = {
  strong: { backgroundColor: colors.yellow, color: colors.text },
  /** Not ready yet; it takes taps all the same. */
  pale: { backgroundColor: '#FFF1C6', color: colors.caption },
  quiet: { backgroundColor: colors.page, color: colors.secondary },
};

const FINGER = 36;

export interface PillButtonProps {
  text: string;
  /** Packaged picture before the text, by its name. */
  icon?: string;
  onClick?: Handler<TapEvent>;
  look?: keyof typeof looks;
  /** Design units; without a width the button fills its row's share. */
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  /** Where several buttons have the same text. */
  accessibilityLabel?: string;
}

/** The app's button: fully round ends, yellow when it leads on. */
export function PillButton({
  text,
  icon,
  onClick,
  look = 'strong',
  width,
  height = 38,
  style,
  accessibilityLabel,
}: PillButtonProps) {
  const { pm } = useResizeContext();
  const { backgroundColor, color } = looks[look];
  return (
    <NativeButton
      accessibilityLabel={accessibilityLabel}
      onClick={onClick}
      style={[
        {
          width: width && pm(width),
          height: pm(height),
          borderRadius: pm(height / 2),
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: pm(8),
          backgroundColor,
        },
        style,
      ]}
    >
      {/* The finger may miss a flat button by a little. */}
      {height < FINGER && <View style={{ position: 'absolute', left: 0, right: 0, height: pm(FINGER) }} />}
      {!!icon && <PivoracImage src={icon} style={{ width: pm(20), height: pm(20) }} />}
      <Text numberOfLines={1} style={{ flexShrink: 1, color, fontSize: pm(14), fontWeight: '600' }}>
        {text}
      </Text>
    </NativeButton>
  );
}
