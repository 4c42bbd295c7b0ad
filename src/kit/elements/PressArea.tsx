import { createContext, type ReactNode, type Ref, useContext, useEffect, useRef } from 'react';
import { Pressable, type StyleProp, type View, type ViewProps, type ViewStyle } from 'react-native';

import { tellPress } from '#/kit/gestures/touchOutside';

type PressHandler = (event: unknown) => void;

export interface PressAreaProps extends Omit<ViewProps, 'style' | 'children'> {
  /** Keys and screen readers can reach it. */
  isControl: boolean;
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  onPress?: PressHandler;
  onLongPress?: PressHandler;
  onPressOut?: PressHandler;
  ref?: Ref<View>;
  children?: ReactNode;
}

/** What a long press does on a pressable that has no use for it itself. */
const LongPressAround = createContext<PressHandler | undefined>(undefined);

/** A view that reports taps, long presses and their end, all to the innermost one under the finger. */
export function PressArea({
  isControl,
  style,
  pressedStyle,
  onPressOut,
  onLongPress,
  children,
  ...rest
}: PressAreaProps) {
  const around = useContext(LongPressAround);
  const longPress = onLongPress ?? around;
  const endPress = useRef<PressHandler>(undefined);
  useEffect(() => () => endPress.current?.(undefined), []);

  return (
    <Pressable
      accessible={isControl}
      {...rest}
      onLongPress={longPress}
      onPressIn={() => {
        tellPress();
        endPress.current = onPressOut;
      }}
      onPressOut={(event) => {
        endPress.current = undefined;
        onPressOut?.(event);
      }}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    >
      <LongPressAround.Provider value={longPress}>{children}</LongPressAround.Provider>
    </Pressable>
  );
}
