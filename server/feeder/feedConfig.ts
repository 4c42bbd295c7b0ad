/** The feeding configuration of a device: how it begins, and what is taken of what clients send. */
import {
  type BuffetData,
  type FeedConfig,
  type FeedingMode,
  isOn,
  type PauseWindow,
  type SwitchValue,
  type TimerEntry,
} from '#/records';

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

class Broken extends Error {}

function must<T>(value: unknown, test: (value: unknown) => value is T): T {
  if (!test(value)) throw new Broken();
  return value;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isSwitch = (value: unknown): value is SwitchValue => [1, 2, true, false].includes(value as never);
const isTime = (value: unknown): value is string =>
  typeof value === 'string' && /^([01]\d|2[0-3]):[0-5]\d$/.test(value);
const isGrams = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value >= 0;
const isPortion = (value: unknown): value is number => isGrams(value) && value > 0;
const isWeekday = (value: unknown) => Number.isInteger(value) && Number(value) >= 1 && Number(value) <= 7;
const isWeek = (value: unknown): value is number[] =>
  Array.isArray(value) && value.length > 0 && value.every(isWeekday);

const readWeek = (value: unknown) => [...new Set(must(value, isWeek))].sort();

function readTimer(value: unknown): TimerEntry[] {
  const entries = new Map<string, TimerEntry>();
  for (const item of must(value, Array.isArray)) {
    const entry = must(item, isRecord);
    const time = must(entry.time, isTime);
    entries.set(time, {
      time,
      weight: must(entry.weight, isPortion),
      week: readWeek(entry.week),
      isOpen: must(entry.isOpen, isSwitch),
      ...(typeof entry.audioName === 'string' && { audioName: entry.audioName }),
    });
  }
  return [...entries.values()].sort(byTime);
}

function readBuffet(value: unknown): BuffetData {
  const data = must(value ?? {}, isRecord);
  const grams = (field: unknown, fallback: number) => must(field ?? fallback, isGrams);
  return {
    autoOutWeight: grams(data.autoOutWeight, BUFFET.autoOutWeight) || BUFFET.autoOutWeight,
    minWeight: grams(data.minWeight, BUFFET.minWeight),
    maxWeight: grams(data.maxWeight, BUFFET.maxWeight) || BUFFET.maxWeight,
    securityBypass: isOn(data.securityBypass),
  };
}

const readWindows = (value: unknown): PauseWindow[] =>
  must(value, Array.isArray).map((item: unknown) => {
    const window = must(item, isRecord);
    return {
      startTime: must(window.startTime, isTime),
      endTime: must(window.endTime, isTime),
      week: readWeek(window.week),
    };
  });

/** What a client sent as the whole configuration, in good order; null when any part of it is broken. */
export function readFeedConfig(value: unknown): FeedConfig | null {
  try {
    const { timerMode, buffetMode, catFoodMode } = must(value, isRecord);
    const pause = must(catFoodMode, isRecord);
    return {
      timerMode: { isOpen: 2, data: readTimer(must(timerMode, isRecord).data) },
      buffetMode: { isOpen: 2, data: readBuffet(must(buffetMode, isRecord).data) },
      catFoodMode: { isOpen: isOn(pause.isOpen), data: readWindows(pause.data) },
    };
  } catch (error) {
    if (error instanceof Broken) return null;
    throw error;
  }
}
