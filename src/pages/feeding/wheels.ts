/** What the wheels of the feeding pages offer, and how they stand for a value. */
import { type WheelEntry, wheelPositions, type WheelValue } from '#/kit/elements';
import { twoDigits } from '#/records';

const figures = (count: number) =>
  Array.from({ length: count }, (_, value) => ({ label: twoDigits(value), value }));

/** Two wheels for a time of day, such as "07:30". */
export const timeRange = [figures(24), figures(60)];
export const positionsOfTime = (time: string) => time.split(':').map(Number);
export const timeAt = (positions: WheelValue) =>
  wheelPositions(positions, timeRange).map(twoDigits).join(':');

type GramRange = Required<WheelEntry<number>>[][];

/** One wheel for grams. */
export const gramRange = (from: number, to: number, { step = 1, unit = '' } = {}): GramRange => [
  Array.from({ length: Math.max(0, Math.floor((to - from) / step) + 1) }, (_, index) => {
    const value = from + index * step;
    return { label: `${value}${unit}`, value };
  }),
];
/** The place of the value, else that of the last choice below it. */
export const positionsOfGrams = ([choices]: GramRange, grams: number) => [
  Math.max(
    0,
    choices!.findLastIndex(({ value }) => value <= grams),
  ),
];
/** Nothing where there is nothing to choose from. */
export const gramsAt = (positions: WheelValue, range: GramRange): number | undefined =>
  range[0]![wheelPositions(positions, range)[0]!]?.value;
