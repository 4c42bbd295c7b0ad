import { type StyleProp, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { type Handler, NativeButton, type TapEvent, Text } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

const looks = {
  strong: { backgroundColor: colors.yellow, color: colors.text },
  /** Not ready yet; it takes taps all the same. */
  pale: { backgroundColor: '#FFF1C6', color: colors.caption },
  quiet: { backgroundColor: colors.page, color: colors.secondary },
};

export interface PillButtonProps {
  text: string;
  onClick?: Handler<TapEvent>;
  look?: keyof typeof looks;
  /** Design units; without a width the button fills its row's share. */
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** The app's button: fully round ends, yellow when it leads on. */
export function PillButton({ text, onClick, look = 'strong', width, height = 38, style }: PillButtonProps) {
  const { pm } = useResizeContext();
  const { backgroundColor, color } = looks[look];
  return (
    <NativeButton
      onClick={onClick}
      style={[
        {
          width: width && pm(width),
          height: pm(height),
          borderRadius: pm(height / 2),
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor,
        },
        style,
      ]}
    >
      <Text numberOfLines={1} style={{ color, fontSize: pm(14), fontWeight: '600' }}>
        {text}
      </Text>
    </NativeButton>
  );
}
