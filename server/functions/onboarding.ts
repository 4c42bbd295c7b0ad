import { forAnyone, forMembers, type Functions, listArguments, Refusal, text } from '../base/registry';
import { claim } from '../feeder/binding';
import { deviceView, membershipView } from '../feeder/views';
import { chinaTime, deviceModels, face, listAnswer } from '../records';
import { push } from '../base/socket';

export const onboardingFunctions = {
  /** The first step of setting a feeder up: it becomes the caller's, and is listed once it has a network. */
  'device.get_create': forMembers({ device_id: text }, ({ device_id }, caller) => {
    const deviceId = device_id.trim();
    if (!deviceId) throw new Refusal('未输入正确设备ID');
    const { device, membership } = claim(caller.member, deviceId);
    return {
      device: deviceView(device, membership, caller),
      device_member: membershipView(membership, device),
    };
  }),

  'device_model.list': forAnyone(listArguments, (args) =>
    listAnswer(
      deviceModels.all().map((model) => face(model)),
      args,
      { filters: ['is_active'] },
    ),
  ),

  'test_device.test_ws': forMembers({}, (_, { member }) =>
    push(member, { type: 'test_ws', data: { time: chinaTime() } }),
  ),

  // Reports of the app to its maker, which nobody reads here.
  'device.get_log_wifi': forAnyone({}, () => undefined),
  'device_conn.get_stream_log': forAnyone({}, () => undefined),
} satisfies Functions;
