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
