import { type RefObject, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

import {
  beginPress,
  endPress,
  isHeld,
  isOwnClick,
  type Pressable,
  takesOwnTaps,
} from '#/kit/gestures/domPress';
import { tappables } from '#/kit/gestures/domTaps';
import { tellGone } from '#/kit/gestures/secondTap';

import { type PressAreaProps } from './PressArea';

type WebEvent<Native extends Event> = {
  nativeEvent: Native;
  preventDefault(): void;
  stopPropagation(): void;
};

/** A view that reports taps, long presses and their end; see `gestures/domPress` for who reports what. */
export function PressArea({
  isControl,
  kind,
  focusable = isControl,
  style,
  pressedStyle,
  onPress,
  onLongPress,
  onPressOut,
  accessibilityRole,
  ref,
  ...rest
}: PressAreaProps) {
  const node = useRef<HTMLElement>(null);
  useImperativeHandle(ref, () => node.current as unknown as View, []);
  const [isPressed, setPressed] = useState(false);
  const [self] = useState<Pressable>(() => ({ kind, onPressedChange: setPressed, node: () => node.current }));
  useLayoutEffect(() => {
    Object.assign(self, { onPress, onLongPress, onPressOut });
  });
  useLayoutEffect(() => {
    self.since = Date.now();
    tappables.set(node.current!, self);
    return () => tellGone(self);
  }, [self]);
  useEffect(() => () => endPress(undefined, self), [self]);

  // Or the browser takes a finger that slides while it holds for one that scrolls, and ends the hold. As `touch-action`, this
  // would also keep one finger from moving a page that two have enlarged.
  const hearsEnd = Boolean(onPressOut);
  useEffect(() => {
    if (!hearsEnd) return;
    const area = node.current!;
    const hinder = (event: Event) => isHeld() && event.preventDefault();
    area.addEventListener('touchmove', hinder, { passive: false });
    return () => area.removeEventListener('touchmove', hinder);
  }, [hearsEnd]);

  // As a property the role would make it a <button>, and those can't hold one another.
  useLayoutEffect(() => {
    if (accessibilityRole) node.current!.setAttribute('role', accessibilityRole);
    else node.current!.removeAttribute('role');
  }, [accessibilityRole]);

  /** Where a long press does something else, a key tells the two apart as a finger does. */
  const heldKey = useRef<'short' | 'long'>(undefined);
  const releaseKey = (event: unknown) => {
    if (heldKey.current) onPressOut?.(event);
    heldKey.current = undefined;
  };

  const events = {
    tabIndex: focusable ? 0 : undefined,
    onPointerDown: (event: WebEvent<PointerEvent>) => beginPress(self, event.nativeEvent),
    // A tap on a button leaves the keyboard and the field that has it alone.
    onMouseDown: (event: WebEvent<MouseEvent>) => {
      if (takesOwnTaps(event.nativeEvent.target, node.current!)) return;
      event.preventDefault();
      // In the bench's frame, the next key is meant for the app all the same.
      if (!document.hasFocus()) window.focus();
    },
    onClick: (event: WebEvent<MouseEvent>) => {
      event.stopPropagation();
      if (takesOwnTaps(event.nativeEvent.target, node.current!)) return;
      if (isOwnClick(self, event.nativeEvent)) onPress?.(event);
    },
    onKeyDown: (event: WebEvent<KeyboardEvent>) => {
      const { key, repeat, target } = event.nativeEvent;
      if (target !== node.current || (key !== 'Enter' && key !== ' ')) return;
      event.preventDefault();
      event.stopPropagation();
      if (!onLongPress) {
        if (!repeat) onPress?.(event);
      } else if (!repeat) {
        heldKey.current = 'short';
      } else if (heldKey.current === 'short') {
        heldKey.current = 'long';
        onLongPress(event);
      }
    },
    onKeyUp: (event: WebEvent<KeyboardEvent>) => {
      if (heldKey.current === 'short') onPress?.(event);
      releaseKey(event);
    },
    onBlur: releaseKey,
  };
  return (
    <View
      {...rest}
      {...(events as unknown as ViewProps)}
      ref={node as unknown as RefObject<View>}
      style={[styles.area, isControl && styles.control, style, isPressed && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({
  area: { userSelect: 'none', touchAction: 'manipulation' } as object,
  control: { cursor: 'pointer' },
});
