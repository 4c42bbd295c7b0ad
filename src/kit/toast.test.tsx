import { act, render, screen } from '@testing-library/react';

import { FloatingRoot } from './floating';
import { toast, type ToastHandle } from './toast';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a toast goes by itself or is hidden, and may be hidden late', () => {
  render(<FloatingRoot />);
  const toasts: ToastHandle[] = [];
  const show = (...values: Parameters<typeof toast.show>) =>
    act(() => void toasts.push(toast.show(...values)));

  show('saved');
  act(() => jest.advanceTimersByTime(1499));
  expect(screen.queryByText('saved')).not.toBeNull();
  act(() => jest.advanceTimersByTime(1));
  expect(screen.queryByText('saved')).toBeNull();

  show('later', { duration: 60_000 });
  act(() => toast.hide(toasts[0]!));
  expect(screen.queryByText('later')).not.toBeNull();
  act(() => toast.hide(toasts[1]!));
  expect(screen.queryByText('later')).toBeNull();
});
