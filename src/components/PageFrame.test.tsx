import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ReactNode } from 'react';
import { Text } from 'react-native';

import { FloatingRoot } from '#/kit/floating';
import { alert } from '#/platform/alert';
import { statusBar } from '#/platform/statusBar';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { AppOverlays } from '#/runtime/overlays/AppOverlays';
import { openSystemShare, showCustomShowModal, showPreviewImageSibling } from '#/runtime/overlays/requests';
import { fakeNavigation } from '#/test/fakeNavigation';

import './ControlComponent';
import { ComNavBar } from './ComNavBar';
import { PageFrame } from './PageFrame';
import { TitleBar } from './TitleBar';

jest.mock('#/services/analytics', () => ({
  sendAnalyticsEvent() {},
  getCurrentPageRoute: () => ({}),
}));

/** A page that renders the node, under the overlays of the app. */
function openPage(node: ReactNode, onShow: (page: PageContext) => unknown = () => {}, pageKey = 'page') {
  const navigation = fakeNavigation();
  const page = { current: null as unknown as PageContext };
  const Screen = createPage<Record<string, unknown>>({
    pageKey,
    workflowStoreOptionsFactory: (context) => {
      page.current = context;
      return { actions: { onShow: () => onShow(context) } };
    },
    render: () => node,
  });
  const view = render(
    <FloatingRoot>
      <Screen route={{ name: pageKey, key: pageKey }} navigation={navigation} />
      <AppOverlays />
    </FloatingRoot>,
  );
  return { ...view, navigation, page: page.current };
}
const tap = (text: string) => act(async () => void fireEvent.click(screen.getByText(text)));
const tapBack = () => act(async () => void fireEvent.click(screen.getByLabelText('返回')));
const pressBackKey = () =>
  act(async () => {
    fireEvent.keyDown(document.body, { key: 'Escape' });
    fireEvent.keyUp(document.body, { key: 'Escape' });
  });
const ask = (content: string) => act(async () => void showCustomShowModal(true, { content }));

