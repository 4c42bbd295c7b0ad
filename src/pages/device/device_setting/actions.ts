/*
 * Drives the settings menu of a device: loads it, looks for firmware to offer, opens the pages
 * behind the rows, and parts with the device. Deleting and leaving a share run through one shared
 * sequence and differ in their question and request.
 */
import { type PageSlug } from '#/config/pages';
import { type Firmware } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { type DeviceRecords, isGone } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { offeredFirmware } from '../firmware';

export interface State extends DeviceState {
  /** Firmware that the device lacks. */
  newest_version: Firmware | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, confirm, openPage, reportRefusal, request, singleFlight, toast, withLoading } =
    pageActions(context);
  const { onLoad, load } = devicePage(context);

  const onCreateState = (): State => ({ ...noDevice(), newest_version: null });

  async function onShow({ patch }: Action) {
    const records = await load();
    // Without records there is no running version to compare, so the newest one is not asked for.
    if (!records) return;
    const reply = await request('version.get_muc_main_last');
    if (reportRefusal(reply, '操作错误(action72)')) return;
    // A device in the middle of an update is offered nothing. That gives false and an up-to-date
    // device gives undefined; `|| null` below turns both into null, which also clears an earlier
    // offer.
    const offered = !records.device.data._isUpdating && offeredFirmware(records.device, reply);
    patch({ newest_version: offered || null });
  }

  // The slug comes from the `eventData` of the row that was tapped.
  const openSettings = ({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) =>
    openPage(eventData, { uuid: shownDevice(state).device.uuid });

  /** Asks, parts with the device, and goes home; when it is refused the page stays. */
  const partAction = (question: string, part: (records: DeviceRecords) => ReturnType<typeof request>) =>
    singleFlight(async ({ state }: Action) => {
      // The network is checked only after the user has agreed; a no ends it without a check.
      if (!(await confirm(question)) || !(await checkNetStatus())) return;
      const records = shownDevice(state);
      // Null stands for success, also when the request failed but the device proves to be gone.
      // The loading display spans both requests, as the second one settles the outcome.
      const refusal = await withLoading(async () => {
        const reply = await part(records);
        // It may have worked without an answer, or on another phone.
        return reply.status === 'error' && !(await isGone(context, records.device.uuid)) ? reply : null;
      });
      if (reportRefusal(refusal)) return;
      toast('操作成功');
      openPage('index', {}, { redirectTo: true });
    });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      func3: openSettings,
      func5: partAction('确定删除设备吗？', ({ device }) =>
        request('device.delete', { id: device.id, as_admin: true }),
      ),
      cancleShareWin: partAction('确认退出共享设备吗？', ({ device_member }) =>
        request('device_member.delete', { id: device_member.id, as_admin: false }),
      ),
    },
  };
}
