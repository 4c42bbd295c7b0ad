/*
 * Sends the trim command for the shown device and then leaves the page. The order is network
 * check, request, pause, back; a failed check or a refusal ends it early and keeps the page open,
 * so the button can be pressed again.
 */
import { type PageContext } from '#/runtime/context';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';
import { pause } from '#/runtime/timers';

/** Time for the feeder to weigh, before the page goes. */
const TRIM_MS = 500;

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { checkNetStatus, goBack, reportRefusal, request, singleFlight, withLoading } = pageActions(context);
  const { onLoad, load } = devicePage(context);

  const trim = singleFlight(async ({ state }: StoreAction<DeviceState>) => {
    if (!(await checkNetStatus())) return;
    const { device_member_uuid } = shownDevice(state).device.data;
    if (reportRefusal(await withLoading(() => request('mqtt.send_trim', { device_member_uuid })))) return;
    await pause(TRIM_MS);
    goBack();
  });

  // A show and a retry share load.
  return { actions: { onCreateState: noDevice, onLoad, onShow: load, func1: trim } };
}
