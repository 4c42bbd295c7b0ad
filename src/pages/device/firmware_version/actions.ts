import { type PageContext } from '#/runtime/context';
import { devicePage, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

import { offeredFirmware } from '../firmware';
import { noUpdate, updateProgress, type UpdateState } from '../updateProgress';

export interface State extends UpdateState {
  /** The device lacks `newest_version`. */
  can_update: boolean;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, reportRefusal, request, singleFlight, withLoading } =
    pageActions(context);
  const { onLoad, load, fail } = devicePage(context, {
    isReady: () => Boolean(context.store.state.newest_version ?? context.store.state.updatingStateKeep),
  });
  const progress = updateProgress(context);

  const onCreateState = (): State => ({ ...noDevice(), ...noUpdate, can_update: false });

  async function onShow({ patch }: Action) {
    progress.listen();
    const records = await load();
    if (!records) return;
    progress.resume(records.device);
    const reply = await request('version.get_muc_main_last');
    if (reportRefusal(reply, '操作错误(action43)')) return fail();
    const offered = offeredFirmware(records.device, reply);
    patch({
      can_update: Boolean(offered),
      newest_version: offered ?? reply.mainVersion,
    });
    if (offered && records.device.data._isUpdating && !progress.running()) progress.join(offered);
  }

  const update = singleFlight(async ({ state }: Action) => {
    if (!(await checkNetStatus())) return;
    const { device_member_uuid } = shownDevice(state).device.data;
    const reply = await withLoading(() =>
      request('version.handle_firmware_update', { app: true, device_member_uuid }),
    );
    if (!reportRefusal(reply, '操作错误(action79)') && !progress.running()) {
      progress.start(state.newest_version!);
    }
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      onHide: progress.pause,
      onUnload: progress.pause,
      clickToUpdateDevice: update,
      goHome: () => openPage('index'),
    },
  };
}
