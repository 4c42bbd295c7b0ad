import { type ReactNode, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, Platform, StyleSheet, View } from 'react-native';

import { webProps } from '#/kit/webProps';

interface SwipeActionRowProps {
  /** How far the row slides, in screen units. */
  offset: number;
  /** What lies behind the row's right end. */
  action: ReactNode;
  children: ReactNode;
}

/** Movement after which a drag goes sideways, and the one that slides the row. */
const DRAG = 8;
const THRESHOLD = 40;
const SLIDE_MS = 300;

/** A row that a drag to the left slides off its action, and a drag to the right back. */
export function SwipeActionRow({ offset, action, children }: SwipeActionRowProps) {
  const shift = useRef(new Animated.Value(0)).current;
  const slide = (isOpen: boolean) =>
    Animated.timing(shift, {
      toValue: isOpen ? -offset : 0,
      duration: SLIDE_MS,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: Platform.OS !== 'web',
    }).start();
  const latestSlide = useRef(slide);
  latestSlide.current = slide;

  const [responder] = useState(() => {
    /** Each drag is decided once, however it goes on. */
    let isDecided = false;
    /** How far it had gone when it was taken over. */
    let begun = 0;
    return PanResponder.create({
      // Up and down belongs to the list.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => {
        begun = dx;
        return Math.abs(dx) > DRAG && Math.abs(dx) > Math.abs(dy);
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        isDecided = false;
      },
      onPanResponderMove: (_, { dx }) => {
        const way = begun + dx;
        if (isDecided || Math.abs(way) <= THRESHOLD) return;
        isDecided = true;
        latestSlide.current(way < 0);
      },
    });
  });

  return (
    <View style={styles.row}>
      <Animated.View style={{ transform: [{ translateX: shift }] }} {...responder.panHandlers}>
        {children}
        <View
          style={[styles.action, { width: offset, right: -offset }]}
          // Keys reach the action also while it lies hidden.
          {...webProps({ onFocus: () => slide(true), onBlur: () => slide(false) })}
        >
          {action}
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // "clip" can't be scrolled, not even by the browser when the hidden action gets the focus.
  row: { overflow: Platform.OS === 'web' ? 'clip' : 'hidden', touchAction: 'pan-y' } as object,
  action: { position: 'absolute', top: 0, bottom: 0 },
});
