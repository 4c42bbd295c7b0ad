import { chinaDay, devices, members } from '../records';
import { release } from '../feeder/binding';
import { announceChange, feederTime, settingsChanged } from '../feeder/keeper';
import { allow } from '../feeder/memberships';
import { deviceView, membershipView } from '../feeder/views';
import { forMembers, group, number, oneOf, record, Refusal, text } from './registry';

export const device = group({
  user_get: forMembers({ uuid: text }, ({ uuid }, caller) => {
    const { device, membership } = allow(caller, devices.get(uuid), 'watch');
    return { object: deviceView(device), device_member: membershipView(membership, device) };
  }),

  /** Pages send the whole old record along; the name is all that they may change. */
  update: forMembers({ id: number, formData: record }, ({ id, formData }, caller) => {
    const { device } = allow(caller, devices.byId(id), 'control');
    const name = text(formData.name);
    if (!name.trim()) throw new Refusal('请输入设备名称');
    devices.update(device, { data: { name } });
    announceChange(device);
  }),

  delete: forMembers({ id: number }, ({ id }, caller) => {
    const { device } = allow(caller, devices.byId(id), 'own');
    // Or the demo device would be back at the next look at the home page.
    if (device.data.device_type === 'virtual')
      members.update(caller.member, { data: { virtual_play: false } });
    release(device);
  }),

  update_auto_feed: forMembers(
    { mode: oneOf('timer', 'buffet', 'manual'), device_uuid: text },
    ({ mode, device_uuid }, caller) => {
      const { device } = allow(caller, devices.get(device_uuid), 'control');
      if (device.data.auto_feed_type === mode) return;
      devices.update(device, { data: { auto_feed_type: mode } });
      settingsChanged(device);
    },
  ),

  /** 1 lets automatic feeding rest until midnight, 2 brings it back. */
  switch_catfood_mode: forMembers(
    { mode: oneOf(1, 2), device_uuid: text },
    ({ mode, device_uuid }, caller) => {
      const { device } = allow(caller, devices.get(device_uuid), 'control');
      devices.update(device, { hidden: { paused_day: mode === 1 ? chinaDay(feederTime(device)) : '' } });
      settingsChanged(device);
    },
  ),
});
