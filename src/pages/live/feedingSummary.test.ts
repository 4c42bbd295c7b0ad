/*
 * Checks nextFeeding on whole plans: timers together with a daily pause and a day on which feeding
 * rests. The clock is fixed at a Wednesday, so the expected weekday names and 明天 hold whenever the
 * tests run.
 */
import { type FeedConfig, momentOf } from '#/records';
import { timerEntry } from '#/test/fakeFeeder';

import { nextFeeding } from './feedingSummary';

/** Wednesday. */
const at = (time: string) => momentOf(`2027-01-06T${time}:00.000`);
const daily = [timerEntry('07:00'), timerEntry('18:00')];
/**
 * The pause covers all seven weekdays, so a case turns on its times alone. From 22:00 to 07:30 it
 * swallows tomorrow's 07:00, which is why the case at 19:00 expects 明天18:00.
 */
const pause = (startTime: string, endTime: string, isOpen = true) => ({
  isOpen,
  data: [{ startTime, endTime, week: [1, 2, 3, 4, 5, 6, 7] }],
});
const noPause = pause('', '', false);

it.each([
  ['later today', daily, '12:00', '18:00'],
  ['not in the minute that has begun', daily, '18:00', '明天07:00'],
  ['on the same day of next week', [timerEntry('08:00', { week: [3] })], '09:00', '周三08:00'],
  [
    'the earliest, in whatever order they are listed',
    [timerEntry('20:00'), timerEntry('13:00')],
    '12:00',
    '13:00',
  ],
  ['never while all are off', [timerEntry('18:00', { isOpen: 2 })], '12:00', undefined],
  ['never without a day', [timerEntry('18:00', { week: [] })], '12:00', undefined],
  ['not today while it is paused', daily, '12:00', '明天07:00', noPause, '2027-01-06'],
  ['never within the daily pause', daily, '12:00', undefined, pause('00:00', '23:59')],
  ['after a pause over midnight', daily, '19:00', '明天18:00', pause('22:00', '07:30')],
  ['whatever a pause says that is off', daily, '12:00', '18:00', pause('00:00', '23:59', false)],
])('the plan feeds next: %s', (_, data, now, next, catFoodMode = noPause, pausedDay = '') => {
  // Only the two settings these cases vary are filled in, hence the cast.
  const config = { timerMode: { data }, catFoodMode } as FeedConfig;
  // Undefined picks the default t, which hands texts back unchanged.
  expect(nextFeeding({ config, pausedDay }, undefined, at(now))).toBe(next);
});
