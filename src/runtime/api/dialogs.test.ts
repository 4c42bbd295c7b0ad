/*
 * Checks dialogs, toasts and loading notices by what the user would meet. The dialog tests replace
 * `alert.show`, keep its arguments and press the buttons by hand; the toast tests render
 * `FloatingRoot` and read the live regions of the document.
 */
import { act, render } from '@testing-library/react';
import { createElement } from 'react';

import { FloatingRoot } from '#/kit/floating';
import { toast } from '#/kit/toast';
import { alert } from '#/platform/alert';
import { GLOBAL_LOCALS } from '#/services/stored';
import { setCtransData } from '#/services/translations';

import { hideLoading, showLoading, showModal, showToast } from './dialogs';

afterEach(() => jest.restoreAllMocks());

/**
 * Both answers carry `showModal:ok`, since a cancel is an answer too and not a failure; callers
 * have to look at `confirm`.
 */
const CONFIRMED = { errMsg: 'showModal:ok', confirm: true, cancel: false };
const CANCELLED = { errMsg: 'showModal:ok', confirm: false, cancel: true };

describe("the phone's dialog", () => {
  let shown: Parameters<typeof alert.show>;
  beforeEach(() => {
    jest.spyOn(alert, 'show').mockImplementation((...values) => void (shown = values));
  });

  it.each([
    ['确认', CONFIRMED],
    ['取消', CANCELLED],
  ])('answers "%s"', async (text, answer) => {
    // The dialog opens inside the promise's executor, so `shown` is filled as soon as the call
    // returns.
    const waiting = showModal({});
    const [title, message, buttons] = shown;
    expect([title, message, buttons!.map((button) => button.text)]).toEqual(['', '', ['取消', '确认']]);
    buttons!.find((button) => button.text === text)!.onPress!();
    await expect(waiting).resolves.toEqual(answer);
  });

  it('counts as cancelled when it is dismissed', async () => {
    const waiting = showModal({ content: '删除？', showCancel: false, confirmText: '删除' });
    expect(shown[2]!.map((button) => button.text)).toEqual(['删除']);
    // The fourth argument holds the options. Even with no cancel button, a dismissal settles as
    // cancelled.
    shown[3]!.onDismiss!();
    await expect(waiting).resolves.toEqual(CANCELLED);
  });
});

test("toasts and the phone's dialogs speak the user's language", () => {
  const dialog = jest.spyOn(alert, 'show').mockImplementation(() => {});
  const bubble = jest.spyOn(toast, 'show').mockReturnValue(1 as never);
  GLOBAL_LOCALS.lang = 'en';
  setCtransData({ 提示: 'Notice', 确认: 'Confirm', 保存成功: 'Saved' });

  // Not awaited: the replaced dialog presses no button, so this promise stays pending. The content
  // has no entry in the table and comes through unchanged.
  void showModal({ title: '提示', content: '小橘', showCancel: false });
  const [title, message, [button] = []] = dialog.mock.lastCall!;
  expect([title, message, button!.text]).toEqual(['Notice', '小橘', 'Confirm']);
  showToast({ title: '保存成功' });
  expect(bubble.mock.lastCall![0]).toBe('Saved');

  // Language and table are shared by the whole module; left in place, they would translate the
  // texts of the toast tests below.
  delete GLOBAL_LOCALS.lang;
  setCtransData(null);
});

describe('toasts', () => {
  const texts = () => Array.from(document.querySelectorAll('[aria-live]'), (node) => node.textContent);
  beforeEach(() => void render(createElement(FloatingRoot)));

  it('show one at a time, each for as long as it was asked for', () => {
    jest.useFakeTimers();
    act(() => void showToast({ title: 'first' }));
    act(() => void jest.advanceTimersByTime(1000));
    act(() => void showToast({ title: 'second', position: 'top' }));
    expect(texts()).toEqual(['second']);
    // Now at 2400 ms. The first toast would have ended at 1500, so a timer left over from it would
    // have taken the second one away; that one began at 1000 and ends at 2500, before the next
    // look at 2600.
    act(() => void jest.advanceTimersByTime(1400));
    expect(texts()).toEqual(['second']);
    act(() => void jest.advanceTimersByTime(200));
    expect(texts()).toEqual([]);
    jest.useRealTimers();
  });

  it('stand for loading until it ends, which leaves the notices of others', async () => {
    await act(async () => void showLoading({ title: '' }));
    expect(texts()).toEqual(['加载中...']);
    act(() => void hideLoading());
    expect(texts()).toEqual([]);
    act(() => void toast.show('saved'));
    // This toast did not come from `showToast`, so `latestToast` still points to the loading
    // notice and this one stays.
    act(() => void hideLoading());
    expect(texts()).toEqual(['saved']);
  });
});
