import { act, fireEvent, render, screen } from '@testing-library/react';

import { ActionSheetProvider, closeActionSheet, showActionSheetWithOptions } from './actionSheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an action sheet that is closed, or that another one replaces, answers its cancel entry, once', () => {
  render(<ActionSheetProvider />);
  const [first, second] = [jest.fn(), jest.fn()];
  act(() => showActionSheetWithOptions({ options: ['a', 'b'], cancelButtonIndex: 1 }, first));
  act(() => showActionSheetWithOptions({ options: ['c', 'd'] }, second));
  expect(first.mock.calls).toEqual([[1]]);
  fireEvent.click(screen.getByText('d'));
  act(() => jest.runAllTimers());
  expect(second.mock.calls).toEqual([[1]]);
  expect(first).toHaveBeenCalledTimes(1);

  act(() => showActionSheetWithOptions({ options: ['e', 'f'], cancelButtonIndex: 1 }, first));
  act(closeActionSheet);
  expect([first.mock.calls, screen.queryByText('e')]).toEqual([[[1], [1]], null]);
});
