/*
 * Switches the camera reminder of a device by sending it commands in a queue. `change` ties each
 * command to the value shown, and the promise `sent` links a tap to the one before.
 */
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

type Action = StoreAction<DeviceState>;

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { checkNetStatus, openPage, reportRefusal, request, toast } = pageActions(context);
  const { onLoad, load, change } = devicePage(context);

  // The tail of the queue. It starts resolved, so the first tap goes out at once.
  let sent = Promise.resolve(true);
  /** Every tap counts, one after the other. */
  async function switchReminder({ state }: Action, { data: isOn }: ActionPayload<boolean>) {
    // Fixed at the moment of the tap, so a command that waits its turn still carries its own
    // value.
    const command = {
      status: isOn ? 1 : 2,
      device_member_uuid: shownDevice(state).device_member.uuid,
    } as const;
    // Ignores how the command before it ended: a refused one does not stop the next.
    const send = async () =>
      (await checkNetStatus()) && !reportRefusal(await request('mqtt.send_camera_set', command));
    const isDone = await change(
      'state.device.data.switch_notify_status',
      isOn ? 'on' : 'off',
      () => (sent = sent.then(send)),
    );
    if (isDone) toast('设置成功');
  }

  const openName = ({ state }: Action) => openPage('device_name', { uuid: shownDevice(state).device.uuid });

  return {
    actions: { onCreateState: noDevice, onLoad, onShow: load, func5: openName, func6: switchReminder },
  };
}
