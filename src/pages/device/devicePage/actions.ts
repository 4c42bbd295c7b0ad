import { type Device, type DeviceMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import {
  currentDevice,
  type DeviceRecords,
  deviceUuidOf,
  handOver,
  lastHandedOver,
  loadDevice,
  takeOver,
} from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

/** Part of the state of pages about one device. */
export interface DeviceState {
  /** Null before it is known; undefined when it could not be loaded. */
  device: Device | null | undefined;
  /** The user's own membership of it. */
  device_member: DeviceMember | null;
}
export const noDevice = (): DeviceState => ({ device: null, device_member: null });

/**
 * The device of a settings page: at first as the page before knew it, then from the server. Pages that nothing leads to
 * may be opened without a device; with `orLast` they take the one whose settings were open last. A page that shows more
 * than the device tells with `isReady` whether it has that.
 */
export function devicePage<S extends DeviceState>(
  context: PageContext<S>,
  { orLast = false, isReady = () => Boolean(context.store.state.device) } = {},
) {
  const { checkNetStatus } = pageActions(context);
  const page: SharedPage<DeviceState> = context;
  let latestLoad = 0;

  const show = ({ device, device_member }: DeviceRecords) => page.store.patch({ device, device_member });

  async function onLoad(): Promise<void> {
    const { uuid } = context.query;
    const known = currentDevice(uuid) ?? (await takeOver('device_setting', uuid));
    if (known && !context.store.state.device) show(known);
  }

  /** Offers to try again, unless the page shows what it had before. */
  function fail(): void {
    if (!isReady()) page.store.patch({ device: undefined });
  }

  /** Nothing when there is none to show; the user has then been told why, and what the page shows stays. */
  async function load(): Promise<DeviceRecords | null> {
    const turn = ++latestLoad;
    const uuid = deviceUuidOf(context) || (orLast ? await lastHandedOver('device_setting') : undefined);
    const records = (await checkNetStatus()) ? await loadDevice(context, uuid) : null;
    if (turn !== latestLoad) return null;
    if (records) {
      show(records);
      await handOver('device_setting', records);
    } else {
      fail();
    }
    return records;
  }

  return { onLoad, load, fail };
}
