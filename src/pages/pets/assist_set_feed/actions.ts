import { type PageSlug } from '#/config/pages';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { handOver } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { openPage } = pageActions(context);
  const { onLoad, load } = devicePage(context);

  /** The plan may also be opened by itself later. */
  async function onShow() {
    const records = await load();
    if (records) await handOver('scient_feed', records);
  }

  /** Each page towards the plan is told which feeder it is for. */
  async function openWay(
    { state }: StoreAction<DeviceState>,
    { context: { eventData } }: ActionPayload<unknown, PageSlug>,
  ) {
    const device = state.device ?? (await load())?.device;
    if (device) openPage(eventData, { uuid: device.uuid });
  }

  return { actions: { onCreateState: noDevice, onLoad, onShow, func3: openWay } };
}
