import { type PageSlug } from '#/config/pages';
import { type FeedingMode } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { withoutKeys } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

type Action = StoreAction<DeviceState>;

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { checkNetStatus, reportRefusal, request, singleFlight, openPage } = pageActions(context);
  const { onLoad, load, refresh, change } = devicePage(context);
  // The settings page of a mode also chooses that mode, maybe after the user has come back; so may another phone.
  const listen = deviceEvents(context, ({ type }) => type === 'deviceMemberUpdate' && refresh());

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
      onShow() {
        listen();
        return load();
      },
      func18: chooseMode,
      func20: openSettings,
    },
  };
}
