import { isSecondTap, noteTap, tellNewGround } from './secondTap';

const key = {};
const other = {};
const arrow = { kind: 'back' };
const arrowBelow = { kind: 'back' };

const begun = Date.parse('2027-01-01');
beforeAll(() => jest.useFakeTimers());
beforeEach(() => jest.setSystemTime(begun));

const tapAt = (x: number, after: number) => ({ x, y: 400, time: begun + after });

test.each([
  ['what has come in its place', key, other, 100, 650, true],
  ['the same, for a hand that trembles', key, other, 110, 300, true],
  ['the same, seen before', key, other, 100, 750, false],
  ['a tap elsewhere', key, other, 200, 100, false],
  ['the key itself', key, key, 100, 50, false],
  ['the next way back', arrow, arrowBelow, 100, 350, false],
  ['the next way back, in one double tap', arrow, arrowBelow, 100, 200, true],
  ['a way back in the place of another key', key, arrow, 100, 400, true],
])('%s', (_, first, second, x, after, isSecond) => {
  noteTap(first, tapAt(100, 0), false);
  expect(isSecondTap(second, tapAt(x, after))).toBe(isSecond);
});

test('a third tap is meant for what the first one pressed, too', () => {
  noteTap(key, tapAt(100, 0), false);
  noteTap(other, tapAt(100, 500), true);
  expect([other, key].map((on) => isSecondTap(on, tapAt(100, 1000)))).toEqual([true, false]);
});

test.each([
  ['a page that comes late is kept from the finger for a moment', 2000, [true, false]],
  ['one that comes after a long wait is not', 5000, [false, false]],
])('%s', (_, arrival, isSecond) => {
  noteTap(key, tapAt(100, 0), false);
  jest.setSystemTime(begun + arrival);
  tellNewGround();
  expect([200, 400].map((later) => isSecondTap(other, tapAt(100, arrival + later)))).toEqual(isSecond);
});
