/*
 * Runs the page timers on Jest's fake clock, against a fake page whose state they change by
 * commits to its store.
 */
import { momentOf } from '#/records';
import { fakePage } from '#/test/fakePage';

import { type PageContext } from './context';
import { onNewDay, pageTimers } from './timers';

interface State {
  showTool: boolean;
  seconds: number;
}

function openPage() {
  jest.useFakeTimers();
  const { context, state } = fakePage((_context: PageContext<State>) => ({
    actions: { onCreateState: (): State => ({ showTool: false, seconds: 0 }) },
  }));
  return { context, state, ...pageTimers(context) };
}
afterEach(() => void jest.useRealTimers());

it('lets a flag fall after its time, counted from the last call', () => {
  const { state, showFor } = openPage();
  showFor('state.showTool', 5000);
  jest.advanceTimersByTime(4000);
  // Coming at 4 s, this call moves the fall from 5 s to 9 s, so the flag is still up at 8 s.
  showFor('state.showTool', 5000);
  jest.advanceTimersByTime(4000);
  expect(state.showTool).toBe(true);
  jest.advanceTimersByTime(1000);
  expect(state.showTool).toBe(false);
});

it('counts by the clock, and no longer than the page lives', () => {
  const { context, state, every } = openPage();
  every(1000, (count) => context.store.commit('setState', { 'state.seconds': count }));
  jest.advanceTimersByTime(3000);
  expect(state.seconds).toBe(3);
  // The tab was hidden for a minute.
  jest.setSystemTime(Date.now() + 60_000);
  // One tick catches up: 3 s, the jump of 60 s and this second make 64, though the callback has
  // run only four times.
  jest.advanceTimersByTime(1000);
  expect(state.seconds).toBe(64);
  // The interval clears itself on its first tick after this, which is why no timer is left.
  context.isAlive = false;
  jest.advanceTimersByTime(5000);
  expect([state.seconds, jest.getTimerCount()]).toEqual([64, 0]);
});

it('tells once that a day has begun in China', () => {
  const { context } = openPage();
  // Checks come every 5 s: the one at 15 s still sees the old day, the one at 20 s the new.
  jest.setSystemTime(momentOf('2027-01-02') - 20_000);
  const begin = jest.fn();
  onNewDay(context, begin);
  jest.advanceTimersByTime(19_000);
  expect(begin).not.toHaveBeenCalled();
  jest.advanceTimersByTime(60_000);
  expect(begin).toHaveBeenCalledTimes(1);
});
