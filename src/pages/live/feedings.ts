import {
  type AppConfig,
  chinaTime,
  isOn,
  type LiveReport,
  type TimerEntry,
  weekdayOf,
  WEEKDAYS,
} from '#/records';

/** Grams of one tap on the feed key. */
export const portionOf = (config: AppConfig['data'] | undefined): number => config?.one_key_gram ?? 10;

type Reports = LiveReport['food_reports'];

/** How often food fell for one of these reasons. */
export const countOf = (reports: Reports, ...types: Reports[number]['data']['type'][]): number =>
  reports.filter(({ data }) => types.includes(data.type)).length;

/** "18:00", "明天07:00" or "周三08:30": when the plan feeds next; nothing when it never does. Paused, it rests for today. */
export function nextFeeding(
  entries: TimerEntry[],
  isPaused: boolean,
  t = (text: string) => text,
  now = chinaTime(),
): string | undefined {
  const today = weekdayOf(now.slice(0, 10));
  const open = entries
    .filter(({ isOpen }) => isOn(isOpen))
    .sort((one, other) => one.time.localeCompare(other.time));
  for (let days = isPaused ? 1 : 0; days <= 7; days++) {
    const weekday = ((today - 1 + days) % 7) + 1;
    const entry = open.find(({ week, time }) => week.includes(weekday) && (days || time > now.slice(11, 16)));
    if (!entry) continue;
    if (!days) return entry.time;
    const day = days === 1 ? t('明天') : t(WEEKDAYS[weekday - 1]!);
    return t('{day}{time}').replace('{day}', day).replace('{time}', entry.time);
  }
  return undefined;
}
