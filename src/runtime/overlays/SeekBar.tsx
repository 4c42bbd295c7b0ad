import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { webProps } from '#/kit/webProps';

interface SeekBarProps {
  /** From 0 to 1. */
  value: number;
  /** Told while the finger moves, and for a tap. */
  onChange: (value: number) => void;
}

interface Point {
  x: number;
  y: number;
}

const KEY_STEP = 0.05;

const locate = (view: View | null) =>
  new Promise<Point>((resolve) => view?.measureInWindow((x, y) => resolve({ x, y })));

/** A track to drag or tap. It finds its place by its two ends, and so works when it is drawn turned. */
export function SeekBar({ value, onChange }: SeekBarProps) {
  const start = useRef<View>(null);
  const end = useRef<View>(null);

  const follow = async ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const [from, to] = await Promise.all([locate(start.current), locate(end.current)]);
    const along = { x: to.x - from.x, y: to.y - from.y };
    const length = along.x ** 2 + along.y ** 2;
    if (!length) return;
    const fraction = ((pageX - from.x) * along.x + (pageY - from.y) * along.y) / length;
    onChange(Math.min(1, Math.max(0, fraction)));
  };

  const step = ({ key }: { key: string }) => {
    const direction = { ArrowRight: 1, ArrowLeft: -1 }[key];
    if (direction) onChange(Math.min(1, Math.max(0, value + direction * KEY_STEP)));
  };

  const played = `${value * 100}%` as const;
  return (
    <View
      style={styles.area}
      role="slider"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(value * 100)}
      {...webProps({ tabIndex: 0, onKeyDown: step })}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={follow}
      onResponderMove={follow}
    >
      <View style={styles.track}>
        <View ref={start} style={styles.start} />
        <View ref={end} style={styles.end} />
        <View style={[styles.played, { width: played }]} />
        <View style={[styles.thumb, { left: played }]} />
      </View>
    </View>
  );
}

const THUMB = 14;
const styles = StyleSheet.create({
  area: { flex: 1, height: 40, justifyContent: 'center' },
  track: { height: 3, marginHorizontal: THUMB / 2, borderRadius: 2, backgroundColor: '#CCC' },
  start: { position: 'absolute', left: 0, width: 0, height: 0 },
  end: { position: 'absolute', right: 0, width: 0, height: 0 },
  played: { height: '100%', borderRadius: 2, backgroundColor: '#FFF' },
  thumb: {
    position: 'absolute',
    top: (3 - THUMB) / 2,
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    backgroundColor: '#FFF',
  },
});
