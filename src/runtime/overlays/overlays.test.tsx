/*
 * Mounts the overlays, sends them requests as a page would, and answers by tapping on the drawn
 * texts. A request travels over the event bus and its promise settles through the same bus, so the
 * overlays have to be mounted first: with none listening, a dialog or share request is cancelled
 * on the spot. For the share sheet, WeChat, the opener and the clipboard are spied on, and what
 * reaches them is checked next to the answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { FloatingRoot } from '#/kit/floating';
import { clipboard } from '#/platform/clipboard';
import { opener } from '#/platform/opener';
import { wechat } from '#/platform/wechat';

import { AppOverlays } from './AppOverlays';
import {
  type DialogRequest,
  hideLoadingSibling,
  openSystemShare,
  type ShareRequest,
  showCustomShowModal,
  showLoadingSibling,
} from './requests';

/**
 * `errMsg` says ok for both outcomes, since it is fixed per kind of request; only the two flags
 * tell them apart.
 */
const confirmed = { errMsg: 'showModal:ok', confirm: true, cancel: false };
const cancelled = { errMsg: 'showModal:ok', confirm: false, cancel: true };
const notShared = { ...cancelled, errMsg: 'showSystemShare:ok' };

function showOverlays() {
  return render(
    <FloatingRoot>
      <AppOverlays />
    </FloatingRoot>,
  );
}
const tap = (text: string) => fireEvent.click(screen.getByText(text));
const pressBack = () => {
  fireEvent.keyDown(document.body, { key: 'Escape' });
  fireEvent.keyUp(document.body, { key: 'Escape' });
};
/** The promise stands in a record: waiting for the render must not wait for the answer. */
function drawn<Answer>(request: () => Promise<Answer>): { answer: Promise<Answer> } {
  let answer!: Promise<Answer>;
  // `void` keeps the promise from `act`, which would otherwise wait for it, while it settles only
  // after a later tap. The callback runs synchronously, so `answer` is set before the return.
  act(() => void (answer = request()));
  return { answer };
}
const ask = (content: string, more: DialogRequest = {}) =>
  drawn(() => showCustomShowModal(true, { content, ...more }));
const share = (request: ShareRequest) => drawn(() => openSystemShare(true, request));

describe('the dialog', () => {
  test.each([
    ['确认', confirmed],
    ['取消', cancelled],
  ])('answers %s and closes', async (button, expected) => {
    showOverlays();
    const { answer } = ask('Delete it?');
    tap(button);
    expect(await answer).toEqual(expected);
    expect(screen.queryByText('Delete it?')).toBeNull();
  });

  test('cancels a request that another one replaces, and gives the answer to the new one alone', async () => {
    showOverlays();
    const first = ask('first');
    // `show` emits a cancel before it adds the listeners of the new request, so this settles the
    // first one and leaves the second waiting.
    const second = ask('second');
    expect(await first.answer).toEqual(cancelled);
    expect(screen.queryByText('first')).toBeNull();
    tap('确认');
    expect(await second.answer).toEqual(confirmed);
  });

  test('cancels a request that is hidden, or whose overlay goes', async () => {
    const { unmount } = showOverlays();
    const hidden = ask('hidden');
    // Hiding is a request too: it cancels the one that waits and then itself, so both promises
    // come back as cancelled.
    expect(await drawn(() => showCustomShowModal(false)).answer).toEqual(cancelled);
    expect(await hidden.answer).toEqual(cancelled);
    expect(screen.queryByText('hidden')).toBeNull();

    const orphan = ask('orphan');
    unmount();
    expect(await orphan.answer).toEqual(cancelled);
    // With no overlay counted any more, `show` cancels its own request before it returns, so the
    // caller isn't left waiting.
    expect(await showCustomShowModal(true, { content: 'nobody renders this' })).toEqual(cancelled);
  });

  test('takes texts, theme and content from the request', async () => {
    showOverlays();
    ask('body', {
      title: 'title',
      showCancel: false,
      confirmText: 'OK',
      styleTheme: 'dark',
      styleThemeStyles: { confirmText: { color: 'rgb(1, 2, 3)' } },
    });
    expect(screen.queryByText('取消')).toBeNull();
    expect(getComputedStyle(screen.getByText('OK')).color).toBe('rgb(1, 2, 3)');
    // Only the `confirmText` entry was replaced; the title keeps the white of the dark theme.
    expect(getComputedStyle(screen.getByText('title')).color).toBe('rgb(255, 255, 255)');

    // Replaces the dialog above, whose answer nobody reads. `handleConfirm` settles the request
    // just as the built-in button does.
    const own = ask('', { render: ({ handleConfirm }) => <button onClick={handleConfirm}>mine</button> });
    tap('mine');
    expect(await own.answer).toEqual(confirmed);
  });
});

