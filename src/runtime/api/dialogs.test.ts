import { toast } from '#/kit/toast';
import { alert } from '#/platform/alert';
import { GLOBAL_LOCALS } from '#/services/stored';
import { setCtransData } from '#/services/translations';

import { hideLoading, showLoading, showModal, showToast } from './dialogs';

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
    const waiting = showModal({});
    const [title, message, buttons] = shown;
    expect([title, message, buttons!.map((button) => button.text)]).toEqual(['', '', ['取消', '确认']]);
    buttons!.find((button) => button.text === text)!.onPress!();
    await expect(waiting).resolves.toEqual(answer);
  });

  it('counts as cancelled when it is dismissed', async () => {
    const waiting = showModal({ content: '删除？', showCancel: false, confirmText: '删除' });
    expect(shown[2]!.map((button) => button.text)).toEqual(['删除']);
    shown[3]!.onDismiss!();
    await expect(waiting).resolves.toEqual(CANCELLED);
  });
});

test("toasts and the phone's dialogs speak the user's language", () => {
  const dialog = jest.spyOn(alert, 'show').mockImplementation(() => {});
  const bubble = jest.spyOn(toast, 'show').mockReturnValue(1 as never);
  GLOBAL_LOCALS.lang = 'en';
  setCtransData({ 提示: 'Notice', 确认: 'Confirm', 保存成功: 'Saved' });

  void showModal({ title: '提示', content: '小橘', showCancel: false });
  const [title, message, [button] = []] = dialog.mock.lastCall!;
  expect([title, message, button!.text]).toEqual(['Notice', '小橘', 'Confirm']);
  showToast({ title: '保存成功' });
  expect(bubble.mock.lastCall![0]).toBe('Saved');

  delete GLOBAL_LOCALS.lang;
  setCtransData(null);
});

describe('toasts', () => {
  let visible: string[];
  beforeEach(() => {
    visible = [];
    jest.spyOn(toast, 'show').mockImplementation((text, options) => {
      visible.push(`${text} ${options!.position} ${options!.duration}`);
      return visible.at(-1) as never;
    });
    jest.spyOn(toast, 'hide').mockImplementation((handle) => {
      visible = visible.filter((entry) => entry !== (handle as never));
    });
  });

  it('show one at a time, where they were asked for', () => {
    for (const position of ['center', 'top', 'middle']) {
      expect(showToast({ title: position, position })).toEqual({ errMsg: 'showToast:ok' });
    }
    expect(visible).toEqual(['middle -150 1500']);
    showToast({ title: 'a', position: 'top', duration: 300 });
    expect(visible).toEqual(['a 100 300']);
  });

  it('stand for loading until it ends', async () => {
    await showLoading({ title: '' });
    expect(visible).toEqual(['加载中... center 60000']);
    hideLoading();
    expect(visible).toEqual([]);
  });
});
