import { type ReactNode, type Ref } from 'react';
import { Pressable, type StyleProp, type View, type ViewProps, type ViewStyle } from 'react-native';

export interface PressAreaProps extends Omit<ViewProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  onPress?: (event: unknown) => void;
  onLongPress?: (event: unknown) => void;
  onPressOut?: (event: unknown) => void;
  ref?: Ref<View>;
  children?: ReactNode;
}

export function PressArea({ style, pressedStyle, ...rest }: PressAreaProps) {
  return <Pressable {...rest} style={({ pressed }) => [style, pressed && pressedStyle]} />;
}
