import { announceChange } from '../feeder/events';
import { touch } from '../feeder/keeper';
import { commanded } from './commands';
import { forMembers, type Functions, oneOf, text } from './registry';

export const liveFunctions: Functions = {
  'mqtt.set_operate_device_camera': forMembers(
    { switchStatus: oneOf('on', 'off'), device_member_uuid: text },
    ({ switchStatus, device_member_uuid }, caller) => {
      const { device, feeder } = commanded(caller, device_member_uuid);
      touch(feeder, (it) => {
        it.privacy = switchStatus === 'on';
      });
      announceChange(device);
    },
  ),
};
