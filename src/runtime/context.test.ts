/*
 * Tests a page's context together with what is built on it: cloud functions, links, sign-in, page
 * actions, the handing over of device records, device events and the resend countdown. `openPage`
 * makes a real context with a given state, and its `goToHref` is replaced so that nothing
 * navigates. Before each test a signed-in installation is stored and a dialog listener begins to
 * collect texts in `messages`. Some values are shared by all contexts, so a test that sets one may
 * have to clear it again.
 */
import { pageKey } from '#/config/pages';
import { settings } from '#/config/settings';
import { type DeviceMember } from '#/records';
import { NETWORK_CHECK, setInstallation, setQstoreState } from '#/services/stored';
import { fakeNavigation } from '#/test/fakeNavigation';
import { fakeServer } from '#/test/fakeServer';

import { type AppObject } from './appObject';
import { PageContext } from './context';
import { currentDevice, handOver, loadDevice, publishDeviceMembers, takeOver } from './devices';
import { deviceEvents } from './deviceEvents';
import { dialogs } from './overlays/requests';
import { pageActions } from './pageActions';
import { completeDefinition } from './pageDefinition';
import { resendCountdown, resendState } from './resendCountdown';
import { type SocketTask } from './socket';
import { type ActionFunction } from './store';

function openPage<S extends object>(state: S, actions: Record<string, ActionFunction<S>> = {}) {
  const context = new PageContext<S>(completeDefinition());
  // The context is made by hand here, so it is given its page key and its store, which the tests
  // use through `context.store`.
  context._pageGroupSlug = pageKey('live');
  context._buildPivoraComponent({
    workflowStoreOptions: { actions: { onCreateState: () => state, ...actions } },
  });
  const opened = jest.spyOn(context, 'goToHref').mockImplementation(() => {});
  return { context, opened };
}

/**
 * The outer `success` says that the function was reached; `result` is what the function itself
 * answered, which may still be a refusal.
 */
const reply = (result: unknown) => ({ body: { status: 'success', result } });

/**
 * Texts of the dialogs in the order they were asked for, emptied before each test.
 */
