import { type ReactNode, useRef } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { adjustable } from '../adjustable';

export interface TrackAreaProps {
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** Where it stands, from 0 to 1. */
  value: number;
  /** The place under a finger that has just come down. */
  onTouch?: (place: number) => void;
  onMove: (place: number) => void;
  /** The last place that was told; null without one, or when the system took the touch away. */
  onRelease?: (place: number | null) => void;
  /** An arrow key was pressed: the place a step further. */
  onStep: (place: number) => void;
  children?: ReactNode;
}

interface Point {
  x: number;
  y: number;
}

const KEY_STEP = 0.05;

const within = (value: number) => Math.min(1, Math.max(0, value));
const locate = (view: View | null) =>
  new Promise<Point>((resolve) => view?.measureInWindow((x, y) => resolve({ x, y })));

/**
 * A track to drag along. Places on it are told by its two ends on the screen, wherever it stands, and also when it is
 * turned itself.
 */
export function TrackArea({
  style,
  accessibilityLabel,
  value,
  onTouch,
  onMove,
  onRelease,
  onStep,
  children,
}: TrackAreaProps) {
  const start = useRef<View>(null);
  const end = useRef<View>(null);
  const ends = useRef<Promise<[Point, Point]>>(null);

  const place = useRef<number | null>(null);

  const tell = async (report: (place: number) => void, event: GestureResponderEvent) => {
    const { pageX, pageY } = event.nativeEvent;
    const [from, to] = await ends.current!;
    const along = { x: to.x - from.x, y: to.y - from.y };
    const length = along.x ** 2 + along.y ** 2;
    if (!length) return;
    place.current = within(((pageX - from.x) * along.x + (pageY - from.y) * along.y) / length);
    report(place.current);
  };
  // After the places that are still being worked out.
  const release = async (isCancelled: boolean) => {
    await ends.current;
    onRelease?.(isCancelled ? null : place.current);
  };
  const step = ({ key }: { key: string }) => {
    const direction = { ArrowRight: 1, ArrowLeft: -1 }[key];
    if (direction) onStep(within(value + direction * KEY_STEP));
  };

  return (
    <View
      style={[styles.area, style]}
      {...adjustable({
        name: accessibilityLabel,
        min: 0,
        max: 100,
        now: Math.round(value * 100),
        keys: ['ArrowLeft', 'ArrowRight'],
        onKeyDown: step,
      })}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        ends.current = Promise.all([locate(start.current), locate(end.current)]);
        place.current = null;
        if (onTouch) void tell(onTouch, event);
      }}
      onResponderMove={(event) => tell(onMove, event)}
      onResponderRelease={() => release(false)}
      onResponderTerminate={() => release(true)}
    >
      <View ref={start} style={styles.start} />
      <View ref={end} style={styles.end} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Or a browser takes the finger's way for scrolling.
  area: { touchAction: 'none' } as object,
  start: { position: 'absolute', left: 0, width: 0, height: 0 },
  end: { position: 'absolute', right: 0, width: 0, height: 0 },
});
