import {
  type AppConfig,
  chinaDay,
  chinaTime,
  DAY,
  type FeedingPlan,
  type LiveReport,
  nextTimedFeeding,
  weekdayOf,
  WEEKDAYS,
} from '#/records';

/** Grams of one tap on the feed key. */
export const portionOf = (config: AppConfig['data'] | undefined): number => config?.one_key_gram ?? 10;

type Reports = LiveReport['food_reports'];

/** How often food fell for one of these reasons. */
export const countOf = (reports: Reports, ...types: Reports[number]['data']['type'][]): number =>
  reports.filter(({ data }) => types.includes(data.type)).length;

/** "18:00", "明天07:00" or "周三08:30": when the plan feeds next; nothing when it never does. */
export function nextFeeding(
  plan: FeedingPlan,
  t = (text: string) => text,
  now = Date.now(),
): string | undefined {
  const next = nextTimedFeeding(plan, now);
  if (!next) return undefined;
  const [day, time] = [chinaDay(next), chinaTime(next).slice(11, 16)];
  if (day === chinaDay(now)) return time;
  const name = day === chinaDay(now + DAY) ? t('明天') : t(WEEKDAYS[weekdayOf(day) - 1]!);
  return t('{day}{time}').replace('{day}', name).replace('{time}', time);
}
