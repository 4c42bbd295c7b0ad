import { navigationBar } from '#/platform/navigationBar';
import { network } from '#/platform/network';
import { orientation } from '#/platform/orientation';
import {
  type DeviceEvent,
  type DeviceMember,
  type Refusal,
  type Reply,
  type Returns,
  type Takes,
} from '#/records';
import { ACCOUNT_CHANGED, TABS_OUTDATED } from '#/runtime/accountChange';
import { type PageContext } from '#/runtime/context';
import { deviceEvents, reportedChanges } from '#/runtime/deviceEvents';
import { publishDeviceMembers } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { onNewDay } from '#/runtime/timers';
import { NETWORK_CHECK } from '#/services/stored';

import { type Action, nobody, type State } from './state';

type HomeList = Returns<'device_member.main_list'>;
/** Who is signed in, with devices and profile; without a profile, when only that could not be loaded. */
type Answers = [
  siteuser_id: number | null | Refusal,
  list?: Reply<HomeList>,
  profile?: Reply<Returns<'member.get_create_member'>>,
];

/** Asks for the devices that are set up: their memberships know a Wi-Fi network. */
const homeList: Takes<'device_member.main_list'> = {
  page: '1',
  limit: 100,
  offset: 0,
  exclude: { data__wifi_ssid: '', data__wifi_pwd: '' },
  filters: { data__wifi_ssid__isnull: false, data__wifi_pwd__isnull: false },
  order_by: [],
  get_alive: true,
  select_related: { toone: { device_uuid__device: {} } },
};

/** What these tell is worked out by the server, so the whole list is asked for again. */
const LIST_EVENTS = ['deviceMemberUpdate', 'deviceEatUpdate'];

/**
 * The memberships with the very devices that the cards show: other pages then know what events have changed. A card has all
 * that the membership's own record of the device tells beyond it.
 */
function sharingRecords({ deviceMemberItems, deviceItems }: HomeList): DeviceMember[] {
  const cards = new Map(deviceItems.map((item) => [item.uuid, item]));
  for (const { data } of deviceMemberItems) {
    const card = cards.get(data.device_uuid);
    if (!card) continue;
    card.data = { ...data.device_uuid__toone?.data, ...card.data };
    data.device_uuid__toone = card;
  }
  return deviceMemberItems;
}

const isRefusal = (reply: Answers[number]) => typeof reply === 'object' && reply?.status === 'error';

