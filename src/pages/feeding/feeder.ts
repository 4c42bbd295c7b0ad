import { type DeviceMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type DeviceRecords, loadDevice } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

export interface FeederState {
  /** The user's membership of the feeder: null while it loads, undefined when it could not be loaded. */
  device_member: DeviceMember | null | undefined;
}

/** The page's feeder as it is now. Without one the user has been told why; what was loaded before stays. */
export async function loadFeeder<S extends FeederState>(
  context: PageContext<S>,
): Promise<DeviceRecords | null> {
  const isOnline = await pageActions(context).checkNetStatus();
  const records = isOnline ? await loadDevice(context) : null;
  const page: SharedPage<FeederState> = context;
  if (!records && !page.store.state.device_member) page.store.patch({ device_member: undefined });
  return records;
}
