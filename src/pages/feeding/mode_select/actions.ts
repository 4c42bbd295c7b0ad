import { type PageSlug } from '#/config/pages';
import { type Device, type FeedingMode } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { withoutKeys } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

import { type FeederState, loadFeeder } from '../feeder';

export interface State extends FeederState {
  device: Device | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, reportRefusal, request, singleFlight, openPage } = pageActions(context);

  const onCreateState = (): State => ({ device: null, device_member: null });

  /** On every show: the settings page of a mode also chooses that mode. */
  async function load({ patch }: Action) {
    const records = await loadFeeder(context);
    if (!records) return;
    patch({ device: records.device, device_member: records.device_member });
  }

  const chooseMode = singleFlight(
    async (
      { state, commit }: Action,
      { context: { eventData: mode } }: ActionPayload<unknown, FeedingMode>,
    ) => {
      if (!(await checkNetStatus())) return;
      const { uuid: device_uuid, data } = state.device!;
      const mark = (value: FeedingMode) => commit('setState', { 'state.device.data.auto_feed_type': value });
      const before = data.auto_feed_type;
      mark(mode);
      const isRefused = reportRefusal(await request('device.update_auto_feed', { mode, device_uuid }));
      // Marked anew: an answer from before the choice may have come meanwhile.
      mark(isRefused ? before : mode);
    },
  );

  function openSettings({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) {
    const { device, device_member } = state;
    openPage(eventData, {
      uuid: device!.uuid,
      pageInfo: JSON.stringify(withoutKeys({ device: device!, device_member: device_member! })),
    });
  }

  return {
    actions: { onCreateState, onShow: load, func18: chooseMode, func20: openSettings },
  };
}
