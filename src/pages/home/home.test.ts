import { settings } from '#/config/settings';
import { type DeviceEvent, type DeviceItem } from '#/records';
import { ACCOUNT_CHANGED, GUIDE_SHOWN, TABS_OUTDATED } from '#/runtime/accountChange';
import { setStorage } from '#/runtime/api/storage';
import { currentDevice, publishDeviceMembers } from '#/runtime/devices';
import { type SocketTask } from '#/runtime/socket';
import { setLaunchAppCallback } from '#/services/launchRoutine';
import { GLOBAL_LOCALS, setInstallation } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';
import { type State } from './state';

const device = (id: number, data: object = {}, _auth = '1') =>
  ({
    id,
    uuid: `d${id}`,
    _auth,
    current_device_member: { id: id + 100 },
    data: { device_id: `KSO0${id}`, name: `喂食器${id}`, _isAlive: true, ...data },
  }) as unknown as DeviceItem;

const listOf = (...deviceItems: DeviceItem[]) => ({
  deviceItems,
  deviceMemberItems: deviceItems.map((item) => ({
    id: item.id + 100,
    data: { device_uuid: item.uuid, device_uuid__toone: device(item.id) },
  })),
});

/** What the server says to the page's calls. */
const answers: Record<string, unknown> = {};
let calls: { action: string; kwargs: Record<string, unknown> }[];

function openHome() {
  const page = fakePage(workflowStoreOptionsFactory);
  let push!: (message: { data: { result: DeviceEvent } }) => void;
  const task = { onMessage: (callback: typeof push) => (push = callback), onOpen() {}, close() {} };
  jest.spyOn(page.context.app, 'connectSocket').mockReturnValue(task as unknown as SocketTask);
  return {
    ...page,
    show: () => page.run('onShow'),
    hear: (result: DeviceEvent) => push({ data: { result } }),
    tap: (action: string, item: DeviceItem) =>
      page.context.store.dispatch(action, { context: { eventData: 'live', eventData2: item } }),
  };
}

beforeEach(() => {
  signInUser();
  setLaunchAppCallback(async () => true);
  Object.assign(answers, {
    'member.get_siteuser_id': 7,
    'device_member.main_list': listOf(device(1), device(2, {}, '2')),
    'member.get_create_member': { object: { data: { nickname: '小满' } } },
    'member.get_user_message': { count_aggs: {} },
    'config.get': { object: { data: {} } },
  });
  calls = [];
  fakeServer({
    '/qapi/ccode/run_ccode': async ({ kwargs }) => {
      const call = kwargs as (typeof calls)[0];
      calls.push(call);
      const answer = call.action in answers ? answers[call.action] : { status: 'success' };
      const result: unknown = typeof answer === 'function' ? await answer() : answer;
      return { body: { status: 'success', result } };
    },
  });
});
afterEach(() => {
  publishDeviceMembers(null);
  jest.restoreAllMocks();
});

describe('whoever is not signed in', () => {
  beforeEach(() => {
    setInstallation({ installation_id: 'a', company_id: settings.companyId });
    answers['member.get_siteuser_id'] = null;
  });

  it('sees the guide until a sign-in', async () => {
    const { state, show, opened } = openHome();
    await show();
    expect(state.showGuide).toBe(true);
    expect(opened).toEqual([]);
    setInstallation({ installation_id: 'a', company_id: settings.companyId, siteuser_token: 't' });
    await show();
    expect(state.showGuide).toBe(false);
  });

  it('goes to sign in when the guide is known, but not from under another page', async () => {
    await setStorage(GUIDE_SHOWN, true);
    const { state, show, opened, navigation } = openHome();
    await navigation.blur();
    await show();
    expect(opened).toEqual([]);
    await navigation.focus();
    await show();
    expect(opened).toEqual(['feature-login']);
    expect(state).toMatchObject({ showGuide: false, ready: true, siteuser_id: null });
  });
});

