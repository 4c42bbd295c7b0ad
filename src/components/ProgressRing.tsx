import Svg, { Circle } from 'react-native-svg';

import { colors } from '#/kit/colors';
import { useResizeContext } from '#/kit/resize';

export interface ProgressRingProps {
  /** Percent of the ring that is filled. */
  value: number;
  /** Width of the whole in design units, but for a little room. */
  radius: number;
  /** Of the line, where the ring's radius is `radius`. */
  swidth: number;
  color?: string;
  bgColor?: string;
}

/** A ring that fills clockwise. What stands in it, the page lays over it. */
export function ProgressRing({
  value,
  radius,
  swidth,
  color = colors.yellow,
  bgColor = colors.page,
}: ProgressRingProps) {
  const { pm } = useResizeContext();
  const side = pm(radius + 4);
  const middle = radius + swidth;
  const circle = { cx: middle, cy: middle, r: radius, fill: 'none', strokeWidth: swidth };
  const length = 2 * Math.PI * radius;
  return (
    <Svg width={side} height={side} viewBox={`0 0 ${2 * middle} ${2 * middle}`}>
      <Circle {...circle} stroke={bgColor} />
      {value > 0 && (
        <Circle
          {...circle}
          stroke={color}
          strokeLinecap="round"
          strokeDasharray={length}
          strokeDashoffset={length * (1 - value / 100)}
        />
      )}
    </Svg>
  );
}
ProgressRing.displayName = 'Pivorac173692';
