import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

type Action = StoreAction<DeviceState>;

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { checkNetStatus, openPage, reportRefusal, request, singleFlight, toast } = pageActions(context);
  const { onLoad, load, change } = devicePage(context);

  const switchReminder = singleFlight(async ({ state }: Action, { data: isOn }: ActionPayload<boolean>) => {
    if (!(await checkNetStatus())) return;
    const command = {
      status: isOn ? 1 : 2,
      device_member_uuid: shownDevice(state).device_member.uuid,
    } as const;
    const isDone = await change(
      'state.device.data.switch_notify_status',
      isOn ? 'on' : 'off',
      async () => !reportRefusal(await request('mqtt.send_camera_set', command)),
    );
    if (isDone) toast('设置成功');
  });

  const openName = ({ state }: Action) => openPage('device_name', { uuid: shownDevice(state).device.uuid });

  return {
    actions: { onCreateState: noDevice, onLoad, onShow: load, func5: openName, func6: switchReminder },
  };
}
