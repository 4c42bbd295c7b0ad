import { type LiveReport } from '#/records';

import {
  forMembers,
  type Functions,
  listArguments,
  maybe,
  number,
  oneOf,
  recordOf,
  Refusal,
  refusals,
  type SignedIn,
  text,
  whole,
} from '../base/registry';
import { chinaDay, deviceMembers, devices, face, isListed, listAnswer, members } from '../records';
import { release } from '../feeder/binding';
import { prepareDemoDevice } from '../feeder/demo';
import { announceChange } from '../feeder/events';
import { touch } from '../feeder/keeper';
import { allow, deviceOfMembership, presentMembership } from '../feeder/memberships';
import { trim } from '../feeder/model';
import { deviceView, gramsOf, membershipView, todayOf } from '../feeder/views';
import { commanded } from './commands';
import { feedConfig, storeFeedConfig } from './feeding';

/** The devices that are set up. */
function homeList(caller: SignedIn, paging: { limit?: number; offset?: number }) {
  const items = deviceMembers
    .all((it) => isListed(it) && it.data.member_uuid === caller.member.uuid)
    .flatMap((membership) => {
      const device = devices.get(membership.data.device_uuid);
      if (!device) return [];
      const shown = membershipView(membership, device);
      return [
        { ...shown, data: { ...shown.data, device_uuid__toone: deviceView(device, membership, caller) } },
      ];
    });
  const { objects, meta } = listAnswer(items, paging, { filters: [] });
  return {
    deviceMemberItems: objects,
    deviceItems: objects.map((item) => {
      const { device_uuid__toone: device, ...data } = item.data;
      return { ...device, _auth: data.auth, current_device_member: { ...item, data } };
    }),
    meta,
  };
}

function liveReport(caller: SignedIn, uuid: string | undefined): LiveReport {
  const { device, membership } = allow(caller, devices.get(uuid), 'watch');
  const { reports, meals } = todayOf(device);
  return {
    device: deviceView(device, membership, caller),
    device_member: membershipView(membership, device),
    food_reports: reports.map((report) => face(report)),
    aggs: [
      { data: { type: 'eat', count: meals.length, weight: gramsOf(meals) } },
      { data: { type: 'food', count: reports.length, weight: gramsOf(reports) } },
    ],
  };
}

const membershipForm = {
  wifi_ssid: maybe(text),
  dryer_config: maybe(oneOf('15', '28')),
  dryer_days: maybe(whole()),
  feed_config: maybe(feedConfig),
};

export const deviceFunctions = {
  'device_conn.prepare_devices': forMembers({}, (_, { member }) => prepareDemoDevice(member)),

  'device_member.main_list': forMembers(
    { page: oneOf('1', '2'), uuid: maybe(text), limit: listArguments.limit, offset: listArguments.offset },
    ({ page, uuid, ...paging }, caller) =>
      page === '1'
        ? homeList(caller, paging)
        : { deviceItems: [], deviceMemberItems: [], ...liveReport(caller, uuid) },
  ),

  /** Whether the device is online is told by the live report alone. */
  'device.user_get': forMembers({ uuid: text }, ({ uuid }, caller) => {
    const { device, membership } = allow(caller, devices.get(uuid), 'watch');
    const shown = deviceView(device, membership, caller);
    const { _isAlive, ...data } = shown.data;
    return {
      object: { ...shown, data },
      device_member: membershipView(membership, device),
    };
  }),

  'device.update': forMembers(
    { id: number, formData: recordOf({ name: text }) },
    ({ id, formData }, caller) => {
      const { device } = allow(caller, devices.byId(id), 'control');
      const { name } = formData;
      if (!name.trim()) throw new Refusal('请输入设备名称');
      devices.update(device, { data: { name } });
      announceChange(device);
    },
  ),

  'device.delete': forMembers({ id: number }, ({ id }, caller) => {
    const { device } = allow(caller, devices.byId(id), 'own');
    // Or the demo device would be back at the next look at the home page.
    if (device.data.device_type === 'virtual')
      members.update(caller.member, { data: { virtual_play: false } });
    release(device);
  }),

  /** The scale then shows 0 with what lies in the bowl now. */
  'mqtt.send_trim': forMembers({ device_member_uuid: text }, ({ device_member_uuid }, caller) => {
    touch(commanded(caller, deviceOfMembership(device_member_uuid)).feeder, trim);
  }),

  /** Whether the feeder speaks when its camera is switched. */
  'mqtt.send_camera_set': forMembers(
    { status: oneOf(1, 2), device_member_uuid: text },
    ({ status, device_member_uuid }, caller) => {
      const { device } = commanded(caller, deviceOfMembership(device_member_uuid));
      devices.update(device, { data: { switch_notify_status: status === 1 ? 'on' : 'off' } });
    },
  ),

  'device_member.update': forMembers(
    { id: number, formData: recordOf(membershipForm) },
    ({ id, formData }, caller) => {
      const membership = presentMembership(id);
      if (membership.data.member_uuid !== caller.member.uuid) throw new Refusal(refusals.forbidden);
      const device = devices.get(membership.data.device_uuid);
      const { feed_config, dryer_days: days, ...data } = formData;
      const hidden = days === undefined ? {} : { dryer: { days, day: chinaDay() } };
      deviceMembers.update(membership, { data, hidden });
      if (feed_config) storeFeedConfig(caller, device, feed_config);
      if (device && data.wifi_ssid) announceChange(device);
    },
  ),
} satisfies Functions;
