import {
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Pressable, type StyleProp, type View, type ViewProps, type ViewStyle } from 'react-native';

import { isSecondTap, noteTap, tapOf, tellGone, type Tappable } from '#/kit/gestures/secondTap';
import { tellPress } from '#/kit/gestures/touchOutside';

type PressHandler = (event: unknown) => void;

export interface PressAreaProps extends Omit<ViewProps, 'style' | 'children'> {
  /** Keys and screen readers can reach it. */
  isControl: boolean;
  kind?: Tappable['kind'];
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  onPress?: PressHandler;
  onLongPress?: PressHandler;
  onPressOut?: PressHandler;
  ref?: Ref<View>;
  children?: ReactNode;
}

/** A long press goes on wherever the finger slides. */
const ANYWHERE = 10_000;

/** What a long press does on a pressable that has no use for it itself. */
const LongPressAround = createContext<PressHandler | undefined>(undefined);

/** A view that reports taps, long presses and their end, all to the innermost one under the finger. */
export function PressArea({
  isControl,
  kind,
  style,
  pressedStyle,
  onPress,
  onPressOut,
  onLongPress,
  children,
  ...rest
}: PressAreaProps) {
  const around = useContext(LongPressAround);
  const longPress = onLongPress ?? around;
  const endPress = useRef<PressHandler>(undefined);
  useEffect(() => () => endPress.current?.(undefined), []);
  const [self] = useState<Tappable>(() => ({ kind }));
  useLayoutEffect(() => {
    self.since = Date.now();
    return () => tellGone(self);
  }, [self]);
  const isSecond = useRef(false);
  const [isHeld, setHeld] = useState(false);

  return (
    <Pressable
      accessible={isControl}
      {...rest}
      onPress={(event) => {
        noteTap(self, tapOf(event), isSecond.current);
        if (!isSecond.current) onPress?.(event);
        isSecond.current = false;
      }}
      onLongPress={
        longPress &&
        ((event) => {
          if (isSecond.current) return;
          setHeld(true);
          longPress(event);
        })
      }
      pressRetentionOffset={isHeld ? ANYWHERE : undefined}
      onPressIn={(event) => {
        tellPress();
        isSecond.current = isSecondTap(self, tapOf(event));
        endPress.current = isSecond.current ? undefined : onPressOut;
      }}
      onPressOut={(event) => {
        setHeld(false);
        if (endPress.current) onPressOut?.(event);
        endPress.current = undefined;
      }}
      style={({ pressed }) => [style, pressed && !isSecond.current && pressedStyle]}
    >
      <LongPressAround.Provider value={longPress}>{children}</LongPressAround.Provider>
    </Pressable>
  );
}
