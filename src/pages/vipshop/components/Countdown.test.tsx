import { act, render, screen } from '@testing-library/react';

import { Countdown } from './Countdown';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('counts down by the clock, ends once, and starts anew with another value', () => {
  const over = jest.fn();
  const { rerender } = render(<Countdown value={1800} over={over} />);
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  pass(1000);
  expect(screen.getByText('29:59')).toBeTruthy();
  // A hidden window keeps its timers waiting.
  jest.setSystemTime(Date.now() + 60_000);
  pass(1000);
  expect(screen.getByText('28:58')).toBeTruthy();

  rerender(<Countdown value={2} over={over} />);
  pass(2000);
  expect(screen.getByText('00:00')).toBeTruthy();
  expect(over).not.toHaveBeenCalled();
  pass(5000);
  expect(over).toHaveBeenCalledTimes(1);
});
