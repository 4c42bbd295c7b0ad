/*
 * Draws weights as a line with dots in an SVG, and lays plain views over it for touch and text.
 * Positions are computed in design units, used as they stand inside the view box and passed
 * through `pm` outside it, which keeps both layers aligned. The chosen point is local state, kept
 * as an index: whoever swaps the points must also change the `key` of the chart to clear it.
 */
import { useState } from 'react';
import { type TextStyle } from 'react-native';
import Svg, { Circle, Line, Path } from 'react-native-svg';

import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

export interface ChartProps {
  points: readonly { label: string; weight: number }[];
}

// Design units.
const WIDTH = 272;
const HEIGHT = 130;
/** Room above the highest point for its value, and at all edges for half a dot. */
const TOP = 26;
const EDGE = 4;
const TEXT_WIDTH = 56;

/** `1日`, `1至7日`, `至14日` */
const weekName = (label: string, t: (text: string) => string) =>
  label.replace(/(至?)(\d+)日/, (_, to: string, day: string) => t(`${to}DD日`).replace('DD', day));

/** Grams along a month. A tap at a point tells its value. */
export function Chart({ points }: ChartProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const [chosen, setChosen] = useState<number>();

  // Without these defaults a missing weight would turn the coordinates into `NaN`.
  const weeks = points.map(({ label, weight }) => ({ label: label ?? '', weight: weight ?? 0 }));
  // Five points give (272 - 8) / 4 = 66. The lower bound of 1 avoids a division by zero for a
  // single point, whose touch area is then 264 wide.
  const step = (WIDTH - 2 * EDGE) / Math.max(1, points.length - 1);
  // At least 1, so a month of zeros lies at y = 126 instead of dividing by zero. Otherwise the
  // highest point gets 130 - 4 - 100 = 26, which is `TOP`.
  const highest = Math.max(1, ...weeks.map(({ weight }) => weight));
  // `name` is also the React key below, so labels must differ within a month.
  const dots = weeks.map(({ label, weight }, index) => ({
    name: weekName(label, t),
    value: `${weight}${t('克')}`,
    x: points.length > 1 ? EDGE + index * step : WIDTH / 2,
    y: HEIGHT - EDGE - (weight / highest) * (HEIGHT - EDGE - TOP),
  }));
  const line = dots.map(({ x, y }, index) => `${index ? 'L' : 'M'}${x} ${y}`).join('');

  /** Centred at the point; at the edges it stays inside. */
  function textAt(x: number): TextStyle {
    // A point at x = 4 would give -24 and is held at 0; one at x = 268 would give 240 and is held
    // at 216. The alignment follows from these two limits.
    const left = Math.max(0, Math.min(x - TEXT_WIDTH / 2, WIDTH - TEXT_WIDTH));
    const textAlign = left === 0 ? 'left' : left === WIDTH - TEXT_WIDTH ? 'right' : 'center';
    return { position: 'absolute', left: pm(left), width: pm(TEXT_WIDTH), textAlign, fontSize: pm(10) };
  }
  // The texts lie over the touch areas but take no pointer events, so taps pass through them. A
  // second tap at a point hides its value.
  return (
    <View style={{ width: pm(WIDTH), height: pm(HEIGHT + 20) }}>
      <Svg width={pm(WIDTH)} height={pm(HEIGHT)} viewBox={`0 0 ${WIDTH} ${HEIGHT}`}>
        {dots.map(({ name, x }) => (
          <Line key={name} x1={x} x2={x} y1={TOP} y2={HEIGHT} stroke="#E0E0E0" strokeDasharray="3 3" />
        ))}
        {dots.length > 1 && <Path d={`${line}V${HEIGHT}H${EDGE}Z`} fill={colors.yellow} fillOpacity={0.25} />}
        <Path d={line} stroke={colors.yellow} strokeWidth={2} strokeLinejoin="round" fill="none" />
        {dots.map(({ name, x, y }) => (
          <Circle key={name} cx={x} cy={y} r={3} fill={colors.yellow} />
        ))}
      </Svg>
      {dots.map(({ name, value, x }, index) => (
        <View
          key={name}
          accessibilityLabel={`${name} ${value}`}
          pressedStyle={null}
          onClick={() => setChosen(index === chosen ? undefined : index)}
          style={{ position: 'absolute', top: 0, bottom: 0, left: pm(x - step / 2), width: pm(step) }}
        />
      ))}
      {dots.map(({ name, value, x, y }, index) => (
        <View
          key={name}
          pointerEvents="none"
          style={{ position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 }}
        >
          <Text style={[textAt(x), { bottom: 0, color: colors.caption }]}>{name}</Text>
          {index === chosen && (
            <Text style={[textAt(x), { top: pm(y - 22), color: colors.text, fontWeight: '600' }]}>
              {value}
            </Text>
          )}
        </View>
      ))}
    </View>
  );
}
