/*
 * Runs a SocketController against a fake WebSocket, a fake clock and an app state that the tests
 * set, so that losses, retries and trips to the background happen on command. A test starts the
 * controller, takes the newest fake connection and plays the server's part on it by opening,
 * losing or pushing. The outcome is read from the results of `start`, the frames sent and the
 * number of connections created. A connection stays in CONNECTING until a test opens it, and timed
 * steps run only when the clock is advanced.
 */
import { settings } from '#/config/settings';
import { appState } from '#/platform/appState';
import { Api, clearRegisterPromiseCache } from '#/services/api';
import { deleteLoginRecords, setInstallation } from '#/services/stored';
import { fakeServer } from '#/test/fakeServer';

import { SocketController, SocketTask } from './socket';

/**
 * Replaces the global WebSocket, so it also carries the state constants with which the controller
 * compares `readyState`. Instances land in `all` in order of creation, which lets a test count the
 * connections.
 */
class FakeSocket {
  static readonly CONNECTING = 0;
  static readonly OPEN = 1;
  static readonly CLOSED = 3;
  static all: FakeSocket[] = [];
  readyState = FakeSocket.CONNECTING;
  sent: string[] = [];
  onopen!: (event: object) => void;
  onclose!: (event: object) => void;
  onerror!: (event: object) => void;
  onmessage!: (event: { data: string }) => void;

  constructor(readonly url: string) {
    FakeSocket.all.push(this);
  }
  send(frame: string) {
    // The controller catches and logs this error, so a frame sent while still connecting is lost
    // without failing the caller.
    if (this.readyState !== FakeSocket.OPEN) throw new Error('InvalidStateError');
    this.sent.push(frame);
  }
  /** Like a real one, it reports the close later, when the app may hold another connection. */
  close() {
    this.readyState = FakeSocket.CLOSED;
    // By then the controller has let go of a connection that it closed itself, and must ignore the
    // event; otherwise it would plan a retry for it.
    setTimeout(() => this.onclose({}), 5);
  }
  open() {
    this.readyState = FakeSocket.OPEN;
    this.onopen({});
  }
  lose() {
    this.readyState = FakeSocket.CLOSED;
    this.onclose({});
  }
  push(frame: unknown) {
    // Strings go out raw, so that a test can send malformed frames; other values are wrapped, and
    // 5 arrives as `push:5`.
    this.onmessage({ data: typeof frame === 'string' ? frame : `push:${JSON.stringify(frame)}` });
  }
}

const installation = { installation_id: 'a1', company_id: settings.companyId, siteuser_token: '' };
const options = { pappSlug: 'kestrino', pagetemplateId: 4001, datasetId: 5001 };
const STARTED = { status: 'success', message_type: 'websocket_started' };

let controller: SocketController;
let tellAppState: (state: 'active' | 'background') => void;
let session: jest.SpyInstance;
const latest = () => FakeSocket.all.at(-1)!;

/**
 * Opening makes the controller send a heartbeat at once, so `sent` already holds one '0' on
 * return.
 */
async function connected() {
  await controller.start(options);
  latest().open();
  return latest();
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  FakeSocket.all = [];
  globalThis.WebSocket = FakeSocket as never;
  session = jest.spyOn(Api, 'fetch').mockResolvedValue({ data: { status: 'success' } });
  const current = jest.spyOn(appState, 'current').mockReturnValue('active');
  const listeners = new Set<Parameters<typeof appState.onChange>[0]>();
  // The stop function has to work: the controller swaps its listener at each new connection and
  // removes it on disconnect.
  jest.spyOn(appState, 'onChange').mockImplementation((listener) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  });
  tellAppState = (state) => {
    current.mockReturnValue(state);
    listeners.forEach((listener) => listener(state));
  };
  setInstallation(installation);
  controller = new SocketController();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

it('asks for a session and connects under the same query', async () => {
  await expect(controller.start(options)).resolves.toEqual(STARTED);
  expect(session).toHaveBeenCalledWith('post/ccode/create_websocket_session', {}, expect.anything());
  const { params } = session.mock.calls[0][2] as { params: Record<string, string> };
  const url = new URL(latest().url);
  // Only the leading `http` of the root address is replaced, so http gives ws and https gives wss.
  expect(url.protocol).toMatch(/^ws/);
  expect(url.pathname).toBe('/ws/ccode/');
  expect(Object.fromEntries(url.searchParams)).toEqual(params);
  expect(params).toMatchObject({ papp_slug: 'kestrino', pagetemplate_id: '4001', use_session: 'true' });
});

it('connects a new phone under the name that it gets', async () => {
  deleteLoginRecords();
  clearRegisterPromiseCache();
  fakeServer({ '/qapi/zolapp/register': () => ({ body: { status: 'success', installation } }) });
  await controller.start(options);
  expect(new URL(latest().url).searchParams.get('connection_uuid')).toBe('a1');
});

it('starts one connection for all who ask at once', async () => {
  const results = await Promise.all([controller.start(options), controller.start(options)]);
  // `start` notes its attempt before it first waits, so the second call finds it and returns at
  // once. The later call finds a connection still in CONNECTING, which counts as started.
  expect(results.map((result) => result.message_type)).toEqual(['websocket_started', 'websocket_starting']);
  await expect(controller.start(options)).resolves.toMatchObject({
    message_type: 'websocket_already_started',
  });
  expect(FakeSocket.all).toHaveLength(1);
});