let messages: (string | undefined)[];
let stopServing: () => void;
beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {});
  // The token is what makes the user count as signed in; the sign-in test below stores the same
  // installation without it.
  setInstallation({ installation_id: 'a', company_id: settings.companyId, siteuser_token: 't' });
  setQstoreState({ siteuser: { id: 7 } });
  messages = [];
  // The listener may also be called without a request, which is skipped.
  stopServing = dialogs.serve((request) => request && messages.push(request.content));
});
afterEach(() => {
  stopServing();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

describe('app.run', () => {
  // Made while the tests are being collected, before any `beforeEach` has run, and shared by both
  // tests.
  const { context } = openPage({});

  it('asks for a function of this app, and returns its result', async () => {
    // The refusal sits inside a successful envelope, so `run` resolves with it and leaves the
    // handling to the caller.
    const requests = fakeServer({
      '/qapi/ccode/run_ccode': () => reply({ status: 'error', message: '暂无权限' }),
    });
    await expect(context.app.run('config.get')).resolves.toEqual({ status: 'error', message: '暂无权限' });
    const ids = { pagetemplate_id: settings.pagetemplateId, dataset_id: settings.datasetId };
    expect(requests[0]!.kwargs).toEqual({ is_admin: false, ...ids, action: 'config.get', kwargs: {} });
    // The identifiers are sent twice, in the body and in the query, and the query also names the
    // app and the action.
    expect(requests[0]!.path).toBe(
      `/qapi/ccode/run_ccode?papp_slug=kestrino&action=config.get&pagetemplate_id=${ids.pagetemplate_id}&dataset_id=${ids.dataset_id}`,
    );
  });

  it('rejects when the function could not be called', async () => {
    // Now the envelope itself says `error`, so `run` logs the message and rejects.
    fakeServer({ '/qapi/ccode/run_ccode': () => ({ body: { status: 'error', message: 'unknown action' } }) });
    await expect(context.app.run('device.delete', { id: 1 })).rejects.toThrow();
    expect(console.error).toHaveBeenCalledWith('Ccode device.delete error: unknown action');
    // A server without any path stands for a request that fails before there is an envelope to
    // read.
    fakeServer({});
    await expect(context.app.run('config.get')).rejects.toThrow();
  });
});

/** Nobody runs this: the compiler has to refuse each call. */
export const wrongCalls = ({ run }: AppObject, uuid: string) => {
  const range = { limit: 1, offset: 0 };
  // TypeScript looks for surplus properties only in object literals written in place. A misspelt
  // key in a variable gets past that check, so the argument types of `run` have to catch it.
  const formData = { name: '', nmae: '' };
  return [
    // @ts-expect-error -- nothing
    run('device.user_get'),
    // @ts-expect-error -- of the wrong kind
    run('device.user_get', { uuid: 1 }),
    // @ts-expect-error -- one too many
    run('device.user_get', { uuid, id: 1 }),
    // @ts-expect-error -- misspelt, beside a spread
    run('video.list', { ...range, filtres: {} }),
    // @ts-expect-error -- misspelt, in a filter
    run('video.list', { ...range, filters: { data__tpye: 'cycle' } }),
    // @ts-expect-error -- misspelt, in a variable
    run('device.update', { id: 1, formData }),
  ];
};

// Zero is kept and undefined dropped; a query that is empty or absent leaves no "?" behind.
it.each([
  ['live', { uuid: 'a b', mode: 0, none: undefined }, 'app_kestrino-live?uuid=a%20b&mode=0'],
  ['index', undefined, 'app_kestrino-index'],
  ['index', {}, 'app_kestrino-index'],
])('links to %s with %j', (slug, query, link) => {
  expect(openPage({}).context.app.buildPappUrl(slug, query)).toBe(link);
});

it('sends to sign in whoever is not', async () => {
  const { context, opened } = openPage({});
  await expect(context.app.wxLogin()).resolves.toBe(true);
  expect(opened).not.toHaveBeenCalled();
  // The same installation without its token: `wxLogin` now answers false and opens the sign-in
  // page.
  setInstallation({ installation_id: 'a', company_id: 1 });
  await expect(context.app.wxLogin()).resolves.toBe(false);
  expect(opened).toHaveBeenCalledWith('feature-login');
});

it('closes no other page than its own', async () => {
  const { context } = openPage({});
  const navigation = fakeNavigation();
  context._setNavigation(navigation);
  context.navigateBack();
  // After the blur another page is in front, and going back would close that one. The second call
  // must do nothing, which leaves one `goBack` in all.
  await navigation.blur();
  context.navigateBack();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('lets a page replace a function for itself alone', () => {
  const [{ context: one }, { context: other }] = [openPage({}), openPage({})];
  // Replaced on one context only, so the functions must not live on an object that contexts share.
  one.alert = () => {};
  expect(one.alert).not.toBe(other.alert);
  one.setPageLocals('a', 1);
  one.setGlobalLocals('b', 2);
  // Page locals belong to one context, global locals to all: the other page misses `a` but reads
  // `b`.
  expect([other.getPageLocals('a'), other.getGlobalLocals('b')]).toEqual([undefined, 2]);
});

describe('page actions', () => {
  it('ignore a second start while the first one runs, and start again after a failure', async () => {
    const { singleFlight } = pageActions(openPage({}).context);
    // Fails on its first run and gives 1 on later ones.
    const work = jest.fn().mockRejectedValueOnce(new Error('broken')).mockResolvedValue(1);
    const save = singleFlight(work);
    const first = save();
    // Started while the first run is pending, this resolves to undefined without calling `work`.
    // Three starts therefore make two calls.
    await expect(save()).resolves.toBeUndefined();
    await expect(first).rejects.toThrow('broken');
    await expect(save()).resolves.toBe(1);
    expect(work).toHaveBeenCalledTimes(2);
  });

  it('tell why the server refused, also when it could not be reached', async () => {
    fakeServer({});
    const { request, reportRefusal } = pageActions(openPage({}).context);
    expect(reportRefusal({ status: 'error', message: '暂无权限' })).toBe(true);
    // `request` does not reject when the server is out of reach but gives a refusal of its own, so
    // callers need only one check.
    expect(reportRefusal(await request('device.update', { id: 1, formData: { name: '' } }))).toBe(true);
    expect(reportRefusal({ status: 'success' })).toBe(false);
    expect(messages).toEqual(['暂无权限', '网络异常，请检查您的网络']);
  });

  it('ask for the network as the home page knows it', async () => {
    const { context } = openPage({});
    const toastPopUp = jest.fn();
    context.messageBox = { toastPopUp, popUp: async () => true };
    const { checkNetStatus } = pageActions(context);
    // As long as no check is registered, the network is taken to be there.
    await expect(checkNetStatus()).resolves.toBe(true);
    context.setGlobalLocals(NETWORK_CHECK, async () => false);
    await expect(checkNetStatus()).resolves.toBe(false);
    expect(toastPopUp).toHaveBeenCalledWith('网络异常，请检查您的网络', undefined);
    // Global locals outlive this page, so a check left behind would tell later tests that there is
    // no network.
    context.setGlobalLocals(NETWORK_CHECK, undefined);
  });
});

describe("a page's device", () => {
  // Marked values in the member's data, which the hand-over test later looks for in
  // `localStorage`.
  const keys = { token: 'secret', wifi_pwd: 'secret' };
  const device_member = { id: 2, uuid: 'm1', created: '', data: { device_uuid: 'd1', ...keys } };
  const data = { device_id: 'KSO01', push_url_1080: '/live?key=secret' };
  const device = { id: 1, uuid: 'd1', created: '', data, current_device_member: device_member };
  const records = { device, device_member } as never;

  it('comes from the server, or the user reads why not', async () => {
    const { context } = openPage({});
    // Without a `uuid` in the query there is nothing to ask for: the user reads a general message,
    // the first of the two expected below.
    await expect(loadDevice(context)).resolves.toBeNull();
    context.query = { uuid: 'd1' };
    fakeServer({ '/qapi/ccode/run_ccode': () => reply({ status: 'error', message: '设备不存在' }) });
    await expect(loadDevice(context)).resolves.toBeNull();
    expect(messages).toEqual(['当前设备数据加载错误', '设备不存在']);
    fakeServer({
      '/qapi/ccode/run_ccode': () => reply({ status: 'success', object: device, device_member }),
    });
    await expect(loadDevice(context)).resolves.toMatchObject(records);
  });

  it('is known from the home list', () => {
    // The home list nests the device inside its member, under `device_uuid__toone`;
    // `currentDevice` has to return the two side by side.
    const member = { ...device_member, data: { ...device_member.data, device_uuid__toone: device } };
    publishDeviceMembers([member as unknown as DeviceMember]);
    expect(currentDevice('d1')).toEqual({ device, device_member: member });
    expect(currentDevice('d2')).toBeNull();
    // Publishing null forgets the list, so a device that was known a moment ago is no longer
    // found.
    publishDeviceMembers(null);
    expect(currentDevice('d1')).toBeNull();
  });

  it('is passed on as the same records, and only to a page of the same device', async () => {
    await handOver('timer_index', records);
    const taken = await takeOver('timer_index', 'd1');
    // The very same object, not an equal copy, has to arrive on the next page.
    expect(taken!.device_member).toBe(device_member);
    // The device has to match the one handed over, and the name of the receiving page as well, as
    // the next call shows.
    await expect(takeOver('timer_index', 'd2')).resolves.toBeNull();
    await expect(takeOver('device_setting', 'd1')).resolves.toBeNull();
    // The records carry a token and a Wi-Fi password, so handing them over must leave no trace of
    // these in storage.
    expect(JSON.stringify(localStorage)).not.toContain('secret');
  });
});

it('hears of devices from its show to its hide', async () => {
  const { context } = openPage({});
  // Set when the listener subscribes; from then on the test plays the server by calling it.
  let push!: (message: { data: unknown }) => void;
  const onMessage = jest.fn((callback) => (push = callback));
  const task = { onMessage, onOpen: jest.fn(), close: jest.fn() };
  const connect = jest.spyOn(context.app, 'connectSocket').mockReturnValue(task as unknown as SocketTask);
  const heard = jest.fn();
  const open = deviceEvents(context, heard);
  open();
  expect(connect).toHaveBeenCalledTimes(1);
  // Null, a number and an object without `result` must be passed over without an error; only the
  // last message is heard, and without its wrapping.
  [null, 5, {}, { result: { type: 'deviceOffLine', device_id: 'KSO01' } }].forEach((data) => push({ data }));
  expect(heard.mock.calls).toEqual([[{ type: 'deviceOffLine', device_id: 'KSO01' }]]);

  // What happened before the line was open is nowhere told.
  task.onOpen.mock.calls[0][0]();
  // Opening the line counts as an update of the members, so that the page catches up on what it
  // missed.
  expect(heard).toHaveBeenLastCalledWith({ type: 'deviceMemberUpdate' });

  // Pages above may have taken its place among the few listeners, so each show subscribes anew.
  open();
  // The second show closes the first connection before it counts as replaced: two connections
  // made, one closed. The hide below closes the other.
  expect([connect, task.close].map((mock) => mock.mock.calls.length)).toEqual([2, 1]);
  await context.store.dispatch('onHide');
  expect(task.close).toHaveBeenCalledTimes(2);
});

it('counts down until another code can be sent, but not while it is hidden', async () => {
  jest.useFakeTimers();
  const { context } = openPage({ ...resendState });
  const start = resendCountdown(context);
  start();
  expect(context.store.state).toEqual({ timeout: 60, sending: true });
  // One second takes the countdown from 60 to 59.
  jest.advanceTimersByTime(1000);
  expect(context.store.state.timeout).toBe(59);

  await context.store.dispatch('onHide');
  // Five minutes pass while the page is hidden, far more than the countdown has left, and must not
  // be subtracted.
  jest.advanceTimersByTime(300_000);
  await context.store.dispatch('onShow');
  // Counting goes on from 59, so 58 seconds leave 1, and the next second restores the initial
  // state.
  jest.advanceTimersByTime(58_000);
  expect(context.store.state).toEqual({ timeout: 1, sending: true });
  jest.advanceTimersByTime(1000);
  expect(context.store.state).toEqual(resendState);
  // A timer that kept running after the end would change the state within this minute or still be
  // counted below.
  jest.advanceTimersByTime(60_000);
  expect(context.store.state).toEqual(resendState);
  expect(jest.getTimerCount()).toBe(0);
});
