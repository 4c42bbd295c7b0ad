import { askForStream } from '../feeder/camera/live';
import { announceChange } from '../feeder/events';
import { touch } from '../feeder/keeper';
import { commanded, seeing } from './commands';
import { forMembers, type Functions, maybe, oneOf, text, truth } from './registry';

export const liveFunctions: Functions = {
  'mqtt.send_push_cmd': forMembers(
    { stream: oneOf('720p', '1080p', '2560p'), wait_resp: maybe(truth), device_member_uuid: text },
    ({ stream, wait_resp, device_member_uuid }, caller) => {
      const { device } = seeing(caller, device_member_uuid, 'watch');
      const isTaken = askForStream(device, stream);
      return wait_resp ? isTaken : undefined;
    },
  ),

  /** The picture comes back by itself. */
  'mqtt.set_operate_device_camera': forMembers(
    { switchStatus: oneOf('on', 'off'), device_member_uuid: text },
    ({ switchStatus, device_member_uuid }, caller) => {
      const { device, feeder } = commanded(caller, device_member_uuid);
      touch(feeder, (it) => {
        it.privacy = switchStatus === 'on';
      });
      announceChange(device);
      if (switchStatus === 'off') void askForStream(device, device.data.current_stream);
    },
  ),
};
