import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, type Ref, use, useRef } from 'react';
import {
  type StyleProp,
  View as PlainView,
  type ViewProps as PlainViewProps,
  type ViewStyle,
} from 'react-native';

import { type Handler, isLeft, type TapEvent } from './events';
import { PressArea } from './PressArea';

export interface ViewProps extends Pick<
  PlainViewProps,
  | 'onLayout'
  | 'pointerEvents'
  | 'testID'
  | 'accessibilityLabel'
  | 'accessibilityRole'
  | 'accessibilityState'
  | 'focusable'
> {
  viewStyle?: StyleProp<ViewStyle>;
  /** The same as `viewStyle`; it lies on top when both are given. */
  style?: StyleProp<ViewStyle>;
  /** Laid over the style while the view is pressed. Without one it dims; null leaves it as it is. */
  pressedStyle?: StyleProp<ViewStyle>;
  /** Keys of one kind do the same on every page, such as the way back: several may be pressed in a row. */
  kind?: string;
  /** Comes back with every tap event. */
  dataset?: Record<string, unknown>;
  /** Only the innermost view with a handler acts on a tap; `catchClick` is another name of `onClick`. */
  onClick?: Handler<TapEvent>;
  catchClick?: Handler<TapEvent>;
  /** After half a second; no click follows. Without it a press of any length is a click. */
  onLongPress?: Handler<TapEvent>;
  /** Once for every press that began, however it ends. */
  onPressOut?: Handler<TapEvent>;
  type?: 'button';
  ref?: Ref<PlainView>;
  children?: ReactNode;
}

const DIMMED = { opacity: 0.7 };

/**
 * A box. With a handler it is a button: it dims under the finger, and keys and screen readers find it. With the role
 * "none" it is only the ground that takes the taps beside the controls on it.
 */
export function View({
  viewStyle,
  style,
  accessibilityRole: role,
  kind,
  pressedStyle = role === 'none' ? null : DIMMED,
  dataset = {},
  onClick,
  catchClick,
  onLongPress,
  onPressOut,
  type: _type,
  accessibilityState: state,
  ...others
}: ViewProps) {
  // The browser knows states by these names alone.
  const rest = {
    'aria-checked': state?.checked,
    'aria-selected': state?.selected,
    'aria-expanded': state?.expanded,
    'aria-disabled': state?.disabled,
    ...others,
  };
  const box = viewStyle && style ? [viewStyle, style] : (viewStyle ?? style);
  const press = onClick ?? catchClick;
  // Once pressable, always pressable: turning into another kind of view would make the children anew.
  const isPressable = Boolean(press || onLongPress || onPressOut);
  const wasPressable = useRef(false);
  wasPressable.current ||= isPressable;
  if (!wasPressable.current) return <PlainView style={box} accessibilityRole={role} {...rest} />;

  const navigation = use(NavigationContext);
  const tell = (handler: Handler<TapEvent> | undefined, isEnd = false) =>
    handler &&
    ((platformEvent: unknown) => {
      if (!isEnd && isLeft(navigation)) return;
      void handler({
        platformEvent,
        currentTarget: { dataset },
        target: { dataset },
        stopPropagation() {},
      });
    });
  return (
    <PressArea
      isControl={isPressable && role !== 'none'}
      kind={kind}
      accessibilityRole={role ?? (isPressable ? 'button' : undefined)}
      style={box}
      pressedStyle={pressedStyle}
      onPress={tell(press)}
      onLongPress={tell(onLongPress)}
      onPressOut={tell(onPressOut, true)}
      {...rest}
    />
  );
}

export { View as NativeButton };
