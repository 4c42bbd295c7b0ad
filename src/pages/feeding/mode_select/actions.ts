import { type PageSlug } from '#/config/pages';
import { type FeedingMode } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { withoutKeys } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

type Action = StoreAction<DeviceState>;

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { checkNetStatus, reportRefusal, request, singleFlight, openPage } = pageActions(context);
  const { onLoad, load, change } = devicePage(context);

  const chooseMode = singleFlight(
    async (
      { state }: Action,
      { context: { eventData: mode } }: ActionPayload<unknown, Exclude<FeedingMode, 'unset'>>,
    ) => {
      if (!(await checkNetStatus())) return;
      const { uuid: device_uuid } = shownDevice(state).device;
      await change(
        'state.device.data.auto_feed_type',
        mode,
        async () => !reportRefusal(await request('device.update_auto_feed', { mode, device_uuid })),
      );
    },
  );

  function openSettings({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) {
    const records = shownDevice(state);
    openPage(eventData, {
      uuid: records.device.uuid,
      pageInfo: JSON.stringify(withoutKeys(records)),
    });
  }

  return {
    actions: {
      onCreateState: noDevice,
      onLoad,
      // On every show: the settings page of a mode also chooses that mode.
      onShow: load,
      func18: chooseMode,
      func20: openSettings,
    },
  };
}
