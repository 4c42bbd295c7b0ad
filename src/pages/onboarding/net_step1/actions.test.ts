import { androidPermissions } from '#/platform/androidPermissions';
import { appState } from '#/platform/appState';
import { bluetooth } from '#/platform/bluetooth';
import { type BluetoothConnection } from '#/platform/types';
import { wifi } from '#/platform/wifi';
import { type DeviceEvent } from '#/records';
import { type SocketTask } from '#/runtime/socket';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { LOCATION } from '../networkForm';
import { isMissing } from '../provisioning';
import { workflowStoreOptionsFactory } from './actions';

const FEEDER = { id: 'AA:01', name: 'KSO01F0001' };
const target = { service: 's', id: 'c', canWrite: true, canNotify: true };

beforeEach(() => {
  jest.useFakeTimers();
  signInUser();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

/**
 * A page whose user gave only the rough place at first, chose a feeder and a network, and has just gone on. The feeder
 * acknowledges when it is told to.
 */
async function connecting(functions: Parameters<typeof cloudFunctions>[0] = {}) {
  const acknowledgements: (() => void)[] = [];
  const connection: BluetoothConnection = {
    characteristics: [target],
    write: () => new Promise((resolve) => acknowledgements.push(resolve)),
    onNotify: async () => () => {},
    onDisconnect: () => () => {},
    disconnect: async () => {},
  };
  jest.spyOn(bluetooth, 'onPower').mockImplementation((listener) => {
    listener(true);
    return () => {};
  });
  jest.spyOn(bluetooth, 'scan').mockImplementation(async (onFound) => {
    [{ id: '1', name: 'Lamp' }, FEEDER, FEEDER].forEach(onFound);
    return () => {};
  });
  jest.spyOn(bluetooth, 'connect').mockResolvedValue(connection);
  jest.spyOn(androidPermissions, 'isGranted').mockResolvedValue(true);
  jest
    .spyOn(wifi, 'nearby')
    .mockResolvedValue(['家', 'kr_01F0001', '家', ''].map((SSID) => ({ SSID, level: 1 })));
  fakeServer(
    cloudFunctions({
      'config.get': () => ({ object: { data: { mqtt_base_url: 'broker.test' } } }),
      'device.get_create': () => ({
        device: { data: { device_id: FEEDER.name, push_url_1080: '/live?key=secret' } },
        device_member: { id: 3, uuid: 'm1', data: { siteuser_id: 7 } },
      }),
      'device_member.update': () => ({ status: 'success' }),
      'device_member.main_list': () => ({ device: { data: {} } }),
      ...functions,
    }),
  );

  const page = fakePage(workflowStoreOptionsFactory);
  let push!: (message: { data: { result: DeviceEvent } }) => void;
  const line = {
    onOpen: (callback: () => void) => callback(),
    onMessage: (callback: typeof push) => (push = callback),
    onError() {},
    close() {},
  };
  jest.spyOn(page.context.app, 'connectSocket').mockReturnValue(line as unknown as SocketTask);
  const ask = jest.spyOn(page.context, 'requestAndroidPermission').mockImplementation(async (names) => {
    const exactPlace = ask.mock.calls.length < 3 ? 'denied' : 'granted';
    const answers = names
      .split(',')
      .map((name) => [name, name === LOCATION ? exactPlace : 'granted'] as const);
    return { status: answers.length > 1 ? Object.fromEntries(answers) : exactPlace };
  });
  await page.show();
  expect(page.messages).toEqual([expect.stringContaining('精确位置')]);
  expect(page.state.wifi_options).toHaveLength(1);
  await page.run('nextStep', { eventData: 1 });
  expect(page.state.deviceList).toEqual([FEEDER]);
  await page.run('connect', { eventData: FEEDER });
  expect(page.state.wifi_options).toEqual([{ label: '家', value: '家' }]);
  await page.run('func4', { data: { detail: { value: 0 } } });
  await page.run('func5', { data: { detail: { value: 'password' } } });
  await page.run('nextStep', { eventData: 3 });
  await pass(0);
  return {
    ...page,
    acknowledge: (attempt: number) => acknowledgements[attempt]!(),
    event: (result: DeviceEvent) => push({ data: { result } }),
  };
}

it('tells the maker of the events that came, and of no others, without the key to the picture', async () => {
  const logged: unknown[] = [];
  const { event } = await connecting({ 'device.get_log_wifi': ({ data }) => void logged.push(data) });
  event({ type: 'deviceConnect', device_id: 'other' });
  await pass(0);
  expect(logged).toEqual([expect.objectContaining({ position: 'before_if', step: 4 })]);
  expect(JSON.stringify(logged)).not.toContain('secret');
});

const report = (data: object) => ({ 'device_member.main_list': () => ({ device: { data } }) });

it.each([
  ['is online', { _isAlive: true }],
  ['is not told of', {}],
])('takes the answer of a feeder that %s for its success', async (_, device) => {
  const { state, acknowledge } = await connecting(report(device));
  await pass(20);
  expect([state.progress, state.linkStatus]).toEqual([20, 'linking']);
  acknowledge(0);
  await pass(7.9);
  expect([state.progress, state.linkStatus]).toEqual([99, 'success']);
  await pass(0.1);
  expect([state.progress, isMissing(state)]).toEqual([100, false]);
});

it('is content with the news that the feeder came online, also while its own mark lags behind', async () => {
  const { state, event } = await connecting(report({ _isAlive: false }));
  event({ type: 'deviceConnect', device_id: FEEDER.name });
  await pass(11);
  expect([state.progress, isMissing(state)]).toEqual([100, false]);
});

it('tells when the feeder is not heard of after its answer, and when it is', async () => {
  const feeder = { _isAlive: false };
  const { state, acknowledge } = await connecting(report(feeder));
  acknowledge(0);
  await pass(19);
  expect([state.progress, isMissing(state)]).toEqual([99, false]);
  await pass(1.1);
  expect([state.progress, isMissing(state)]).toEqual([100, true]);
  feeder._isAlive = true;
  await pass(2);
  expect(isMissing(state)).toBe(false);
});

it('calls no feeder missing that came home while its user was away', async () => {
  const feeder = { _isAlive: false };
  const { state, acknowledge } = await connecting(report(feeder));
  acknowledge(0);
  await pass(5);
  const inFront = jest.spyOn(appState, 'current').mockReturnValue('background');
  await pass(60);
  feeder._isAlive = true;
  inFront.mockReturnValue('active');
  await pass(0.1);
  expect([state.progress, isMissing(state)]).toEqual([99, false]);
  await pass(2);
  expect([state.progress, isMissing(state)]).toEqual([100, false]);
});

it('finds a feeder that came home while its user tried again', async () => {
  const feeder = { _isAlive: false };
  const { state, run, acknowledge } = await connecting(report(feeder));
  acknowledge(0);
  await pass(21);
  await run('upStep');
  feeder._isAlive = true;
  await run('nextStep', { eventData: 3 });
  await pass(10);
  expect([state.progress, isMissing(state)]).toEqual([100, false]);
});

it('gives up after 91 seconds; what the feeder says to that attempt does not count for the next', async () => {
  const { state, run, acknowledge } = await connecting();
  await pass(90);
  expect(state.linkStatus).toBe('linking');
  await pass(1);
  expect([state.progress, state.linkStatus]).toEqual([91, 'fail']);
  await run('upStep');
  await run('nextStep', { eventData: 3 });
  acknowledge(0);
  await pass(5);
  expect([state.progress, state.linkStatus]).toEqual([5, 'linking']);
});

it('keeps a success that comes while the user reads about the time-out', async () => {
  const { state, context, acknowledge } = await connecting();
  let answer = (_: boolean) => {};
  context.messageBox!.popUp = () => new Promise((resolve) => (answer = resolve));
  await pass(92);
  acknowledge(0);
  await pass(1);
  answer(true);
  await pass(5);
  expect([state.progress, state.linkStatus]).toEqual([100, 'success']);
});

it('calls no feeder connected that the server does not list', async () => {
  const { state, messages, acknowledge } = await connecting({
    'device_member.update': () => ({ status: 'error', message: '暂无权限' }),
  });
  acknowledge(0);
  await pass(20);
  expect(state.linkStatus).toBe('fail');
  expect(messages).toContain('暂无权限');
});

it.each([
  ['whose feeder it is', 'device.get_create', '设备已被其他用户绑定'],
  ['that it does not know where the server is', 'config.get', '服务器繁忙'],
])('says %s, and writes nothing to it', async (_, name, message) => {
  const { state, messages, acknowledge } = await connecting({ [name]: () => ({ status: 'error', message }) });
  expect(messages).toContain(message);
  expect(state.linkStatus).toBe('fail');
  expect(() => acknowledge(0)).toThrow();
});
