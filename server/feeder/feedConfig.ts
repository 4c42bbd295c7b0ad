/** The feeding configuration of a device: how it begins, and what is taken of what clients send. */
import {
  type BuffetData,
  type FeedConfig,
  type FeedingMode,
  isOn,
  type SwitchValue,
  type TimerEntry,
} from '#/records';

import { BadArgument, kind, listOf, maybe, oneOf, recordOf, text, timeOfDay, whole } from '../base/registry';

const byTime = (one: TimerEntry, other: TimerEntry) => (one.time < other.time ? -1 : 1);

const BUFFET: BuffetData = { autoOutWeight: 10, minWeight: 10, maxWeight: 500, securityBypass: false };

export const newFeedConfig = (): FeedConfig => ({
  timerMode: { isOpen: 2, data: [] },
  buffetMode: { isOpen: 2, data: BUFFET },
  catFoodMode: { isOpen: false, data: [] },
});

/** A plan with a portion at each of these times, every day. */
export const dailyPlan = (times: readonly string[], more: readonly TimerEntry[] = []): FeedConfig => {
  const entries = times.map((time): TimerEntry => ({
    time,
    weight: 15,
    week: [1, 2, 3, 4, 5, 6, 7],
    isOpen: true,
    audioName: '系统默认',
  }));
  const config = newFeedConfig();
  config.timerMode.data = [...entries, ...more].sort(byTime);
  return config;
};

/** Which of the automatic parts runs is told by the mode alone; a client's copy of it may be older. */
export const withMode = (config: FeedConfig, mode: FeedingMode): FeedConfig => ({
  ...config,
  timerMode: { ...config.timerMode, isOpen: mode === 'timer' ? 1 : 2 },
  buffetMode: { ...config.buffetMode, isOpen: mode === 'buffet' ? 1 : 2 },
});

const grams = kind<number>((value) => Number.isFinite(value) && (value as number) >= 0);
const portion = kind<number>((value) => Number.isFinite(value) && (value as number) > 0);

const weekdays = listOf(whole(1, 7));
function week(value: unknown): number[] {
  const days = [...new Set(weekdays(value))].sort();
  if (!days.length) throw new BadArgument();
  return days;
}

const feedConfig = recordOf({
  timerMode: recordOf({
    data: listOf(
      recordOf({
        time: timeOfDay,
        weight: portion,
        week,
        isOpen: oneOf<SwitchValue>(1, 2, true, false),
        audioName: maybe(text),
      }),
    ),
  }),
  buffetMode: recordOf({
    data: maybe(
      recordOf({
        autoOutWeight: maybe(grams),
        minWeight: maybe(grams),
        maxWeight: maybe(grams),
        securityBypass: isOn,
      }),
    ),
  }),
  catFoodMode: recordOf({
    isOpen: isOn,
    data: listOf(recordOf({ startTime: timeOfDay, endTime: timeOfDay, week })),
  }),
});

/** What a client sent as the whole configuration, in good order; null when any part of it is broken. */
export function readFeedConfig(value: unknown): FeedConfig | null {
  try {
    const { timerMode, buffetMode, catFoodMode } = feedConfig(value);
    const { autoOutWeight, minWeight, maxWeight, securityBypass } = buffetMode.data ?? BUFFET;
    return {
      timerMode: {
        isOpen: 2,
        // Of two entries for one time the later stands.
        data: [...new Map(timerMode.data.map((entry) => [entry.time, entry])).values()].sort(byTime),
      },
      buffetMode: {
        isOpen: 2,
        data: {
          autoOutWeight: autoOutWeight || BUFFET.autoOutWeight,
          minWeight: minWeight ?? BUFFET.minWeight,
          maxWeight: maxWeight || BUFFET.maxWeight,
          securityBypass,
        },
      },
      catFoodMode,
    };
  } catch (error) {
    if (error instanceof BadArgument) return null;
    throw error;
  }
}
