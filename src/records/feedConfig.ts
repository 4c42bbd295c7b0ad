/** 1 and true are on, 2 and false are off: all four forms are in use. */
export type SwitchValue = 1 | 2 | boolean;

/** Switches arrive as numbers, texts or booleans; whatever is not clearly on counts as off. */
export const isOn = (value: unknown): boolean => ['1', 'true'].includes(String(value));

export interface TimerEntry {
  /** HH:MM; no two entries of a plan share one. */
  time: string;
  /** Grams. */
  weight: number;
  /** Ascending, 1 (Monday) to 7 (Sunday). */
  week: number[];
  isOpen: SwitchValue;
  audioName?: string;
  /** Mark of the plan page. */
  is_select?: boolean;
}

export interface BuffetData {
  /** Grams of one portion. */
  autoOutWeight: number;
  /** Grams left in the bowl at which a portion falls. */
  minWeight: number;
  /** Grams a day. */
  maxWeight: number;
  /** One portion after six hours without any. */
  securityBypass: boolean;
}

/** Automatic feeding rests from start to end; an end before the start lies on the next day. */
export interface PauseWindow {
  startTime: string;
  endTime: string;
  week: number[];
}

/** How long such a window lasts. */
export function windowLength({ startTime, endTime }: Pick<PauseWindow, 'startTime' | 'endTime'>) {
  const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));
  const isTomorrow = endTime < startTime;
  const length = minutesOf(endTime) - minutesOf(startTime) + (isTomorrow ? 24 * 60 : 0);
  return { hours: Math.floor(length / 60), minutes: length % 60, isTomorrow };
}

/** What a feeder does by itself. Always written whole. */
export interface FeedConfig {
  timerMode: { isOpen: SwitchValue; data: TimerEntry[] };
  buffetMode: { isOpen: SwitchValue; data: BuffetData };
  catFoodMode: { isOpen: SwitchValue; data: PauseWindow[] };
}

/**
 * With all its parts: the server may hold none yet, or more than the app knows. An entry that lacks what it feeds by never
 * feeds, and is left out.
 */
export const wholeFeedConfig = (config: Partial<FeedConfig> | null | undefined): FeedConfig => {
  const { timerMode, buffetMode, catFoodMode } = config ?? {};
  const entries = timerMode?.data ?? [];
  return {
    ...config,
    timerMode: {
      ...timerMode,
      isOpen: timerMode?.isOpen ?? 2,
      data: entries.filter(({ time, week, weight }) => time && week && weight),
    },
    buffetMode: {
      ...buffetMode,
      isOpen: buffetMode?.isOpen ?? 2,
      data: buffetMode?.data ?? ({} as BuffetData),
    },
    catFoodMode: { ...catFoodMode, isOpen: catFoodMode?.isOpen ?? false, data: catFoodMode?.data ?? [] },
  };
};

/** Grams as people read them: the server also takes fractions, from plans that divide a day. */
export const wholeGrams = (weight: number): number => Math.round(weight);

export type FeedingMode = 'unset' | 'timer' | 'buffet' | 'manual';

/** Their names, from Monday on. */
export const WEEKDAYS = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'];
export const WHOLE_WEEKDAYS = ['星期一', '星期二', '星期三', '星期四', '星期五', '星期六', '星期日'];

/** Days of an entry as people read them: "周一至周五" for days in a row, else each by its name. */
export function getWeekdays(week: number[], t = (text: string) => text): string {
  const names = week.map((day) => t(WEEKDAYS[day - 1]!));
  const isInARow = week.every((day, index) => index === 0 || day === week[index - 1]! + 1);
  return names.length && isInARow ? `${names[0]}${t('至')}${names.at(-1)}` : names.join(' ');
}
