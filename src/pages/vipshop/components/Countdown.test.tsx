import { act, render, screen } from '@testing-library/react';

import { Countdown } from './Countdown';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('counts down by the clock, ends once, and starts anew with another value', () => {
  const [tick, over] = [jest.fn(), jest.fn()];
  const { rerender } = render(<Countdown value={1800} tick={tick} over={over} />);
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  pass(1000);
  expect(screen.getByText('29:59')).toBeTruthy();
  // A hidden window keeps its timers waiting.
  jest.setSystemTime(Date.now() + 60_000);
  pass(1000);
  expect(screen.getByText('28:58')).toBeTruthy();

  rerender(<Countdown value={2} tick={tick} over={over} />);
  pass(2000);
  expect(screen.getByText('00:00')).toBeTruthy();
  expect(over).not.toHaveBeenCalled();
  pass(5000);
  expect(over).toHaveBeenCalledTimes(1);
  expect(tick.mock.calls).toEqual([[1799], [1738], [1], [0]]);
});

it.each([
  [
    3661,
    { type: 'all', showHour: true, showMinute: true, showSecond: true, hour_after: '时', minute_after: ':' },
    '01时01:01',
  ],
  [5400, { type: 'all', showMinute: true, showSecond: true, minute_after: ':' }, '30:00'],
  [59, { type: 'second', second_after_text: 's' }, '59s'],
] as const)('writes %i seconds as its page wants them', (value, look, text) => {
  render(<Countdown value={value} {...look} />);
  expect(screen.getByText(text)).toBeTruthy();
});
