/*
 * Shows a two-column time wheel and a single-column one for the browser tests to turn. What a
 * change brings is kept in state and printed under `time`, and wheelPositions turns that state
 * into the positions shown as `stored`. The two buttons change the range or the value from
 * outside, without a turn of the wheel.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { PickerView, Text, View, wheelPositions, type WheelValue } from '#/kit/elements';

import { type Print } from './Gallery';

/**
 * Both ends count: numbers(1, 30) gives 30 rows, with '05' at index 4.
 */
const numbers = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ label: String(from + index).padStart(2, '0') }));

export function Wheels({ print }: { print: Print }) {
  const [time, setTime] = useState<WheelValue>(null);
  const [isShort, setShort] = useState(false);
  // Shortening leaves the state alone, so a stored minute of 30 lies beyond the column until it
  // grows back.
  const range = [numbers(0, 23), numbers(0, isShort ? 9 : 59)];
  return (
    <View style={styles.part}>
      <PickerView
        range={range}
        value={time}
        onChange={(event) => {
          // Kept as it came, as a binding with a state path does.
          setTime(event);
          void print('time', event.detail.value);
        }}
      />
      <Text testID="stored">{wheelPositions(time, range).join(':')}</Text>
      <View style={styles.button} onClick={() => setShort(!isShort)}>
        <Text>shorten</Text>
      </View>
      <View style={styles.button} onClick={() => setTime([8, 30])}>
        <Text>half past eight</Text>
      </View>
      <PickerView range={[numbers(1, 30)]} value={[4]} nextLabel="g" onChange={() => print('refused')} />
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 12, padding: 16, backgroundColor: '#FFFFFF' },
  button: { alignSelf: 'flex-start', paddingVertical: 8, paddingHorizontal: 16, backgroundColor: '#FFD355' },
});
