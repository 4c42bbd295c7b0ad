/*
 * Checks the times and portions of a meal plan: exact times for counts that divide the 840 minutes
 * evenly, and bounds over repeated draws for larger counts.
 */
import { buildHabitMealPlan } from './habit';

const plan = (count: number, mode: 'meal' | 'day' = 'day') => buildHabitMealPlan({ weight: 60, mode, count });
/**
 * Turns "11:30" into 690, so that times can be subtracted.
 */
const minutes = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

it.each([
  [1, '08:00'],
  [4, '08:00 11:30 15:00 18:30'],
  [7, '08:00 10:00 12:00 14:00 16:00 18:00 20:00'],
])('serves %i meals at %s', (count, times) => {
  expect(
    plan(count)
      .map(({ time }) => time)
      .join(' '),
  ).toBe(times);
});

it.each([9, 11, 29, 30])('keeps %i meals apart and within the day, and shares all food out', (count) => {
  // Gaps may be random, so a single plan could pass by luck.
  for (let draw = 0; draw < 50; draw++) {
    const entries = plan(count);
    const times = entries.map(({ time }) => minutes(time));
    const gaps = times.slice(1).map((time, index) => time - times[index]!);
    expect([entries.length, times[0]]).toEqual([count, 8 * 60]);
    // For 9 meals the least gap is floor(840 / 9) = 93 minutes.
    expect(Math.min(...gaps)).toBeGreaterThanOrEqual(Math.floor(840 / count));
    expect(times.at(-1)).toBeLessThan(22 * 60);
    expect(entries.every(({ weight }) => Number.isInteger(weight) && weight > 0)).toBe(true);
    // Portions are differences of rounded running totals, so they add up to exactly 60.
    expect(entries.reduce((sum, { weight }) => sum + weight, 0)).toBe(60);
  }
});

it('gives the whole amount at each meal when it is that of one meal', () => {
  expect(plan(4, 'meal').map(({ weight }) => weight)).toEqual([60, 60, 60, 60]);
});