test('one hide ends the loading overlay, however often it was shown', () => {
  showOverlays();
  // The event carries on or off and no count, so two shows need one hide, and the later text wins.
  act(() => {
    showLoadingSibling('first');
    showLoadingSibling('second');
  });
  expect(screen.getByText('second')).toBeTruthy();
  act(() => hideLoadingSibling());
  expect(screen.queryByText('second')).toBeNull();
});

describe('the share sheet', () => {
  const whole = {
    message: 'A cat',
    description: 'eats',
    url: 'https://a.test/cat',
    image: 'https://a.test/c.jpg',
  };
  const webpage = {
    title: 'A cat',
    description: 'eats',
    thumbImageUrl: 'https://a.test/c.jpg',
    webpageUrl: 'https://a.test/cat',
  };
  let shareWebpage: jest.SpyInstance, openUrl: jest.SpyInstance, shareText: jest.SpyInstance;
  let setText: jest.SpyInstance;
  beforeEach(() => {
    shareWebpage = jest.spyOn(wechat, 'shareWebpage').mockResolvedValue({});
    openUrl = jest.spyOn(opener, 'openUrl').mockResolvedValue();
    shareText = jest.spyOn(opener, 'shareText').mockResolvedValue();
    setText = jest.spyOn(clipboard, 'setText').mockResolvedValue();
  });
  afterEach(() => jest.restoreAllMocks());

  // The spies are passed as functions because the table is built before `beforeEach` has made
  // them. Null in the last column means that the operation must not run, for want of an image or
  // address; the answer is a confirmation even then. Copying falls back instead: with an empty
  // `url` it takes the message, 'A cat'.
  test.each<[string, ShareRequest, () => jest.SpyInstance, unknown[] | null]>([
    ['微信', whole, () => shareWebpage, [{ ...webpage, scene: 0 }]],
    ['朋友圈', whole, () => shareWebpage, [{ ...webpage, scene: 1 }]],
    ['微信收藏', whole, () => shareWebpage, [{ ...webpage, scene: 2 }]],
    ['微信', { ...whole, image: undefined }, () => shareWebpage, null],
    ['复制链接', whole, () => setText, ['https://a.test/cat']],
    ['复制链接', { ...whole, url: '' }, () => setText, ['A cat']],
    ['浏览器打开', whole, () => openUrl, ['https://a.test/cat']],
    ['浏览器打开', { ...whole, url: '' }, () => openUrl, null],
    ['更多', whole, () => shareText, ['A cat', 'https://a.test/cat']],
  ])('%s does its work, if it has what it needs, and answers', async (name, request, operation, values) => {
    showOverlays();
    const { answer } = share(request);
    // The async `act` lets the work that the tap starts finish before the sheet is checked.
    await act(async () => tap(name));
    expect(await answer).toMatchObject({ confirm: true, item: { name } });
    if (values) expect(operation()).toHaveBeenCalledWith(...values);
    else expect(operation()).not.toHaveBeenCalled();
    expect(screen.queryByText('分享')).toBeNull();
  });

  test('says that a copy failed', async () => {
    // Overrides the success set in `beforeEach`, for this test alone.
    setText.mockRejectedValue(new Error('refused'));
    showOverlays();
    share(whole);
    await act(async () => tap('复制链接'));
    expect(screen.getByText('复制失败')).toBeTruthy();
  });

  test('only answers for a target that the caller handles itself', async () => {
    showOverlays();
    const target = { type: 'copylink', name: 'Mine', handler: 'custom' };
    const { answer } = share({ ...whole, list: [target] });
    tap('Mine');
    expect(await answer).toMatchObject({ confirm: true, item: target });
    expect(setText).not.toHaveBeenCalled();
  });

  test('closes on the back key', async () => {
    showOverlays();
    const { answer } = share(whole);
    act(pressBack);
    // Leaving counts as a cancellation without an `item`, which `toEqual` would notice.
    expect(await answer).toEqual(notShared);
  });
});
