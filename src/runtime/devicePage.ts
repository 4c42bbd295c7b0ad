import { getDataByPath } from '#/kit/paths';
import { type Device, type DeviceMember, isUnanswered } from '#/records';

import { type PageContext } from './context';
import {
  askDevice,
  currentDevice,
  type DeviceRecords,
  deviceUuidOf,
  handOver,
  type Handover,
  lastHandedOver,
  takeOver,
} from './devices';
import { pageActions } from './pageActions';
import { type SharedPage, type Written } from './store';
import { askAgain } from './timers';

/** Part of the state of a page about one device: null before it is known, undefined when it could not be loaded. */
export interface DeviceState {
  device: Device | null | undefined;
  /** The user's own membership of it. */
  device_member: DeviceMember | null | undefined;
}
export const noDevice = (): DeviceState => ({ device: null, device_member: null });

/** The records that a page shows, for what can only be reached through them. */
export function shownDevice({ device, device_member }: DeviceState): DeviceRecords {
  if (!device || !device_member) throw new Error('The page shows no device yet');
  return { device, device_member };
}

interface DevicePageOptions {
  /** A page that may be opened without a device takes the one that was handed over last. */
  orLast?: Handover;
  /** Whether a page that shows more than the device has that. */
  isReady?: () => boolean;
  /** Writes the device to the state, for a page that makes something of it first. */
  show?: (records: DeviceRecords) => void;
}

/** The device of a page: at first as the pages before knew it, then from the server. Late replies are dropped. */
export function devicePage<S extends DeviceState>(context: PageContext<S>, options: DevicePageOptions = {}) {
  const { checkNetStatus, reportRefusal } = pageActions(context);
  const page: SharedPage<DeviceState> = context;
  const {
    orLast,
    isReady = () => Boolean(page.store.state.device),
    show = ({ device, device_member }) => page.store.patch({ device, device_member }),
  } = options;
  let latestLoad = 0;
  let latestChange = 0;
  let latestRefresh = 0;
  let refreshing: Promise<DeviceRecords | null>;
  /** The loads and changes so far. */
  let work: Promise<unknown> = Promise.resolve();
  /** What the server holds where changes are under way, by path. */
  const confirmed = new Map<string, unknown>();

  async function onLoad(): Promise<void> {
    const { uuid } = context.query;
    const known = currentDevice(uuid) ?? (await takeOver('device_setting', uuid));
    if (known && !page.store.state.device) show(known);
  }

  /** Offers to try again, unless the page shows what it had before. */
  function fail(): void {
    if (!isReady()) page.store.patch({ device: undefined, device_member: undefined });
  }

  /**
   * Null when there is none to show: the user has then been told why, and what the page shows stays. Null also when the
   * user has left the page, or the reply comes too late.
   */
  async function load(): Promise<DeviceRecords | null> {
    const turn = ++latestLoad;
    const uuid = deviceUuidOf(context) || (orLast && (await lastHandedOver(orLast)));
    const reply = (await checkNetStatus()) ? await askDevice(context, uuid) : null;
    if (turn !== latestLoad || !context.isAlive) return null;
    if (!reply || reportRefusal(reply)) {
      fail();
      return null;
    }
    show(reply);
    await handOver('device_setting', reply);
    return reply;
  }

  /** A load or change: what `refresh` is told meanwhile may be older than it, and is asked for again afterwards. */
  function beforeRefresh<T>(step: Promise<T>): Promise<T> {
    work = Promise.allSettled([work, step]);
    return step;
  }

  /**
   * Shows what holds by now, as soon as there is a network. Keeps what it had, without a word, when that is refused. Resolves
   * to what shows then; where another refresh has followed, to what that brings.
   */
  function refresh(): Promise<DeviceRecords | null> {
    return (refreshing = askAnew(++latestRefresh));
  }

  async function askAnew(turn: number): Promise<DeviceRecords | null> {
    const workBefore = work;
    await workBefore;
    const { device } = page.store.state;
    if (!device || !context.isAlive) return null;
    if (turn !== latestRefresh) return refreshing;
    const reply = await askDevice(context, device.uuid);
    if (!context.isAlive) return null;
    if (turn !== latestRefresh) return refreshing;
    if (work !== workBefore) return refresh();
    if (isUnanswered(reply))
      return askAgain(context, () => (turn === latestRefresh ? refresh() : refreshing));
    if (reply.status === 'error') return null;
    show(reply);
    return reply;
  }

  /**
   * Shows a change at once, and what holds when `send` resolves to false, unless another change has followed. What is still
   * being loaded is older than the change, and dropped.
   */
  async function change<const Path extends `state.device${string}`>(
    path: Path,
    value: Written<DeviceState, Path>,
    send: () => Promise<boolean>,
  ): Promise<boolean> {
    latestLoad += 1;
    const turn = ++latestChange;
    const write = (now: unknown) => context.store.commit('setState', { [path]: now });
    if (!confirmed.has(path)) confirmed.set(path, getDataByPath({ state: context.store.state }, path));
    write(value);
    const isDone = await beforeRefresh(send());
    if (isDone && confirmed.has(path)) confirmed.set(path, value);
    if (!isDone && turn === latestChange) {
      write(confirmed.get(path));
      // What nobody answered may have worked all the same.
      void refresh();
    }
    if (turn === latestChange) confirmed.clear();
    return isDone;
  }

  return { onLoad, load: () => beforeRefresh(load()), refresh, fail, change, beforeRefresh };
}
