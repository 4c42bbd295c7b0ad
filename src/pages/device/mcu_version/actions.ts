/*
 * Offers the newest mcu program, sends it to the device and follows its progress through
 * `updateProgress`. Each show loads the device, takes up a known progress and then fetches one
 * program, the first in descending order. When the progress ends, the callback closes the box, and
 * after a success it also loads the device again.
 */
import { type PageContext } from '#/runtime/context';
import { devicePage, noDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { runs } from '../firmware';
import { noUpdate, updateProgress, type UpdateState } from '../updateProgress';

export interface State extends UpdateState {
  /** The box with the progress is open. */
  processPop: boolean;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);
  const { onLoad, load, fail } = devicePage(context, {
    orLast: 'device_setting',
    // The page counts as loaded once a program is known, since without one it has nothing to
    // offer.
    isReady: () => Boolean(context.store.state.newest_version),
  });
  const closeProgress = set({ 'state.processPop': false });

  // The callback for the program answers for 'mcu' alone; for another part it gives null, as this
  // page knows no other program.
  const progress = updateProgress(
    context,
    (part) => (part === 'mcu' ? context.store.state.newest_version : null),
    async (isDone) => {
      closeProgress(context.store);
      if (!isDone) return;
      toast('单片机程序烧录完成');
      await load();
    },
  );

  const onCreateState = (): State => ({ ...noDevice(), ...noUpdate, processPop: false });

  async function onShow({ patch }: Action) {
    progress.listen();
    const records = await load();
    if (!records) return;
    progress.resume(records.device);
    const reply = await request('version.list', {
      limit: 1,
      offset: 0,
      filters: { data__type: 'OTA', data__ota_type: 'mcu' },
      order_by: ['-data__order__float'],
    });
    // An empty list is treated like a refusal, so the user can try again instead of facing a page
    // without content.
    if (reportRefusal(reply) || !reply.objects[0]) return fail();
    patch({ newest_version: reply.objects[0] });
  }

  const update = singleFlight(async ({ state, patch }: Action) => {
    const { device, newest_version } = state;
    if (!device || !newest_version) return;
    // With an update already running, a press skips the command and just opens the box again.
    if (!progress.running()) {
      // The version is compared before the network is checked, so a device that already runs the
      // program ends the press at once.
      if (runs(device, newest_version) || !(await checkNetStatus())) return;
      const { code: version, mcu_file_path: otaPath = '' } = newest_version.data;
      const { device_member_uuid } = device.data;
      const command = { mode: 'prod', type: 1, otaPath, version, updateType: 1, device_member_uuid } as const;
      if (reportRefusal(await withLoading(() => request('mqtt.send_device_firmware', command)))) return;
      // Asked a second time because a report may have started the progress while the command was
      // being sent.
      if (!progress.running()) progress.start(newest_version);
    }
    patch({ processPop: true });
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      onHide: progress.pause,
      onUnload: progress.pause,
      func8: update,
      func9: closeProgress,
    },
  };
}
