/**
 * Server times and days on screen are China time, whatever zone the phone is in: texts without a zone letter, always
 * with milliseconds, so that they compare as texts.
 */
const CHINA_OFFSET = 8 * 3_600_000;
export const DAY = 86_400_000;

/** `2027-01-01T09:05:41.000` of a moment in milliseconds. */
export const chinaTime = (at: number = Date.now()) => new Date(at + CHINA_OFFSET).toISOString().slice(0, -1);

/** `2027-01-01` of a moment in milliseconds. */
export const chinaDay = (at: number = Date.now()) => chinaTime(at).slice(0, 10);

/** 1 (Monday) to 7 (Sunday), of a day such as `2027-01-01`. */
export const weekdayOf = (day: string) => new Date(day).getUTCDay() || 7;

/** The moment that a China time, or the beginning of a China day, names. */
export const momentOf = (text: string) =>
  Date.parse(text.length === 10 ? `${text}T00:00:00.000Z` : `${text}Z`) - CHINA_OFFSET;

export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** `07:30`, so many minutes after midnight. */
export const clockAt = (minutes: number) => [Math.floor(minutes / 60), minutes % 60].map(twoDigits).join(':');

/** `2027-03`, so many months after another one; before it when negative. */
export function monthsLater(month: string, count: number): string {
  const [year, number] = month.split('-').map(Number) as [number, number];
  return new Date(Date.UTC(year, number - 1 + count)).toISOString().slice(0, 7);
}

/** The days of a month such as `2027-02`. */
export function daysOf(month: string): string[] {
  const count = (Date.parse(monthsLater(month, 1)) - Date.parse(month)) / DAY;
  return Array.from({ length: count }, (_, index) => `${month}-${twoDigits(index + 1)}`);
}

/** The months of a year that lie between two others, both included. */
export const monthsOf = (year: number, first: string, last: string) =>
  Array.from({ length: 12 }, (_, index) => monthsLater(`${year}-01`, index)).filter(
    (month) => month >= first && month <= last,
  );

/** `03月07日` of a day. */
export const monthAndDay = (day: string, t = (text: string) => text) =>
  t('MM月DD日').replace('MM', day.slice(5, 7)).replace('DD', day.slice(8, 10));
