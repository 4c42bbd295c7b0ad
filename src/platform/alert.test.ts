import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';

import { alert } from './alert';

beforeAll(() => {
  // jsdom shows no dialogs.
  HTMLDialogElement.prototype.showModal = function () {
    this.open = true;
  };
  HTMLDialogElement.prototype.close = function () {
    this.open = false;
  };
});
afterEach(() => document.body.replaceChildren());

function ask(cancelable: boolean) {
  const heard: string[] = [];
  alert.show(
    '提示',
    '确认删除？',
    [
      { text: '取消', style: 'cancel', onPress: () => heard.push('取消') },
      { text: '确认', onPress: () => heard.push('确认') },
    ],
    { cancelable, onDismiss: () => heard.push('dismissed') },
  );
  return heard;
}

test('the confirming button has the focus, and a press ends the dialog once', async () => {
  const heard = ask(true);
  const confirm = screen.getByRole('button', { name: '确认' });
  await userEvent.keyboard('{Enter}');
  confirm.click();
  await userEvent.keyboard('{Escape}');
  expect(heard).toEqual(['确认']);
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

test.each([
  [true, ['dismissed']],
  [false, []],
])(
  'Escape and a press beside it dismiss it only when it is cancelable (%s)',
  async (cancelable, expected) => {
    const heard = ask(cancelable);
    const dialog = screen.getByRole('alertdialog');
    await userEvent.keyboard('{Escape}');
    await userEvent.click(dialog);
    expect(heard).toEqual(expected);
    expect(dialog.isConnected).toBe(!cancelable);
  },
);

test('without buttons it shows the one that confirms', () => {
  alert.show('', '已保存');
  expect(screen.getAllByRole('button').map(({ textContent }) => textContent)).toEqual(['确定']);
});
