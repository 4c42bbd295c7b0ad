import { NativeModules } from 'react-native';

import { asyncGetRootUrl } from '#/config/app';
import { EVENT_TO_WEBVIEW, globalEvents, USER_LEFT } from '#/kit/events';
import { androidPermissions } from '#/platform/androidPermissions';
import { asyncStore } from '#/platform/asyncStore';
import { audio } from '#/platform/audio';
import { location } from '#/platform/location';
import { tcp } from '#/platform/tcp';
import { type TcpEvent } from '#/platform/types';
import { wechat } from '#/platform/wechat';
import { Api } from '#/services/api';
import { getInstallation, setInstallation } from '#/services/stored';

import { wx } from '.';

/** What the operation answers to a web page. */
const ask = (name: string, option?: object) =>
  new Promise<object>((resolve) => wx.callFromWebview(name, option, resolve));

const position = {
  latitude: 30,
  longitude: 120,
  accuracy: 5,
  altitude: 31,
  altitudeAccuracy: null,
  heading: 90,
  speed: null,
};

beforeEach(() => {
  for (const name of ['log', 'warn', 'error'] as const)
    jest.spyOn(console, name).mockImplementation(() => {});
  jest.spyOn(androidPermissions, 'request').mockResolvedValue({});
  jest.spyOn(location, 'status').mockResolvedValue('granted');
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

it('calls its own operations by name, and nothing else', async () => {
  await expect(wx.call('getPlatformOS')).resolves.toBe('android');
  await expect(wx.call('_init')).resolves.toBeUndefined();
  await expect(wx.call('constructor')).rejects.toThrow();
  await expect(wx.call('callLumRuntime', { apiName: 'toString' })).rejects.toThrow();
  await expect(wx.call('callLumRuntime', { apiName: 'getLang' })).resolves.toBe('zh-cn');
  const answer = jest.fn();
  wx.callFromWebview('toString', {}, answer);
  wx.callFromWebview('chooseMedia', {}, answer);
  await new Promise((resolve) => setTimeout(resolve));
  expect(answer).not.toHaveBeenCalled();
});

describe('answers by callbacks', () => {
  it('turns a throw of the page into a failure, and completes last', () => {
    const heard: [string, object][] = [];
    return new Promise<void>((done) => {
      wx.setInnerAudioOption({
        success() {
          throw new TypeError('no such view: list: 3');
        },
        fail: (answer) => heard.push(['fail', answer]),
        complete(answer) {
          const failure = { errMsg: 'setInnerAudioOption:fail no such view' };
          expect([...heard, ['complete', answer]]).toEqual([
            ['fail', failure],
            ['complete', failure],
          ]);
          done();
        },
      });
    });
  });

  it('has none to give to who waits for a result', async () => {
    await expect(wx.call('getStorage', { key: 'k' })).resolves.toBeUndefined();
    await expect(ask('playVoice')).resolves.toEqual({ errMsg: 'playVoice:fail deprecated' });
  });
});

describe('storage of web pages', () => {
  it.each([[new Date(5)], [null], ['null'], [{ a: [1] }], [false]])(
    'gives %j back as it was',
    async (data) => {
      await expect(ask('setStorage', { key: 'k', data })).resolves.toEqual({ errMsg: 'setStorage:ok' });
      await expect(ask('getStorage', { key: 'k' })).resolves.toEqual({ errMsg: 'getStorage:ok', data });
      await expect(wx.call('getStorageSync', 'k')).resolves.toEqual(data);
    },
  );

  it('has changes at once for those who do not wait', async () => {
    wx.setStorageSync('k', 1);
    wx.setStorageSync('k', 2);
    expect(wx.getStorageSync('k')).toBe(2);
    // As a page's message has it.
    await wx.call('setStorageSync', { key: 'k', data: 3 });
    await expect(wx.call('getStorageSync', { key: 'k' })).resolves.toBe(3);
    wx.clearStorageSync();
    wx.setStorageSync('later', 3);
    await new Promise((resolve) => setTimeout(resolve));
    expect(wx.getStorageSync('k')).toBe('');
    expect(wx.getStorageSync('later')).toBe(3);
  });

  it('clears and counts its own entries alone', async () => {
    await ask('clearStorage');
    await wx.call('lumSetStorage', { key: 'k', value: 'of the pages' });
    await expect(ask('getStorage', { key: 'k' })).resolves.toEqual({
      errMsg: 'getStorage:fail data not found',
    });
    const empty = { keys: [], currentSize: 1, limitSize: 6144 };
    expect(wx.getStorageInfoSync()).toEqual(empty);
    await ask('setStorage', { key: 'k', data: 'x'.repeat(1024) });
    await expect(ask('getStorageInfo')).resolves.toMatchObject({ keys: ['k'], currentSize: 3 });
    await ask('clearStorage');
    await expect(wx.call('multiGetStorage', { keys: ['k', 'none'] })).resolves.toEqual([
      'of the pages',
      null,
    ]);
  });

  it('leaves nothing to the next user', async () => {
    await ask('setStorage', { key: 'k', data: 'mine' });
    await asyncStore.multiRemove(await asyncStore.getAllKeys());
    globalEvents.emit(USER_LEFT);
    expect(wx.getStorageSync('k')).toBe('');
  });
});

describe('positions', () => {
  const never = () => new Promise<never>(() => {});

  it('takes the last known one when the phone does not find itself', async () => {
    jest.useFakeTimers();
    jest.spyOn(location, 'currentPosition').mockImplementation(never);
    const last = jest.spyOn(location, 'lastPosition').mockResolvedValue(position);
    const asking = ask('getLocation');
    await jest.advanceTimersByTimeAsync(5999);
    expect(last).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    await expect(asking).resolves.toEqual({ errMsg: 'getLocation:ok', ...position });
  });

  it('tells why there is none', async () => {
    const current = jest.spyOn(location, 'currentPosition').mockRejectedValue(new Error('off'));
    await expect(ask('getLocation')).resolves.toEqual({
      errMsg: 'getLocation:fail This phone has no second source of positions.',
    });
    current.mockClear();
    jest.mocked(location.status).mockResolvedValue('denied');
    await expect(ask('getLocation')).resolves.toEqual({ errMsg: 'getLocation:fail 用户拒绝授权' });
    expect(current).not.toHaveBeenCalled();
  });

  it('sends updates to whoever asked last, until they are stopped or the user leaves', async () => {
    jest.spyOn(Api, 'fetch').mockResolvedValue({ data: { status: 'success', object: [31, 121] } as never });
    const [stop, stopBackground, first, last] = [jest.fn(), jest.fn(), jest.fn(), jest.fn()];
    const follow = jest.spyOn(location, 'follow').mockResolvedValue(stop);
    jest.spyOn(location, 'followInBackground').mockResolvedValue(stopBackground);
    const tell = async () => follow.mock.lastCall![0](position);

    await Promise.all([wx.onLocationChange(first), wx.onLocationChange(last)]);
    await tell();
    expect(follow).toHaveBeenCalledTimes(1);
    expect(first).not.toHaveBeenCalled();
    expect(last).toHaveBeenCalledWith({ ...position, latitude: 31, longitude: 121 });

    await wx.call('stopLocationUpdate');
    expect(stop).toHaveBeenCalledTimes(1);
    expect(stopBackground).toHaveBeenCalledTimes(1);
    await wx.call('startLocationUpdate');
    await tell();
    expect(last).toHaveBeenCalledTimes(2);

    globalEvents.emit(USER_LEFT);
    await wx.call('startLocationUpdate');
    await tell();
    expect(stop).toHaveBeenCalledTimes(2);
    expect(last).toHaveBeenCalledTimes(2);
  });
});

it('holds one TCP connection, and tells the pages what becomes of it', async () => {
  const connections = [0, 1, 2].map(() => ({ write: jest.fn(), destroy: jest.fn() }));
  const connect = jest.spyOn(tcp, 'connect');
  connections.forEach((connection) => connect.mockReturnValueOnce(connection));
  const heard: object[] = [];
  const stop = globalEvents.on(EVENT_TO_WEBVIEW, (event: object) => heard.push(event));
  const tell = (connection: number, event: TcpEvent, value?: unknown) =>
    connect.mock.calls[connection]![1](event, value);

  await wx.call('tcpWrite', { data: 'too early' });
  await wx.call('tcpCreateConnection', { host: 'feeder', port: 1 });
  await expect(wx.call('tcpGetState')).resolves.toEqual({ client: true, state: 'pending' });
  await wx.call('tcpCreateConnection', { host: 'feeder', port: 2 });
  expect(connections[0]!.destroy).toHaveBeenCalled();
  tell(0, 'close');
  tell(1, 'connect');
  tell(1, 'data', 'hello');
  await expect(wx.call('tcpGetState')).resolves.toEqual({ client: true, state: 'connect' });
  await wx.call('tcpWrite', { data: [65, 0x1234] });
  expect(connections[1]!.write).toHaveBeenCalledWith(new Uint8Array([65, 0, 0x34, 0x12]), undefined);
  // As the phone's library says it.
  tell(1, 'error', 'reset');
  expect(heard).toEqual([
    { type: 'tcp:connect' },
    { type: 'tcp:data', data: 'hello' },
    { type: 'tcp:error', data: 'reset' },
  ]);
  await wx.call('tcpDestroy');
  await expect(wx.call('tcpGetState')).resolves.toEqual({ client: false, state: 'init' });

  // The next user hears nothing of what this one has begun.
  await wx.call('tcpCreateConnection', { host: 'feeder', port: 3 });
  globalEvents.emit(USER_LEFT);
  tell(2, 'data', 'secret');
  expect(heard).toHaveLength(3);
  await expect(wx.call('tcpGetState')).resolves.toEqual({ client: false, state: 'init' });
  stop();
});

it('plays a sound for so long from where it can be heard', async () => {
  jest.useFakeTimers();
  let begin!: () => void;
  const sound = {
    started: new Promise<void>((resolve) => (begin = resolve)),
    play() {},
    stop() {},
    release: jest.fn(),
  };
  jest.spyOn(audio, 'start').mockReturnValue(sound);
  const playing = wx.call('playAudio', { url: '/meow.wav', timeout: 500 });
  await jest.advanceTimersByTimeAsync(5000);
  expect(sound.release).not.toHaveBeenCalled();
  begin();
  await playing;
  jest.advanceTimersByTime(500);
  expect(sound.release).toHaveBeenCalled();
});

it('runs a script with the facilities of the phone', async () => {
  const run = (script: string, params?: unknown) => wx.call('executeScript', { script, params });
  await expect(run('return context.params + 1', 2)).resolves.toBe(3);
  await expect(run('return context.packages.wx.call("getPlatformOS")')).resolves.toBe('android');
  await expect(run('callback("first"); return "second"')).resolves.toBe('first');
  await expect(run('return Promise.reject("refused")')).resolves.toBe('refused');
  await expect(run('return (')).resolves.toMatch(/^SyntaxError/);
  await expect(run('1')).resolves.toMatch(/^TypeError/);
});

it('asks Android only for what it knows', async () => {
  const name = 'android.permission.CAMERA';
  jest.mocked(androidPermissions.request).mockResolvedValue({ [name]: 'granted' });
  await expect(wx.call('requestAndroidPermission', { permission: name })).resolves.toEqual({
    granted: 'granted',
  });
  await expect(wx.call('requestAndroidPermission', { permission: 'CAMERA' })).rejects.toThrow('无效的权限');
});

it('prints where there is a printer', async () => {
  const print = (method: string) => wx.call('callPackagePrinter', { method, args: ['a', 'b'] });
  await expect(print('scan')).resolves.toEqual({ status: 'error', message: '非法的方法: scan' });
  await expect(print('print')).resolves.toMatchObject({
    message: expect.stringMatching(/^执行失败: /) as string,
  });
  const modules = NativeModules as Record<string, unknown>;
  modules.Printer = {
    print: (...[, second, tell]: [string, string, (...values: string[]) => void]) => tell('ok', second),
  };
  await expect(print('print')).resolves.toEqual({ status: 'ok', message: 'b' });
  delete modules.Printer;
});

it('does not ask WeChat again for a user who is bound', async () => {
  const bound = { status: 'success', appuser: {} };
  const fetch = jest.spyOn(Api, 'fetch').mockResolvedValue({ data: bound });
  const authorize = jest.spyOn(wechat, 'authorize').mockRejectedValue(new Error('用户取消'));
  await expect(wx.call('getAppUser')).resolves.toBe(bound);
  expect(authorize).not.toHaveBeenCalled();
  fetch.mockResolvedValue({ data: { status: 'success' } });
  await expect(wx.call('getAppUser')).resolves.toEqual({ status: 'error', message: '授权失败$ 用户取消' });
});

it('forgets the installation when the server changes, and only then', async () => {
  const rootUrl = asyncGetRootUrl();
  setInstallation({ installation_id: 'a', company_id: 1, siteuser_token: 't' });
  await expect(wx.call('setRootConfig', { rootUrl })).resolves.toEqual({ rootUrl });
  expect(getInstallation()).not.toBeNull();
  await expect(wx.call('setRootConfig', { rootUrl: 'https://b.test' })).resolves.toEqual({
    rootUrl: 'https://b.test',
  });
  expect(getInstallation()).toBeNull();
});
