import { EVENT_TO_WEBVIEW, globalEvents } from '#/kit/events';

import { getAllGlobalLocals, setAllGlobalLocals } from './globalLocals';
import { onMessage, type PushMessage, type WebPageHost } from './messages';

const baseUrl = 'http://server.example:8080/zolapp/1/';
const pushed: PushMessage[] = [];
const host = {
  pageKey: 'app_kestrino-list',
  isInFront: jest.fn(() => true),
  openScreen: jest.fn(),
  navigateBack: jest.fn(),
  forceRender: jest.fn(),
  pushMessage: (message: PushMessage) => void pushed.push(JSON.parse(JSON.stringify(message))),
  stops: [],
} satisfies WebPageHost;

const send = (message: object | string, sender = 'http://server.example:8080') =>
  onMessage(host, typeof message === 'string' ? message : `json:${JSON.stringify(message)}`, {
    sender,
    baseUrl,
  });

beforeEach(() => {
  pushed.length = 0;
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

it.each([
  'https://server.example:8080',
  'http://server.example',
  'http://server.example:8080.evil.example',
  'null',
  '',
])('hears nothing from %j', async (sender) => {
  await send({ action: 'bridge:navigateBack' }, sender);
  expect(host.navigateBack).not.toHaveBeenCalled();
});

it.each(['{"action":"bridge:navigateBack"}', 'json:{', 'json:null', 'json:{"action":"toString"}'])(
  'ignores %s',
  async (text) => {
    await send(text);
    expect(host.navigateBack).not.toHaveBeenCalled();
    expect(pushed).toEqual([]);
  },
);

it.each([
  [{ path: 'app_kestrino-live', query: { uuid: 'a&b', more: { days: [1, 2] } } }, true],
  [{ path: 'plugin-barcode' }, true],
  [{ path: 'app_kestrino-list' }, false],
  [{ path: 'Root' }, false],
])('opens %j: %s', async (params: { path: string; query?: object }, isOpened) => {
  setAllGlobalLocals({ kept: true });
  await send({ action: 'bridge:navigate', params });
  const { path, query = {} } = params;
  expect(host.openScreen.mock.calls).toEqual(isOpened ? [[path, query, {}]] : []);
  // Only a page that opens takes them over.
  expect('kept' in getAllGlobalLocals()).toBe(!isOpened);
});

it('does nothing to the page that its user has gone on to', async () => {
  setAllGlobalLocals({ kept: true });
  host.isInFront.mockReturnValueOnce(false).mockReturnValueOnce(false).mockReturnValueOnce(false);
  await send({ action: 'bridge:navigate', params: { path: 'app_kestrino-live' } });
  await send({ action: 'bridge:navigateBack' });
  await send({ action: 'bridge:executeWxApi', params: { name: 'navigateBack' } });
  expect(host.openScreen).not.toHaveBeenCalled();
  expect(host.navigateBack).not.toHaveBeenCalled();
  expect(getAllGlobalLocals()).toMatchObject({ kept: true });
});

it('answers each request under its own id, and failures too', async () => {
  const ask = (uuid: string, action: string, params: object) => send({ action, params, uuid });
  await ask('1', 'bridge:call', { name: 'getPlatformOS' });
  await ask('2', 'bridge:call', { name: 'constructor' });
  await ask('3', 'bridge:share', { target: 'pay', options: {} });
  const script = 'const circle = {}; return (circle.self = circle)';
  await ask('4', 'bridge:call', { name: 'executeScript', option: { script } });
  expect(pushed).toEqual([
    { action: 'bridge:call', uuid: '1', response: 'android' },
    {
      action: 'bridge:call',
      uuid: '2',
      response: expect.objectContaining({ status: 'error', message: expect.stringMatching(/^错误: ./) }),
    },
    {
      action: 'bridge:share',
      uuid: '3',
      response: expect.objectContaining({ status: 'error', message: expect.stringMatching(/^分享错误: ./) }),
    },
    { action: 'bridge:call', uuid: '4', response: expect.objectContaining({ status: 'error' }) },
  ]);
});

it('tells a page that listens of what happens in the app, until its screen goes', async () => {
  await send({ action: 'bridge:call', params: { name: 'startListernHost' } });
  const event = { type: 'tcp:connect' };
  globalEvents.emit(EVENT_TO_WEBVIEW, event);
  host.stops.forEach((stop: () => void) => stop());
  globalEvents.emit(EVENT_TO_WEBVIEW, event);
  expect(pushed).toEqual([{ action: 'push:webview', response: event }]);
});
