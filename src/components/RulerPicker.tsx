import { useEffect, useRef } from 'react';
import { type View as PlainView } from 'react-native';

import { adjustable } from '#/kit/adjustable';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { SnapScroller, snapStop } from '#/kit/gestures/SnapScroller';
import { onTouchOutside } from '#/kit/gestures/touchOutside';
import { turnedTo, useStops, withinStops } from '#/kit/gestures/useStops';
import { type Pm, useResizeContext } from '#/kit/resize';
import { twoDigits } from '#/records';

export interface RulerPickerProps {
  /** First and last tick. */
  startValue: number;
  endValue: number;
  /** Ticks for each whole value: 10 for tenths. */
  converts?: number;
  /** The value under the cursor; without one the ruler stands at its start. */
  readValue?: number | null;
  /** Every so many ticks one is labelled, and always the last one. */
  labelInterval?: number;
  /** Gap between two ticks, in design units. */
  marginRight: number;
  /** Where the labels stand: large ones below the marks, or small ones above them. */
  direction?: 'bottom' | 'top';
  /** Labels have two digits at least. */
  isDateValue?: boolean;
  accessibilityLabel?: string;
  /** The user has moved another value under the cursor. */
  scrollEnd?: (value: number) => unknown;
}

const WIDTH = 320;

/** A ruler, dragged under a fixed cursor to choose a value. */
export function RulerPicker({
  startValue,
  endValue,
  converts = 1,
  readValue,
  labelInterval = 1,
  marginRight,
  direction = 'bottom',
  isDateValue = false,
  accessibilityLabel,
  scrollEnd,
}: RulerPickerProps) {
  const { pm } = useResizeContext();
  const count = Math.max(0, endValue - startValue + 1);
  const s = createStyles(pm, marginRight + 1, count);
  const isTop = direction === 'top';
  const valueAt = (tick: number) => (startValue + tick) / converts;
  const position = withinStops(Math.round((readValue ?? 0) * converts) - startValue, count);

  const turned = useRef(turnedTo(position)).current;
  const { scroller } = turned;
  const keys = ['ArrowLeft', 'ArrowRight'] as const;
  const { onRest, onKeyDown } = useStops(turned, {
    count,
    position,
    keys,
    onTurn: () => scrollEnd?.(valueAt(turned.place)),
  });
  const view = useRef<PlainView>(null);
  // Whoever taps "save" while the ruler still runs means the value that it comes to.
  useEffect(
    () => onTouchOutside(view, () => scroller.current?.isMoving() && scroller.current.settle()),
    [scroller],
  );

  return (
    <View
      ref={view}
      style={[s.ruler, isTop && s.topRuler]}
      {...adjustable({
        name: accessibilityLabel,
        min: valueAt(0),
        max: valueAt(count - 1),
        now: valueAt(turned.place),
        text: String(valueAt(turned.place)),
        keys,
        onKeyDown,
      })}
    >
      <SnapScroller
        ref={scroller}
        axis="x"
        interval={pm(marginRight + 1)}
        initialPosition={turned.place}
        onRest={onRest}
        hasKeys={false}
        style={s.scroller}
        contentStyle={[s.ticks, isTop && s.topTicks]}
      >
        {Array.from({ length: count }, (_, tick) => {
          const isLabelled = tick % labelInterval === 0 || tick === count - 1;
          return (
            <View key={tick} style={[s.tick, snapStop]}>
              <View style={[s.mark, (isLabelled || tick % 5 === 0) && s.longMark]} />
              {isLabelled && (
                <Text style={[s.label, isTop && s.topLabel]}>
                  {isDateValue ? twoDigits(valueAt(tick)) : valueAt(tick)}
                </Text>
              )}
            </View>
          );
        })}
      </SnapScroller>
      {isTop && <View style={s.topLine} />}
      <View style={[s.cursor, isTop && s.topCursor]} pointerEvents="none">
        <PivoracImage src="ruler-cursor" style={s.cursorPicture} />
      </View>
    </View>
  );
}
RulerPicker.displayName = 'Pivorac170329';

const createStyles = (pm: Pm, pitch: number, count: number) =>
  ({
    ruler: {
      width: pm(WIDTH),
      height: pm(68),
      borderTopWidth: 1,
      borderBottomWidth: 1,
      borderColor: '#F0F0F0',
      outlineColor: colors.yellow,
    },
    topRuler: { borderTopWidth: 0, borderBottomWidth: 0 },
    topLine: { position: 'absolute', top: pm(25), width: '100%', height: 1, backgroundColor: '#F0F0F0' },
    scroller: { flex: 1 },
    // Half a ruler stands free at both ends, so that the first and the last tick reach the cursor.
    ticks: {
      width: pm(WIDTH + (count - 1) * pitch),
      height: '100%',
      paddingHorizontal: pm((WIDTH - pitch) / 2),
      paddingTop: pm(5),
    },
    topTicks: { paddingTop: pm(25) },
    tick: { width: pm(pitch), alignItems: 'center' },
    mark: { width: 1, height: pm(9), backgroundColor: '#D8D8D8' },
    longMark: { height: pm(17) },
    label: {
      position: 'absolute',
      top: pm(25),
      left: pm(pitch / 2 - 30),
      width: pm(60),
      color: '#D8D8D8',
      fontSize: pm(21),
      lineHeight: pm(26),
      textAlign: 'center',
    },
    topLabel: { top: pm(-20), color: '#AAAAAA', fontSize: pm(10), lineHeight: pm(14) },
    cursor: { position: 'absolute', left: pm((WIDTH - 12) / 2), top: pm(4) },
    topCursor: { top: pm(26), transform: [{ rotate: '180deg' }] },
    cursorPicture: { width: pm(12), height: pm(29) },
  }) as const;
