/*
 * Finds out whether a device lacks the newest firmware, sends the command to update it and leaves
 * the progress to `updateProgress`. On each show the device is loaded first, a progress already
 * known is taken up, and then the newest programs are requested, which fill both the state and
 * `newest`. A press and a device found updating are two ways to start, and both ask
 * `progress.running()` first so that one update is not begun twice.
 */
import { type PageContext } from '#/runtime/context';
import { devicePage, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { newestPrograms, offeredFirmware } from '../firmware';
import { noUpdate, updateProgress, type UpdateState } from '../updateProgress';

export interface State extends UpdateState {
  /** Whether the device lacks `newest_version`; null before that is known. */
  can_update: boolean | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, reportRefusal, request, singleFlight, withLoading } =
    pageActions(context);
  const { onLoad, load, fail } = devicePage(context, {
    isReady: () => context.store.state.can_update !== null || context.store.state.updatingStateKeep !== null,
  });
  let newest: Partial<ReturnType<typeof newestPrograms>> = {};
  // The callback reads `newest` at the time of the call, because `onShow` replaces the object;
  // handing over its value here would freeze the empty one.
  const progress = updateProgress(context, (part) => newest[part]);

  const onCreateState = (): State => ({ ...noDevice(), ...noUpdate, can_update: null });

  async function onShow({ patch }: Action) {
    // Listening starts before the first wait, so reports that come in during the requests are
    // heard.
    progress.listen();
    const records = await load();
    if (!records) return;
    progress.resume(records.device);
    const reply = await request('version.get_muc_main_last');
    if (reportRefusal(reply, '操作错误(action43)')) return fail();
    const offered = offeredFirmware(records.device, reply);
    newest = newestPrograms(reply);
    // Without an offer the page still describes a program: the main one, else the mcu one, else
    // none.
    patch({
      can_update: Boolean(offered),
      newest_version: offered ?? newest.main ?? newest.mcu ?? null,
    });
    if (offered && records.device.data._isUpdating && !progress.running()) progress.start(offered);
  }

  const update = singleFlight(async ({ state }: Action) => {
    if (!(await checkNetStatus())) return;
    const { device_member_uuid } = shownDevice(state).device.data;
    const reply = await withLoading(() =>
      request('version.handle_firmware_update', { app: true, device_member_uuid }),
    );
    // Asked after the wait, since a report may have begun the progress while the command was under
    // way.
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
