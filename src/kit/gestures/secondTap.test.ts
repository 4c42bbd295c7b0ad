import { isSecondTap, noteTap, tellGone, tellNewGround } from './secondTap';

const begun = Date.parse('2027-01-01');
beforeAll(() => jest.useFakeTimers());
beforeEach(() => jest.setSystemTime(begun));

const tapAt = (x: number, after: number) => ({ x, y: 400, time: begun + after });

const key = {};
const below = {};
const arrow = { kind: 'back' };
const arrowBelow = { kind: 'back' };
/** Has come 0.2 s after the first tap. */
const next = { since: begun + 200 };

test.each([
  ['what has come in its place', key, next, 100, 650, true],
  ['the same, for a hand that trembles', key, next, 110, 850, true],
  ['the same, seen before', key, next, 100, 950, false],
  ['what has come after a long wait', key, { since: begun + 5000 }, 100, 5200, false],
  ['what was there before', key, below, 100, 250, true],
  ['the same, at leisure', key, below, 100, 350, false],
  ['a tap elsewhere', key, next, 200, 250, false],
  ['the key itself', key, key, 100, 50, false],
  ['a tap at the same moment, told less exactly', key, below, 100, -1, true],
  ["a tap after the phone's clock was put back", key, below, 100, -3600_000, false],
])('%s', (_, first, second, x, after, isSecond) => {
  noteTap(first, tapAt(100, 0), false);
  expect(isSecondTap(second, tapAt(x, after))).toBe(isSecond);
});

test.each([
  ['a page that comes back', key, below, 500, true],
  ['the next way back', arrow, arrowBelow, 350, false],
  ['the next way back, in one double tap', arrow, arrowBelow, 200, true],
  ['a way back in the place of another key', key, arrow, 400, true],
])('%s', (_, first, second, after, isSecond) => {
  noteTap(first, tapAt(100, 0), false);
  tellNewGround();
  expect(isSecondTap(second, tapAt(100, after))).toBe(isSecond);
});

test('whoever goes on tapping is heard', () => {
  noteTap(key, tapAt(100, 0), false);
  const heard = [250, 500, 750, 1000].filter((after) => {
    const isSecond = isSecondTap(next, tapAt(100, after));
    noteTap(next, tapAt(100, after), isSecond);
    return !isSecond;
  });
  expect(heard).toEqual([1000]);
});

test('what moves up when the tapped thing goes has not been seen there', () => {
  noteTap(key, tapAt(100, 0), false);
  jest.setSystemTime(begun + 50);
  tellGone(key);
  expect([500, 800].map((after) => isSecondTap(below, tapAt(100, after)))).toEqual([true, false]);
});
