import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { adjustable } from '#/kit/adjustable';
import { colors } from '#/kit/colors';
import { isSecondTap, noteTap, tapOf } from '#/kit/gestures/secondTap';
import { onTouchOutside } from '#/kit/gestures/touchOutside';
import { SnapScroller, snapStop } from '#/kit/gestures/SnapScroller';
import { type Turned, turnedTo, useStops, withinStops } from '#/kit/gestures/useStops';
import { useResizeContext } from '#/kit/resize';

import { type Handler, valueEvent, type ValueEvent } from './events';
import { Text } from './Text';

export interface WheelEntry<Value = unknown> {
  label: string | number;
  value?: Value;
}

/** What pages store of a wheel: positions, the change event that carried them, or nothing yet. */
export type WheelValue =
  readonly (number | null | undefined)[] | Partial<ValueEvent<readonly number[]>> | number | null;

export interface PickerViewProps {
  /** One list for each column. */
  range: readonly (readonly WheelEntry[])[];
  /** Positions, one for each column; a missing or impossible one shows the nearest row. */
  value?: WheelValue;
  /** Text behind the column, or one for each. */
  nextLabel?: string | readonly string[];
  /** What each column chooses, for screen readers. */
  names?: readonly string[];
  /** A column has come to rest on another row; carries the positions of all columns. */
  onChange?: Handler<ValueEvent<number[]>>;
  style?: StyleProp<ViewStyle>;
}

const withinColumn = (position: number, column: readonly unknown[]) => withinStops(position, column.length);

/** The positions that a wheel shows for a stored value: what the page saves is what was seen. */
export function wheelPositions(value: WheelValue | undefined, range: PickerViewProps['range']): number[] {
  const event = value as Partial<ValueEvent<number[]>> | null | undefined;
  const stored: unknown = event?.detail ? event.detail.value : value;
  const positions = Array.isArray(stored) ? stored : [stored];
  return range.map((column, index) => withinColumn(Math.round(Number(positions[index])) || 0, column));
}

const ROWS_ABOVE = 2;
const ROW_DU = 38;

/** Wheels, one for each column: by finger, mouse, wheel, arrow keys, or a tap on a row. */
export function PickerView({ range, value, nextLabel, names, onChange, style }: PickerViewProps) {
  const { pm } = useResizeContext();
  const rowHeight = Math.round(pm(ROW_DU));
  const positions = wheelPositions(value, range);
  const wheels = useRef<Turned[]>([]);
  const wheelAt = (index: number) => (wheels.current[index] ??= turnedTo(positions[index]!));
  const view = useRef<View>(null);

  // Whoever turns a wheel and taps "save" while it still runs means what is to be seen, or the row that was chosen.
  useEffect(
    () =>
      onTouchOutside(view, () =>
        wheels.current.forEach(({ scroller }) => scroller.current?.isMoving() && scroller.current.settle()),
      ),
    [],
  );

  const report = () =>
    onChange?.(valueEvent(range.map((column, index) => withinColumn(wheelAt(index).place, column))));
  return (
    <View ref={view} style={[{ height: rowHeight * (2 * ROWS_ABOVE + 1) }, styles.picker, style]}>
      <View
        pointerEvents="none"
        style={[styles.chosen, { height: rowHeight, top: rowHeight * ROWS_ABOVE }]}
      />
      {range.map((column, index) => (
        <Wheel
          key={index}
          wheel={wheelAt(index)}
          name={names?.[index]}
          entries={column}
          position={value === undefined ? undefined : positions[index]!}
          rowHeight={rowHeight}
          fontSize={pm(16)}
          unit={typeof nextLabel === 'string' ? nextLabel : nextLabel?.[index]}
          onTurn={report}
        />
      ))}
      <Fade colors={['#FFFFFFE6', '#FFFFFF33']} style={{ top: 0, height: rowHeight * ROWS_ABOVE }} />
      <Fade colors={['#FFFFFF33', '#FFFFFFE6']} style={{ bottom: 0, height: rowHeight * ROWS_ABOVE }} />
    </View>
  );
}

const Fade = ({ colors, style }: { colors: [string, string]; style: ViewStyle }) => (
  <LinearGradient pointerEvents="none" colors={colors} style={[styles.fade, style]} />
);

interface WheelProps {
  wheel: Turned;
  name?: string;
  entries: readonly WheelEntry[];
  /** What the page wants shown; nothing when it leaves the wheel to itself. */
  position: number | undefined;
  rowHeight: number;
  fontSize: number;
  unit?: string;
  onTurn: () => unknown;
}

function Wheel({ wheel, name, entries, position, rowHeight, fontSize, unit, onTurn }: WheelProps) {
  const { scroller } = wheel;
  const keys = ['ArrowUp', 'ArrowDown'] as const;
  const { onRest, turnTo, onKeyDown } = useStops(wheel, { count: entries.length, position, keys, onTurn });
  const column = useRef<View>(null);
  const isSecond = useRef(false);
  const turnToRowAt = (y: number) =>
    turnTo(scroller.current!.nearest() + Math.floor(y / rowHeight) - ROWS_ABOVE);
  const taps = Platform.select<object>({
    web: {
      dataSet: { ownTaps: '' },
      onClick(event: { clientY: number; currentTarget: Element; stopPropagation(): void }) {
        event.stopPropagation();
        turnToRowAt(event.clientY - event.currentTarget.getBoundingClientRect().top);
      },
    },
    default: {
      onStartShouldSetResponder: () => true,
      onResponderGrant: (event: GestureResponderEvent) =>
        (isSecond.current = isSecondTap(wheel, tapOf(event))),
      onResponderRelease: (event: GestureResponderEvent) => {
        noteTap(wheel, tapOf(event), isSecond.current);
        if (isSecond.current) return;
        const { pageY } = event.nativeEvent;
        column.current!.measureInWindow((_x, top) => turnToRowAt(pageY - top));
      },
    },
  });

  const label = entries[withinColumn(wheel.place, entries)]?.label;
  return (
    <View
      ref={column}
      style={styles.column}
      {...adjustable({
        role: 'spinbutton',
        name,
        min: 0,
        max: entries.length - 1,
        now: wheel.place,
        text: `${label ?? ''}${unit ?? ''}`,
        keys,
        onKeyDown,
      })}
      {...taps}
    >
      <SnapScroller
        ref={scroller}
        axis="y"
        interval={rowHeight}
        initialPosition={wheel.place}
        onRest={onRest}
        hasKeys={false}
        style={styles.wheel}
        contentStyle={{ paddingVertical: rowHeight * ROWS_ABOVE }}
      >
        {entries.map((entry, row) => (
          <View key={row} style={[styles.row, snapStop, { height: rowHeight }]}>
            <Text numberOfLines={1} style={[styles.label, { fontSize }]}>
              {entry.label}
            </Text>
          </View>
        ))}
      </SnapScroller>
      {unit ? (
        <View pointerEvents="none" style={[styles.unit, { height: rowHeight, top: rowHeight * ROWS_ABOVE }]}>
          <Text style={[styles.label, { fontSize: fontSize * 0.85 }]}>{unit}</Text>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flexDirection: 'row', overflow: 'hidden' },
  chosen: {
    position: 'absolute',
    left: 0,
    right: 0,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.hairline,
  },
  fade: { position: 'absolute', left: 0, right: 0 },
  column: { flex: 1, outlineColor: colors.yellow },
  wheel: { flex: 1 },
  row: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  label: { color: colors.text },
  unit: { position: 'absolute', left: '50%', marginLeft: 28, justifyContent: 'center' },
});