/** The devices on the page, and what all pages count on home for: the launch, the look at the network, the list. */
export function deviceActions(context: PageContext<State>) {
  const { hasNetwork, loadConfig, reportRefusal } = pageActions(context);
  const listenToDevices = deviceEvents(context, followDevice);
  let launching: Promise<unknown> | undefined;
  let latestLoad = 0;
  let runningLoads = 0;
  /** Replies to loads started earlier are dropped. */
  let oldestAccepted = 0;

  const isNetworkUp = () => network.isConnected().catch(() => false);

  /** What was asked ahead, for the first load to take. */
  let asking: Promise<Answers> | undefined;
  let early: Answers | undefined;
  /** The first load: starts in `onLoad` when signed in, else in `onShow`. */
  let firstLoad: Promise<void> | undefined;

  /** Asks before there is a screen, so that its first render already shows the devices. */
  async function prepare() {
    if (!context.getLoginSiteuserId()) return;
    asking = ask();
    early = await asking.catch(() => undefined);
  }

  function start(action: Action) {
    // A refusal needs the screen, to be told there.
    if (early && !early.some(isRefusal)) {
      asking = undefined;
      show(action, early);
      firstLoad = Promise.resolve();
    } else if (context.getLoginSiteuserId()) {
      firstLoad = loadDeviceList(action);
    }
    void navigationBar.setHidden(false);
    context.setGlobalLocals(NETWORK_CHECK, isNetworkUp);
    onNewDay(context, () => loadDeviceList(context.store));
  }

  async function refresh(action: Action) {
    const { patch, dispatch } = action;
    if (!(await hasNetwork())) return patch({ netConnectFlag: false });
    beginAfresh(action);
    await (firstLoad ?? loadDeviceList(action));
    firstLoad = undefined;
    // The devices are rendered before anything else is done.
    await new Promise((resolve) => setTimeout(resolve));
    void launch(action);
    void dispatch('screenSetDirection');
    await Promise.all(
      ['getUnreadMessage', 'prepare_devices', 'getSystemConfig'].map((name) => dispatch(name)),
    );
  }

  /** Launches the app as soon as there is a network for it, and listens to the devices from then on. */
  async function launch(action: Action) {
    const isFirst = !launching;
    try {
      await (launching ??= context.launchApp());
    } catch {
      launching = undefined;
      return;
    }
    // Not before: the launch may have registered the phone anew, and events go to it as it is registered.
    listenToDevices();
    // The server was out of reach until now.
    if (isFirst && !action.state.netConnectFlag) await refresh(action);
  }

  async function lockPortrait() {
    await orientation.lock('default');
    await orientation.lock('portrait');
  }

  /** What the page shows may be about another user than the one who has signed in, or about nobody. */
  function beginAfresh({ state, patch }: Action) {
    const isOutdated = state.ready && state.siteuser_id !== (context.getLoginSiteuserId() ?? null);
    if (!isOutdated && !context.getGlobalLocals(ACCOUNT_CHANGED)) return;
    oldestAccepted = latestLoad + 1;
    firstLoad = undefined;
    patch({ ...nobody(), ready: false });
    publishDeviceMembers(null);
    context.setGlobalLocals(TABS_OUTDATED, true);
    context.setGlobalLocals(ACCOUNT_CHANGED, null);
  }

  async function ask(): Promise<Answers> {
    const { run } = context.app;
    if (!context.getLoginSiteuserId()) return [await run('member.get_siteuser_id')];
    return Promise.all([
      run('member.get_siteuser_id'),
      run('device_member.main_list', homeList),
      run('member.get_create_member').catch(() => undefined),
    ]);
  }

  /** All that is new shows in one render, so that nothing flickers. */
  function show({ state, patch }: Pick<Action, 'state' | 'patch'>, [siteuser_id, list, profile]: Answers) {
    if (typeof siteuser_id === 'object' && reportRefusal(siteuser_id))
      return patch({ isRefused: true, netConnectFlag: true });
    const news: Partial<State> = siteuser_id ? { siteuser_id, isRefused: false } : nobody();
    if (siteuser_id && list) {
      if (reportRefusal(list)) news.isRefused = true;
      else {
        news.deviceItems = list.deviceItems;
        publishDeviceMembers(sharingRecords(list));
      }
    }
    if (siteuser_id && profile && !reportRefusal(profile)) news.member = profile.object;
    // What was there before a refusal stays.
    patch({ ...news, ready: state.ready || !news.isRefused, netConnectFlag: true });
  }

  async function loadDeviceList(action: Pick<Action, 'state' | 'patch'>) {
    const load = ++latestLoad;
    const answering = asking ?? ask();
    asking = undefined;
    runningLoads += 1;
    try {
      const answers = await answering;
      if (load < oldestAccepted) return;
      oldestAccepted = load;
      show(action, answers);
    } catch {
      // The server is out of reach. What the page shows already may stay.
      if (!action.state.ready) action.patch({ netConnectFlag: false });
    } finally {
      runningLoads -= 1;
    }
  }

  function followDevice(event: DeviceEvent) {
    const { state, patch } = context.store;
    if (LIST_EVENTS.includes(event.type)) return loadDeviceList(context.store);
    const changes = reportedChanges(event);
    const position = state.deviceItems.findIndex(({ data }) => data.device_id === event.device_id);
    if (changes && position >= 0) {
      Object.assign(state.deviceItems[position]!.data, changes);
      patch({ deviceItems: state.deviceItems });
    }
    // A list that is on its way may have been written before this happened.
    if (changes && runningLoads) return loadDeviceList(context.store);
  }

  /** The red dot at the messages. */
  async function getUnreadMessage({ patch }: Action) {
    if (!context.getLoginSiteuserId()) return;
    const reply = await context.app.run('member.get_user_message', {
      aggs: {},
      limit: 0,
      offset: 0,
      filters: { data__type: null },
      order_by: [],
    });
    if (!reportRefusal(reply)) patch({ messageInfo: reply });
  }

  /** The server gives the user a demo device, or takes it away. */
  async function prepareDevices() {
    if (context.getLoginSiteuserId()) await context.app.run('device_conn.prepare_devices');
  }

  async function getSystemConfig({ patch }: Action) {
    const systemConfig = await loadConfig();
    if (systemConfig) patch({ systemConfig });
  }

  return {
    prepare,
    start,
    refresh,
    lockPortrait,
    loadDeviceList,
    getUnreadMessage,
    prepareDevices,
    getSystemConfig,
  };
}
