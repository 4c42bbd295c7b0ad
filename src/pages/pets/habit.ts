import { clockAt, type TimerEntry } from '#/records';
import { findRecord, leaveRecord } from '#/runtime/storedRecords';

/** How somebody feeds their pet, gathered page by page. It stays for their next plan. */
export interface Habit {
  /** Grams of one meal, or of a whole day. */
  weight: number;
  mode: 'meal' | 'day';
  /** Meals a day. */
  count: number;
}

const KEY = 'habit_feed/formData';

export const findHabit = () => findRecord<Partial<Habit>>(KEY);
export const keepHabit = (habit: Partial<Habit>) => leaveRecord(KEY, habit);

const meal = (time: string, weight: number): TimerEntry => ({
  time,
  weight,
  week: [1, 2, 3, 4, 5, 6, 7],
  isOpen: true,
  audioName: '系统默认',
  is_select: false,
});

/** For those who have not told their habit. */
export const usualPlan = () => ['08:00', '12:00', '16:00', '20:00'].map((time) => meal(time, 32));

const FIRST_MINUTE = 8 * 60;
const LAST_MINUTE = 22 * 60;

/** Spreads the meals over the day, at about the same distance. */
export function buildHabitMealPlan({ weight, mode, count }: Habit): TimerEntry[] {
  const minGap = Math.floor((LAST_MINUTE - FIRST_MINUTE) / count);
  // A day's food is shared out in whole grams, and none is lost.
  const gramsUntil = (meals: number) => Math.round((weight * meals) / count);
  let minute = FIRST_MINUTE;
  return Array.from({ length: count }, (_, index) => {
    const grams = mode === 'day' ? gramsUntil(index + 1) - gramsUntil(index) : weight;
    const entry = meal(clockAt(minute), grams);
    const maxGap = Math.floor((LAST_MINUTE - minute) / (count - index));
    minute += minGap + Math.floor(Math.random() * (maxGap - minGap + 1));
    return entry;
  });
}
