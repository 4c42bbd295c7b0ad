import { createContext, type ReactNode, type Ref, useContext, useEffect, useRef } from 'react';
import { Pressable, type StyleProp, type View, type ViewProps, type ViewStyle } from 'react-native';

import { tellPress } from '#/kit/gestures/touchOutside';

type PressHandler = (event: unknown) => void;

export interface PressAreaProps extends Omit<ViewProps, 'style' | 'children'> {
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

/**
 * A view that reports taps, long presses and their end, all to the innermost one under the finger. With the role
 * "none" it is no control itself, only the ground that takes the taps beside the controls on it.
 */
export function PressArea({
  style,
  pressedStyle,
  onPressOut,
  onLongPress,
  accessibilityRole = 'button',
  children,
  ...rest
}: PressAreaProps) {
  const around = useContext(LongPressAround);
  const longPress = onLongPress ?? around;
  const endPress = useRef<PressHandler>(undefined);
  useEffect(() => () => endPress.current?.(undefined), []);

  return (
    <Pressable
      accessible={accessibilityRole !== 'none'}
      accessibilityRole={accessibilityRole}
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