it('launches at the first show with a network, again after a failure, and listens from then on', async () => {
  const launch = jest.fn().mockRejectedValueOnce(new Error('no server')).mockResolvedValue(true);
  setLaunchAppCallback(launch);
  const { context, run, state, show } = openHome();
  const isConnected = jest.spyOn(context.getNativePackage('NetInfo'), 'isConnected').mockResolvedValue(false);
  await run('onLoad');
  await show();
  expect(state.netConnectFlag).toBe(false);
  expect(launch).not.toHaveBeenCalled();

  isConnected.mockResolvedValue(true);
  await show();
  expect(context.app.connectSocket).not.toHaveBeenCalled();
  await show();
  expect(state.netConnectFlag).toBe(true);
  expect(context.app.connectSocket).toHaveBeenCalledTimes(1);
  await show();
  expect(launch).toHaveBeenCalledTimes(2);
});

describe('what home has asked before there was a screen', () => {
  const lists = () => calls.filter(({ action }) => action === 'device_member.main_list').length;

  it('is in its first render, and not asked again', async () => {
    const { state, run, show } = openHome();
    await run('prepare');
    expect(state.ready).toBe(false);
    void run('onLoad');
    expect(state).toMatchObject({ ready: true, siteuser_id: 7, deviceItems: [{ id: 1 }, { id: 2 }] });
    await show();
    expect(lists()).toBe(1);
    await show();
    expect(lists()).toBe(2);
  });

  it('tells a refusal only once it can be seen', async () => {
    answers['device_member.main_list'] = { status: 'error', message: '请稍后再试' };
    const { state, run, show, messages } = openHome();
    await run('prepare');
    expect(messages).toEqual([]);
    await run('onLoad');
    await show();
    expect(messages).toEqual(['请稍后再试']);
    expect(lists()).toBe(1);
    // Nobody knows yet whether there are devices.
    expect(state).toMatchObject({ ready: false, isRefused: true });
    answers['device_member.main_list'] = listOf(device(1));
    await show();
    expect(state).toMatchObject({ ready: true, isRefused: false });
    answers['member.get_siteuser_id'] = { status: 'error', message: '系统繁忙' };
    await show();
    expect(messages.at(-1)).toBe('系统繁忙');
    expect(state).toMatchObject({ ready: true, siteuser_id: 7, deviceItems: [{ id: 1 }] });
  });

  it('counts no longer when the server knows another user than the phone', async () => {
    answers['member.get_siteuser_id'] = null;
    const { state, run, show } = openHome();
    await run('prepare');
    await run('onLoad');
    answers['member.get_siteuser_id'] = 7;
    await show();
    expect(state).toMatchObject({ ready: true, siteuser_id: 7, deviceItems: [{ id: 1 }, { id: 2 }] });
  });
});

it('drops what belongs to the user before, and tells the other tabs', async () => {
  const { state, show } = openHome();
  await show();
  expect(currentDevice('d1')).not.toBeNull();

  GLOBAL_LOCALS[ACCOUNT_CHANGED] = true;
  let seen: Partial<State> = {};
  answers['device_member.main_list'] = () => {
    seen = { ...state };
    expect(currentDevice('d1')).toBeNull();
    return listOf(device(3));
  };
  await show();
  expect(seen).toMatchObject({ deviceItems: [], member: null, ready: false });
  expect(state.deviceItems.map(({ id }) => id)).toEqual([3]);
  expect(currentDevice('d1')).toBeNull();
  expect([GLOBAL_LOCALS[ACCOUNT_CHANGED], GLOBAL_LOCALS[TABS_OUTDATED]]).toEqual([null, true]);
});

it('does not ask a user who has just signed in to sign in', async () => {
  answers['member.get_siteuser_id'] = null;
  const { state, show } = openHome();
  await show();
  expect(state).toMatchObject({ ready: true, siteuser_id: null });
  let isReady = true;
  answers['member.get_siteuser_id'] = () => {
    isReady = state.ready;
    return 7;
  };
  await show();
  expect(isReady).toBe(false);
  expect(state).toMatchObject({ ready: true, siteuser_id: 7 });
});

it('keeps the newer list when an older answer comes late', async () => {
  const { state, run } = openHome();
  let answerLate!: (list: object) => void;
  answers['device_member.main_list'] = () => new Promise((resolve) => (answerLate = resolve));
  const early = run('func8');
  while (!answerLate) await new Promise((resolve) => setTimeout(resolve));
  answers['device_member.main_list'] = listOf(device(2));
  await run('func8');
  answerLate(listOf(device(1)));
  await early;
  expect(state.deviceItems.map(({ id }) => id)).toEqual([2]);
  expect(currentDevice('d1')).toBeNull();
});

