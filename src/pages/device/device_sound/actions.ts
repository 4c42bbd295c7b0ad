import { type DeviceData } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

import { devicePage, type DeviceState, noDevice } from '../devicePage/actions';

type Action = StoreAction<DeviceState>;

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { checkNetStatus, openPage, reportRefusal, request, singleFlight, toast } = pageActions(context);
  const { onLoad, load } = devicePage(context);

  /** The switch turns at once, and back when the change is refused. */
  const switchReminder = singleFlight(
    async ({ state, commit }: Action, { data: isOn }: ActionPayload<boolean>) => {
      if (!(await checkNetStatus())) return;
      const mark = (value: DeviceData['switch_notify_status']) =>
        commit('setState', { 'state.device.data.switch_notify_status': value });
      const before = state.device!.data.switch_notify_status;
      const wished = isOn ? 'on' : 'off';
      mark(wished);
      const reply = await request('mqtt.send_camera_set', {
        status: isOn ? 1 : 2,
        device_member_uuid: state.device_member!.uuid,
      });
      const isRefused = reportRefusal(reply);
      // Marked anew: an answer from before the change may have come meanwhile.
      mark(isRefused ? before : wished);
      if (!isRefused) toast('设置成功');
    },
  );

  const openName = ({ state }: Action) => openPage('device_name', { uuid: state.device!.uuid });

  return {
    actions: { onCreateState: noDevice, onLoad, onShow: load, func5: openName, func6: switchReminder },
  };
}
