/*
 * Drives the debug console as a user would, from its floating button to its tabs, and checks what
 * is shown, copied, uploaded and switched off. Uploads, the clipboard and, where needed, files,
 * alerts and the exit are replaced by mocks, while the log and the store are real. These keep
 * their content between tests, so the hooks empty the network log and switch the console off.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { MMKV_KEYS_LOGIN } from '#/config/storageKeys';
import { FloatingRoot } from '#/kit/floating';
import { getIsSaveLog } from '#/kit/logs';
import { app } from '#/platform/app';
import { alert } from '#/platform/alert';
import { clipboard } from '#/platform/clipboard';
import { files } from '#/platform/files';
import { syncStore } from '#/platform/syncStore';
import { hideQconsole, showQconsole } from '#/runtime/api/navigator';
import { addNetlog, clearNetlogs, updateNetlog } from '#/services/netlog';
import { uploadFile } from '#/services/uploads';

// Read before the tests' clock runs; the console asks for it when it is first shown.
import './QconsoleButton';
import { QconsoleSibling } from './QconsoleSibling';

// Jest lifts this call above the imports, so the network tab already receives the mocked upload.
jest.mock('#/services/uploads', () => ({ uploadFile: jest.fn() }));

/**
 * Set up once for all tests. clearAllMocks forgets the recorded calls but keeps the resolved
 * value.
 */
const copied = jest.spyOn(clipboard, 'setText').mockResolvedValue();
/**
 * The async act also lets promises started by the click settle before the test goes on.
 */
const tap = (text: string | RegExp) => act(async () => void fireEvent.click(screen.getByText(text)));
async function hold(text: string | RegExp) {
  fireEvent.pointerDown(screen.getByText(text));
  // Moves the fake clock 600 ms between press and release, which makes it a long press.
  await act(async () => void jest.advanceTimersByTime(600));
  fireEvent.pointerUp(screen.getByText(text));
}

/** The console, opened at one of its tabs. */
async function openTab(name: string) {
  render(
    <FloatingRoot>
      <QconsoleSibling />
    </FloatingRoot>,
  );
  // Awaited, because the button is loaded lazily and appears after its import has resolved.
  await act(async () => showQconsole());
  await tap('qConsole(P)');
  await tap(name);
}

function exchange(response: object, body: object = {}) {
  // The address carries a secret as well, so each test that lists exchanges also covers the query
  // string.
  const entry = addNetlog({ url: 'https://a.test/qapi/x?token=SECRET', method: 'POST', headers: {}, body })!;
  updateNetlog(entry, { state: 'success', status: 200, took: 12, response });
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  clearNetlogs();
});
afterEach(() => {
  act(hideQconsole);
  jest.useRealTimers();
});

test('shows its button only while it is switched on', async () => {
  render(<QconsoleSibling />);
  expect(screen.queryByText('qConsole(P)')).toBeNull();
  await act(async () => showQconsole());
  expect(screen.getByText('qConsole(P)')).toBeTruthy();
  expect(getIsSaveLog()).toBe(true);
  act(hideQconsole);
  expect(screen.queryByText('qConsole(P)')).toBeNull();
});

test('shows and copies no secret of the sign-in records', async () => {
  syncStore.set(MMKV_KEYS_LOGIN.installation, '{"installation_id":"i1","siteuser_token":"SECRET"}');
  await openTab('存储');
  expect(screen.getByText(/installation_id/)).toBeTruthy();
  await hold(/^登录存储/);
  expect(copied).toHaveBeenCalledWith(expect.stringContaining('installation_id'));
  // Joins everything copied with everything on the page, so a leak in either place fails the test.
  expect(copied.mock.calls.join() + document.body.textContent).not.toContain('SECRET');
});

test('opens one exchange at a time, and copies it without its secrets', async () => {
  await openTab('网络');
  act(() => {
    exchange({ name: 'first' }, { password: 'SECRET' });
    exchange({ name: 'second', siteuser_token: 'SECRET' });
    // Fires timers that are already due, so that both exchanges reach the list.
    jest.advanceTimersByTime(0);
  });
  expect(screen.getByText('共 2 条网络请求')).toBeTruthy();
  // The newest exchange stands first, so this expands the second one. Its label then changes,
  // which leaves a single match for the next tap.
  await act(async () => void fireEvent.click(screen.getAllByText('展开')[0]!));
  expect(screen.getByText(/second/)).toBeTruthy();
  await tap('展开');
  expect(screen.queryByText(/second/)).toBeNull();
  await hold(/first/);
  expect(copied).toHaveBeenCalledWith(expect.stringContaining('first'));
  expect(copied.mock.calls.join() + document.body.textContent).not.toContain('SECRET');
  await tap('全部收起');
  expect(screen.queryByText(/first/)).toBeNull();
});

test('exports once at a time, and again after a failure', async () => {
  const written = jest.spyOn(files, 'writeText').mockResolvedValue();
  const removed = jest.spyOn(files, 'remove').mockResolvedValue();
  const upload = jest.mocked(uploadFile);
  let fail!: (error: Error) => void;
  // This upload stays pending until the test calls fail, so the second tap falls into a running
  // export.
  upload.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));

  await openTab('网络');
  await tap('导出');
  await tap('导出');
  expect(upload).toHaveBeenCalledTimes(1);
  // The list is empty because beforeEach has cleared it.
  expect(written.mock.calls[0]![1]).toBe('{"type":"netlogs","items":[]}');
  await act(async () => fail(new Error('network')));
  expect(copied).not.toHaveBeenCalled();

  upload.mockResolvedValueOnce({ key: 'k', data: { url: 'https://a.test/netlogs.txt' } });
  await tap('导出');
  expect(copied).toHaveBeenCalledWith('https://a.test/netlogs.txt');
  // Both files written, that of the failed export included, must have been removed.
  expect(removed.mock.calls).toEqual(written.mock.calls.map(([uri]) => [uri]));
});

test.each([
  ['立即退出', false],
  ['取消', true],
])('"禁用调试" answered with %s', async (answer, isStillOn) => {
  const exit = jest.spyOn(app, 'exit').mockImplementation(() => {});
  // Answers the dialog at once by pressing the button with the given text; if there is none, the
  // test fails.
  jest.spyOn(alert, 'show').mockImplementation((_title, _message, buttons) => {
    buttons!.find(({ text }) => text === answer)!.onPress!();
  });
  await openTab('关于');
  await tap('禁用调试');
  expect(getIsSaveLog()).toBe(isStillOn);
  expect(exit).toHaveBeenCalledTimes(isStillOn ? 0 : 1);
});
