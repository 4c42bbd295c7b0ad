/*
 * Checks nextFeeding on a bare list of timers and a paused flag, with the current time given as
 * text for a fixed Wednesday.
 */
import { timerEntry } from '#/test/fakeFeeder';

import { nextFeeding } from './feedings';

/** Wednesday. */
const at = (time: string) => `2027-01-06T${time}:00.000`;
const daily = [timerEntry('07:00'), timerEntry('18:00')];

// Times must be strictly later than now: at 18:00 the 18:00 timer is out, so 明天07:00 follows. A
// timer for Wednesday alone, already past at 09:00, is found again seven days on as 周三08:00.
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
  ['not today while it is paused', daily, '12:00', '明天07:00', true],
])('the plan feeds next: %s', (_, entries, now, next, isPaused = false) => {
  expect(nextFeeding(entries, isPaused, undefined, at(now))).toBe(next);
});