it('tells events to the tasks, oldest first, and nothing else', async () => {
  const heard: unknown[] = [];
  const [first, second] = [new SocketTask(options, controller), new SocketTask(options, controller)];
  first.onMessage(() => {
    throw new Error('of another page');
  });
  first.onMessage(({ data }) => heard.push(['first', data]));
  second.onMessage(({ data }) => heard.push(['second', data]));
  jest.spyOn(console, 'error').mockImplementation(() => {});
  // The tasks start the controller without handing back a promise, so pending work must run before
  // a connection exists.
  await jest.advanceTimersByTimeAsync(0);
  latest().open();
  // A heartbeat, a frame without the prefix and broken JSON after the prefix: none may reach a
  // callback.
  ['0', 'hello', 'push:{'].forEach((frame) => latest().push(frame));
  latest().push({ result: { type: 'deviceOffLine' } });
  first.close();
  latest().push(5);
  expect(heard).toEqual([
    ['first', { result: { type: 'deviceOffLine' } }],
    ['second', { result: { type: 'deviceOffLine' } }],
    ['second', 5],
  ]);
  expect(latest().readyState).toBe(FakeSocket.OPEN);
});

it('keeps five listeners: the sixth takes the place of the oldest', async () => {
  const socket = await connected();
  const heard: number[] = [];
  // Page 0 is dropped when page 5 registers, since the list is cut from the front once it exceeds
  // five.
  for (let page = 0; page < 6; page++) new SocketTask(options, controller).onMessage(() => heard.push(page));
  socket.push({});
  expect(heard).toEqual([1, 2, 3, 4, 5]);
});

it('beats once every ten seconds, also after a reconnect', async () => {
  const first = await connected();
  await jest.advanceTimersByTimeAsync(9_000);
  expect(first.sent).toEqual(['0']);
  first.lose();
  // The loss at 9 s plans a retry for 19 s. The old heartbeat fires at 10 s, finds no connection
  // and does not renew itself.
  await jest.advanceTimersByTimeAsync(10_000);
  const second = latest();
  expect(second).not.toBe(first);
  second.open();
  await jest.advanceTimersByTimeAsync(30_000);
  // One beat on opening, then one after each of the three intervals of ten seconds.
  expect(second.sent).toEqual(['0', '0', '0', '0']);
  expect(first.sent).toEqual(['0']);
});

it('reconnects once after an error, ten seconds later', async () => {
  const lost = await connected();
  const closed = jest.fn();
  controller.register('close', closed);
  lost.onerror({});
  // The error has already detached this connection, so its close is neither told to callbacks nor
  // allowed to plan a second retry.
  lost.lose();
  expect(closed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(9_999);
  expect(FakeSocket.all).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(FakeSocket.all).toHaveLength(2);
});

it('goes on trying while the server refuses', async () => {
  session.mockResolvedValueOnce({ data: { status: 'error', message_type: 'no' } });
  // Replies are used up in order: refused at once, failed at 10 s, then the default success at 20
  // s.
  session.mockRejectedValueOnce(new Error('not registered'));
  await expect(controller.start(options)).resolves.toMatchObject({ message_type: 'create_session_error' });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(FakeSocket.all).toHaveLength(1);
});

it('rests in the background, and is back at once; the dropped connection is heard no more', async () => {
  const first = await connected();
  const heard = jest.fn();
  (['open', 'close', 'error', 'message'] as const).forEach((kind) => controller.register(kind, heard));
  tellAppState('background');
  expect(first.readyState).toBe(FakeSocket.CLOSED);
  await expect(controller.start(options)).resolves.toMatchObject({ message_type: 'app_not_active' });
  expect(FakeSocket.all).toHaveLength(1);

  tellAppState('active');
  // Coming to the front connects without waiting for the retry planned by the refused start. That
  // retry still fires later, finds the new connection and leaves it alone.
  await jest.advanceTimersByTimeAsync(0);
  expect(FakeSocket.all).toHaveLength(2);
  first.push({});
  first.onerror({});
  await jest.advanceTimersByTimeAsync(60_000);
  expect(heard).not.toHaveBeenCalled();
  expect(FakeSocket.all).toHaveLength(2);
});

it.each(['disconnect', 'reconnect'] as const)(
  '%s drops the session that was still asked for',
  async (end) => {
    let admit = (_reply: { data: object }) => {};
    session.mockReturnValueOnce(new Promise((resolve) => (admit = resolve)));
    const overtaken = controller.start(options);
    // Lets the first attempt reach its request and take the pending reply, before the next attempt
    // asks for its own.
    await jest.advanceTimersByTimeAsync(0);
    controller[end]();
    // The next page to ask does not wait for it.
    void controller.start(options);
    await jest.advanceTimersByTimeAsync(0);
    const [own] = FakeSocket.all;
    // The late reply belongs to an attempt that is no longer the current one, so no connection is
    // made from it.
    admit({ data: { status: 'success' } });
    await expect(overtaken).resolves.toMatchObject({ status: 'error' });
    await jest.advanceTimersByTimeAsync(60_000);
    expect(FakeSocket.all).toEqual([own]);
  },
);

it('connects again after a user has left while the app was in the background', async () => {
  await connected();
  tellAppState('background');
  // This must also remove the app state listener; otherwise the return to the front would start an
  // attempt, and the call below would get `websocket_starting`.
  controller.disconnect();
  tellAppState('active');
  await expect(controller.start(options)).resolves.toEqual(STARTED);
});

it('sends for the page that asked last, and loses what it can not send', async () => {
  controller.send('early');
  await controller.start(options);
  controller.send('too_early');
  latest().open();
  // No new connection is made, but the page is noted before that is decided, so the next frame
  // carries 7 instead of 4001.
  await controller.start({ ...options, pagetemplateId: 7 });
  controller.send('test', { a: 1 });
  expect(latest().sent).toEqual([
    '0',
    'send:{"pagetemplate_id":7,"dataset_id":5001,"action":"test","kwargs":{"a":1}}',
  ]);
});
