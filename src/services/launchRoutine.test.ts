/*
 * Drives the retry loop of `forceLaunchApp` with a mocked `launch` and fake timers, so that the
 * pauses between attempts pass at once. Push and analytics are mocked too, which leaves the
 * counting, the guard against parallel calls and the launch slot to be tested. The routine's
 * module state lasts from one test to the next, so their order matters.
 */
import { sendAnalyticsEventStart } from './analytics';
import { launch } from './launch';
import { callLaunchSlot, forceLaunchApp, setLaunchAppCallback } from './launchRoutine';

jest.mock('./launch', () => ({ launch: jest.fn() }));
jest.mock('./analytics', () => ({ sendAnalyticsEventStart: jest.fn() }));
jest.mock('./push', () => ({ setupAliyunPush: async () => {} }));

const attempt = launch as jest.Mock;
const PAUSE = 1000;

beforeEach(() => {
  jest.useFakeTimers();
  attempt.mockReset();
});
afterEach(() => jest.useRealTimers());

// Comes first: later tests go on in the same app.
test('the app starts once: a later launch offers no update and reports no start', async () => {
  attempt.mockRejectedValueOnce(new Error('offline'));
  const launching = forceLaunchApp();
  await jest.advanceTimersByTimeAsync(PAUSE);
  await launching;
  await forceLaunchApp();
  // The failed attempt does not count as a start, so the retry still checks for updates. The third
  // call, after a success, does not.
  expect(attempt.mock.calls).toEqual([true, true, false].map((checkUpdate) => [{ checkUpdate }]));
  expect(sendAnalyticsEventStart).toHaveBeenCalledTimes(1);
});

test('eleven attempts fail with a word for the user, and a later call begins again', async () => {
  attempt.mockRejectedValue(new Error('offline'));
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it comes.
  const failure = expect(forceLaunchApp()).rejects.toThrow('请授予网络权限或者检查网络连接');
  // The pause comes before the count is tested: the eleventh failure waits too, and then 11 > 10
  // ends the loop.
  await jest.advanceTimersByTimeAsync(11 * PAUSE);
  await failure;
  expect(attempt).toHaveBeenCalledTimes(11);

  attempt.mockResolvedValue(undefined);
  expect(await forceLaunchApp()).toBe(true);
});

test('the launch recovers by itself, and a second caller is turned away meanwhile', async () => {
  attempt.mockRejectedValueOnce(new Error('offline'));
  const launching = forceLaunchApp();
  // Turned away at once, without an attempt of its own, so two calls of `launch` remain in the
  // end.
  expect(await forceLaunchApp()).toBe(false);
  await jest.advanceTimersByTimeAsync(PAUSE);
  expect(await launching).toBe(true);
  expect(attempt).toHaveBeenCalledTimes(2);
});

test('pages start whatever was put into the slot', async () => {
  expect(await callLaunchSlot()).toBe(false);
  setLaunchAppCallback(async () => true);
  expect(await callLaunchSlot()).toBe(true);
});