beforeEach(() => jest.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

describe('an open dialog', () => {
  test('that the page itself opened while it came up stays, also through the first focus event', async () => {
    jest.useFakeTimers();
    const { navigation } = openPage(
      <PageFrame title="Plan" />,
      (page) => void page.showModal({ content: 'No device', styleType: 'wechat' }),
    );
    await navigation.focus();
    await act(async () => jest.advanceTimersByTime(1000));
    expect(screen.getByText('No device')).toBeTruthy();
  });

  test('closes when another page takes or regains the focus', async () => {
    const { navigation } = openPage(<PageFrame title="Plan" />);
    await ask('of this page');
    const above = openPage(<PageFrame title="Above" />);
    expect(screen.queryByText('of this page')).toBeNull();
    above.unmount();

    await navigation.blur();
    await ask('of the page above');
    await navigation.focus();
    expect(screen.queryByText('of the page above')).toBeNull();
  });

  test('takes the back key, and leaves it alone once closed', async () => {
    const { navigation } = openPage(<PageFrame title="Plan" />);
    let answer: unknown;
    await act(async () => void showCustomShowModal(true, {}).then((given) => (answer = given)));
    await pressBackKey();
    expect(answer).toMatchObject({ confirm: false, cancel: true });
    expect(navigation.goBack).not.toHaveBeenCalled();
  });
});

test('a sheet for sharing and a large picture close when a notification opens another page', async () => {
  const { navigation } = openPage(<PageFrame title="Plan" />);
  await act(async () => void openSystemShare(true, { url: 'https://video.example' }));
  await act(async () => showPreviewImageSibling(['cat.png'], 'cat.png'));
  expect([screen.queryByText('分享'), screen.queryByText('1 / 1')]).not.toContain(null);
  await navigation.blur();
  expect([screen.queryByText('分享'), screen.queryByText('1 / 1')]).toEqual([null, null]);
});

describe('the message box', () => {
  test('is there when the page first shows', async () => {
    const onShow = jest.fn((page: PageContext) => page.messageBox?.toastPopUp('网络异常'));
    openPage(<PageFrame title="Plan" />, onShow);
    expect(await screen.findByText('网络异常')).toBeTruthy();
  });

  test('answers each question once: by its buttons, the back key, the next question or the end', async () => {
    const { page, navigation, unmount } = openPage(<PageFrame title="Plan" />);
    const answers: Record<string, boolean> = {};
    const question = (text: string) =>
      act(async () => void page.messageBox!.popUp(text).then((answer) => (answers[text] = answer)));

    await question('confirmed');
    await tap('确认');
    expect(screen.queryByText('confirmed')).toBeNull();
    await question('cancelled');
    await tap('取消');
    await question('back key');
    await pressBackKey();
    await question('replaced');
    await question('left open');
    expect(screen.queryByText('replaced')).toBeNull();
    await navigation.blur();
    await pressBackKey();
    expect(answers).toEqual({ confirmed: true, cancelled: false, 'back key': false, replaced: false });

    await act(async () => unmount());
    await question('too late');
    expect(answers).toMatchObject({ 'left open': false, 'too late': false });
  });

  test('gives each notice its own time', async () => {
    jest.useFakeTimers();
    const { page } = openPage(<PageFrame title="Plan" />);
    act(() => page.messageBox!.toastPopUp('first'));
    act(() => void jest.advanceTimersByTime(1000));
    act(() => page.messageBox!.toastPopUp('second'));
    expect(screen.queryByText('first')).toBeNull();
    act(() => void jest.advanceTimersByTime(1400));
    expect(screen.getByText('second')).toBeTruthy();
    act(() => void jest.advanceTimersByTime(200));
    expect(screen.queryByText('second')).toBeNull();
  });
});

describe('the title bar', () => {
  test('goes back on the screen that holds it, whatever rendered last', async () => {
    const below = openPage(<PageFrame title="Below" />);
    below.container.remove();
    const above = openPage(<PageFrame title="Above" />);
    await act(async () => below.page.store.commit('setState', { 'state.x': 1 }));
    await tapBack();
    expect(above.navigation.goBack).toHaveBeenCalledTimes(1);
    expect(below.navigation.goBack).not.toHaveBeenCalled();
  });

  test('is there before its title', async () => {
    const { navigation } = openPage(<PageFrame title={undefined} />);
    await tapBack();
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['放弃', 1],
    ['继续编辑', 0],
  ])('asks first when it is told to: %s', async (answer, steps) => {
    const show = jest.spyOn(alert, 'show').mockImplementation((_title, _message, buttons) => {
      buttons!.find(({ text }) => text === answer)!.onPress!();
    });
    const { navigation } = openPage(
      <TitleBar backConfirm confirmTitle="是否放弃本次编辑？" confirmText="放弃" cancelText="继续编辑" />,
    );
    await tapBack();
    expect(show.mock.calls[0]![0]).toBe('是否放弃本次编辑？');
    expect(navigation.goBack).toHaveBeenCalledTimes(steps);
  });

  test('reports a tap beside the buttons at its right end', async () => {
    const onClickCuzBtn = jest.fn();
    openPage(
      <TitleBar isCuzBtn onClickCuzBtn={onClickCuzBtn}>
        <Text>gear</Text>
      </TitleBar>,
    );
    await tap('gear');
    expect(onClickCuzBtn).toHaveBeenCalledTimes(1);
  });
});

describe('the plain header', () => {
  test.each([
    ['app_kestrino-live', undefined, true],
    ['app_kestrino-index', undefined, false],
    ['app_kestrino-index', 'visible', true],
    ['app_kestrino-live', 'hidden', false],
  ])('on %s with the arrow %s', (pageKey, backArrowVisibility, hasArrow) => {
    openPage(<ComNavBar title="首页" backArrowVisibility={backArrowVisibility} />, undefined, pageKey);
    expect(screen.queryByLabelText('返回') !== null).toBe(hasArrow);
  });

  test('dresses the status bar when its page comes to the front, and only then', async () => {
    const set = jest.spyOn(statusBar, 'set').mockImplementation(() => {});
    jest.useFakeTimers();
    const { navigation } = openPage(<ComNavBar theme="dark" hiddenHeader hiddenStatusBar />);
    expect(set).toHaveBeenLastCalledWith('light', '#FFF');
    set.mockClear();
    await navigation.blur();
    act(() => void jest.advanceTimersByTime(200));
    expect(set).not.toHaveBeenCalled();
    await navigation.focus();
    expect(set).toHaveBeenCalledTimes(1);
  });
});