it('follows the feeders by their events', async () => {
  const { state, show, hear } = openHome();
  await show();
  const [first, second] = state.deviceItems;
  const status = { motorStatus: 1, plateFoodWeight: 0, remainFoodStatus: 3, foodSensor: 1, plateStatus: 1 };

  hear({ type: 'deviceOffLine', device_id: 'KSO01' });
  hear({ type: 'deviceOffLine', device_id: 'KSO09' });
  expect(first!.data).toMatchObject({
    _isAlive: false,
    _lastAlive: expect.stringMatching(/^\d{4}-\d\d-\d\dT[\d:.]{12}$/),
  });
  expect(currentDevice('d1')!.device.data._isAlive).toBe(false);
  hear({ type: 'deviceStatusUpdate', device_id: 'KSO01', data: { ...status, privacyMode: 1 } });
  expect(first!.data).toMatchObject({ _isAlive: true, remain_food_status: '3', privacy_state: 'on' });
  expect(second!.data).toEqual(device(2).data);
});

it('does not let a list undo what was told while it was on its way', async () => {
  const { state, show, run, hear } = openHome();
  await show();
  let answerLate!: (list: object) => void;
  answers['device_member.main_list'] = () => new Promise((resolve) => (answerLate = resolve));
  const late = run('func8');
  while (!answerLate) await new Promise((resolve) => setTimeout(resolve));
  answers['device_member.main_list'] = listOf(device(1, { _isAlive: false }));
  hear({ type: 'deviceOffLine', device_id: 'KSO01' });
  answerLate(listOf(device(1, { _isAlive: true })));
  await late;
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(state.deviceItems[0]!.data._isAlive).toBe(false);
});

describe('editing', () => {
  const removals = () => calls.filter(({ action }) => action.endsWith('.delete'));

  it('deletes own devices and leaves shared ones, and calls nothing a success that was refused', async () => {
    const { show, tap, run, messages, state } = openHome();
    await show();
    const [own, shared] = state.deviceItems as [DeviceItem, DeviceItem];
    answers['device.delete'] = { status: 'error', message: '暂无权限' };
    await tap('func18', own);
    await tap('func9', shared);
    await run('func21');
    expect(removals().map(({ action, kwargs }) => [action, kwargs.id])).toEqual([
      ['device.delete', 1],
      ['device_member.delete', 102],
    ]);
    expect(messages).toEqual(['暂无权限']);

    delete answers['device.delete'];
    await tap('func18', own);
    await run('func21');
    expect(messages.at(-1)).toBe('操作成功');
    expect(state.displayMode).toBe('preview');
  });

  it('chooses no device that has gone meanwhile', async () => {
    const { show, tap, run, state } = openHome();
    await show();
    await tap('func18', state.deviceItems[0]!);
    await tap('func7', state.deviceItems[1]!);
    answers['device_member.main_list'] = listOf(device(2, {}, '2'));
    await run('func8');
    await run('func21');
    expect(removals().map(({ action }) => action)).toEqual(['device_member.delete']);
  });

  it.each([
    ['  ', {}, 'Drowsel喂食器'],
    ['', { default_device_name: '喂食器' }, '喂食器'],
    [' 阳台 ', {}, ' 阳台 '],
  ])('stores the name "%s" with the settings %j as "%s"', async (typed, data, name) => {
    answers['config.get'] = { object: { data } };
    const { show, tap, run, state } = openHome();
    await show();
    await tap('func18', state.deviceItems[0]!);
    await run('func20');
    expect(state.formData.name).toBe('喂食器1');
    await run('func24', { data: { detail: { value: typed } } });
    answers['device.update'] = { status: 'error' };
    await run('func23');
    expect(state).toMatchObject({ namePop: true, formData: { name: typed } });
    delete answers['device.update'];
    await run('func23');
    expect(state.namePop).toBe(false);
    const { kwargs } = calls.find(({ action }) => action === 'device.update')!;
    expect(kwargs).toMatchObject({ id: 1, formData: { name } });
  });
});

it('saves no video that the user gives no permission for', async () => {
  const { context, run, messages } = openHome();
  jest.spyOn(context, 'requestAndroidPermission').mockResolvedValue({ status: 'denied' });
  await run('func12', { data: { info: {} } });
  await run('func12', { data: { info: { customMessage: 'https://example.com/a.mp4' } } });
  expect(messages).toEqual(['请授予文件写入权限']);
});
