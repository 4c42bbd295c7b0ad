/** What feeders lived through before anybody looked: the seed's weeks, the demo device's morning. */
import { chinaDay, DAY, momentOf } from '../records';
import { dispense, eat, type Feeder, type FeedingType, FULL_STORE, type Happening, live } from './model';

/** Food that falls every day without being in the plan. */
export interface Habit {
  time: string;
  type: FeedingType;
  grams: number;
}

const MINUTE = 60_000;
const REFILL_BELOW = 300;

/** Lets a feeder live up to `until`, among people who keep its store filled. */
export function liveAmongPeople(feeder: Feeder, until: number, habits: readonly Habit[] = []): Happening[] {
  const past: Happening[] = [];
  while (feeder.clock < until) {
    const day = chinaDay(feeder.clock);
    for (const { time, type, grams } of habits) {
      const at = momentOf(`${day}T${time}:00.000`);
      if (at < feeder.clock || at > until) continue;
      past.push(...live(feeder, at), dispense(feeder, type, grams));
    }
    past.push(...live(feeder, Math.min(until, momentOf(day) + DAY)));
    if (feeder.storeGrams < REFILL_BELOW) feeder.storeGrams = FULL_STORE;
  }
  return past;
}

/** The same up to this moment, with a snack just now: a feeder that is first seen at night has a day to show too. */
export function liveUntilNow(feeder: Feeder, habits?: readonly Habit[]): Happening[] {
  const now = Date.now();
  const lately = Math.max(momentOf(chinaDay(now)), now - 10 * MINUTE);
  return [
    ...liveAmongPeople(feeder, lately, habits),
    dispense(feeder, '1', 10),
    ...live(feeder, now),
    ...eat(feeder, 6),
  ];
}
