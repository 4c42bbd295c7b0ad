/** What feeders live through while nobody looks: the weeks before the first start, the days between two starts. */
import { chinaDay, DAY, momentOf } from '../records';
import {
  dispense,
  eat,
  type Feeder,
  type FeedingType,
  FULL_STORE,
  type Happening,
  live,
  MINUTE,
  SECOND,
} from './model';

/** Food that falls every day without being in the plan. */
export interface Habit {
  time: string;
  type: FeedingType;
  grams: number;
}

const REFILL_BELOW = 300;

/** How a feeder of the demo world begins its life there. */
export const AT_HOME: Partial<Feeder> = { network: '我的家', offlineSince: null };

/** Lets a feeder live up to `until`, among people who keep its store filled. */
export function liveAmongPeople(feeder: Feeder, until: number, habits: readonly Habit[]): Happening[] {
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

/**
 * The same, with a snack just before, to which pets come three times: a feeder that is looked at in the night has a day to
 * show too.
 */
export function liveUnseen(feeder: Feeder, until: number, habits: readonly Habit[]): Happening[] {
  const lately = Math.max(momentOf(chinaDay(until)), until - 10 * MINUTE);
  return [
    ...liveAmongPeople(feeder, lately, habits),
    dispense(feeder, '1', 18),
    ...[50, 300, 600].flatMap((seconds) => [
      ...live(feeder, Math.min(until, lately + seconds * SECOND)),
      ...eat(feeder, 6),
    ]),
  ];
}
