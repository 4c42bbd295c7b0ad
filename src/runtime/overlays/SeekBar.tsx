/*
 * Draws a fraction as a filled track with a thumb, and passes touches, moves and steps from
 * TrackArea to one callback. It keeps no position itself: the thumb follows `value` from the
 * parent.
 */
import { StyleSheet, View } from 'react-native';

import { TrackArea } from '#/kit/gestures/TrackArea';

interface SeekBarProps {
  /** From 0 to 1. */
  value: number;
  /** Told while the finger moves, and for a tap. */
  onChange: (value: number) => void;
}

export function SeekBar({ value, onChange }: SeekBarProps) {
  // 0.25 becomes "25%", used both as the width of the filled part and as the left edge of the
  // thumb.
  const played = `${value * 100}%` as const;
  return (
    <TrackArea style={styles.area} value={value} onTouch={onChange} onMove={onChange} onStep={onChange}>
      <View style={styles.track}>
        <View style={[styles.played, { width: played }]} />
        <View style={[styles.thumb, { left: played }]} />
      </View>
    </TrackArea>
  );
}

/**
 * Half of it, 7, is the area's side margin, leaving room for the thumb at 0 and 1. The same 7 as a
 * negative margin centers the thumb on its position, and a top of (3 - 14) / 2 = -5.5 centers it
 * on the track.
 */
const THUMB = 14;
const styles = StyleSheet.create({
  area: { flex: 1, height: 40, marginHorizontal: THUMB / 2, justifyContent: 'center' },
  track: { height: 3, borderRadius: 2, backgroundColor: '#CCC' },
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
