import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useLayoutEffect, useReducer, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { onTouchOutside } from '#/kit/gestures/touchOutside';
import { type SnapHandle, SnapScroller, snapStop } from '#/kit/gestures/SnapScroller';
import { useResizeContext } from '#/kit/resize';
import { webProps } from '#/kit/webProps';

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
  /** A column has come to rest on another row; carries the positions of all columns. */
  onChange?: Handler<ValueEvent<number[]>>;
  style?: StyleProp<ViewStyle>;
}

const withinColumn = (position: number, column: readonly unknown[]) =>
  Math.max(0, Math.min(position, column.length - 1));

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
export function PickerView({ range, value, nextLabel, onChange, style }: PickerViewProps) {
  const { pm } = useResizeContext();
  const rowHeight = Math.round(pm(ROW_DU));
  const wheels = useRef<(SnapHandle | null)[]>([]);
  const positions = wheelPositions(value, range);
  const view = useRef<View>(null);

  // Whoever turns a wheel and taps "save" while it still runs means what is to be seen, or the row that was chosen.
  useEffect(
    () => onTouchOutside(view, () => wheels.current.forEach((wheel) => wheel?.isMoving() && wheel.settle())),
    [],
  );

  const report = (turned: number, position: number) =>
    onChange?.(
      valueEvent(
        range.map((column, index) =>
          withinColumn(index === turned ? position : (wheels.current[index]?.nearest() ?? 0), column),
        ),
      ),
    );
  return (
    <View ref={view} style={[{ height: rowHeight * (2 * ROWS_ABOVE + 1) }, styles.picker, style]}>
      <View
        pointerEvents="none"
        style={[styles.chosen, { height: rowHeight, top: rowHeight * ROWS_ABOVE }]}
      />
      {range.map((column, index) => (
        <Wheel
          key={index}
          wheels={wheels}
          index={index}
          entries={column}
          position={value === undefined ? undefined : positions[index]!}
          rowHeight={rowHeight}
          fontSize={pm(16)}
          unit={typeof nextLabel === 'string' ? nextLabel : nextLabel?.[index]}
          onTurn={(position) => report(index, position)}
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
  wheels: { current: (SnapHandle | null)[] };
  index: number;
  entries: readonly WheelEntry[];
  /** What the page wants shown; nothing when it leaves the wheel to itself. */
  position: number | undefined;
  rowHeight: number;
  fontSize: number;
  unit?: string;
  onTurn: (position: number) => unknown;
}

function Wheel({ wheels, index, entries, position, rowHeight, fontSize, unit, onTurn }: WheelProps) {
  const wheel = useRef<SnapHandle>(null);
  /** Where the wheel last stood still. */
  const resting = useRef(position ?? 0);
  /** What the page wanted when it was told of a turn that it has not answered yet. */
  const unanswered = useRef<number>(undefined);
  /** Where the keys are turning the wheel to. */
  const goal = useRef(0);
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  useEffect(() => {
    const list = wheels.current;
    list[index] = wheel.current;
    return () => void (list[index] = null);
  });

  useLayoutEffect(() => {
    if (wheel.current!.isMoving()) return;
    const isAnswered = position !== undefined && position !== unanswered.current;
    const wanted = withinColumn(isAnswered ? position : resting.current, entries);
    if (wanted === resting.current) return;
    resting.current = wanted;
    wheel.current!.moveTo(wanted, false);
  });

  const onRest = (stop: number) => {
    const now = withinColumn(stop, entries);
    if (now === withinColumn(resting.current, entries)) return redraw();
    resting.current = now;
    unanswered.current = position;
    void Promise.resolve(onTurn(now)).finally(() => {
      unanswered.current = undefined;
      redraw();
    });
  };

  const turnTo = (row: number) => {
    goal.current = withinColumn(row, entries);
    wheel.current!.moveTo(goal.current, true);
  };
  const onKeyDown = (event: { key: string; preventDefault(): void }) => {
    // The next key may be the one that saves.
    if (event.key === 'Tab' && wheel.current!.isMoving()) wheel.current!.settle();
    const from = wheel.current!.isMoving() ? goal.current : wheel.current!.nearest();
    const rows: Record<string, number> = {
      ArrowUp: from - 1,
      ArrowDown: from + 1,
      Home: 0,
      End: entries.length - 1,
    };
    const row = rows[event.key];
    if (row === undefined) return;
    event.preventDefault();
    turnTo(row);
  };
  const onClick = (event: { clientY: number; currentTarget: Element; stopPropagation(): void }) => {
    event.stopPropagation();
    const y = event.clientY - event.currentTarget.getBoundingClientRect().top;
    turnTo(wheel.current!.nearest() + Math.floor(y / rowHeight) - ROWS_ABOVE);
  };

  const label = entries[withinColumn(resting.current, entries)]?.label;
  return (
    <View
      style={styles.column}
      {...webProps({
        tabIndex: 0,
        role: 'spinbutton',
        'aria-valuenow': resting.current,
        'aria-valuetext': `${label ?? ''}${unit ?? ''}`,
        dataSet: { ownTaps: '' },
        onKeyDown,
        onClick,
      })}
    >
      <SnapScroller
        ref={wheel}
        axis="y"
        interval={rowHeight}
        initialPosition={resting.current}
        onRest={onRest}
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
    borderColor: '#EEEEEE',
  },
  fade: { position: 'absolute', left: 0, right: 0 },
  column: { flex: 1, outlineColor: '#FFD355' },
  wheel: { flex: 1 },
  row: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  label: { color: '#181818' },
  unit: { position: 'absolute', left: '50%', marginLeft: 28, justifyContent: 'center' },
});
