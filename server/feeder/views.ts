/** Devices and memberships as answers show them: what is kept, and what follows from it at this moment. */
import { NO_PICTURE } from '#/records';

import { type SignedIn } from '../base/registry';
import {
  chinaDay,
  chinaTime,
  type Device,
  type DeviceMember,
  deviceModels,
  eatings,
  type Eating,
  face,
  foodReports,
  type FoodReport,
  members,
  storedFiles,
} from '../records';
import { publicFace } from '../records/faces';
import { planOf } from '../shop/orders';
import { withMode } from './feedConfig';
import { feederOf, feederTime, settingsOf } from './feeders';
import { dryerDays } from './memberships';
import { isPaused } from './model';

interface Today {
  reports: FoodReport[];
  meals: Eating[];
}

/** What fell and what was eaten on this China day: the one source of every sum of today. */
export function todayOf(device: Device): Today {
  const day = chinaDay();
  const isToday = (row: FoodReport | Eating) =>
    row.data.device_uuid === device.uuid && row.created.startsWith(day);
  return { reports: foodReports.all(isToday), meals: eatings.all(isToday) };
}

export const gramsOf = (rows: readonly (FoodReport | Eating)[]): number =>
  rows.reduce((sum, row) => sum + row.data.weight, 0);

const CAPTIONS = { 1: '手动出粮', 2: '一键出粮', 3: '定时出粮', 4: '自助餐出粮' } as const;

/** Today's last event in a line, as `12:05 宠物进食 18克`. */
function captionOf({ reports, meals }: Today): string {
  const events = [
    ...reports.map(({ created, data }) => ({ created, text: `${CAPTIONS[data.type]} ${data.weight}克` })),
    ...meals.map(({ created, data }) => ({ created, text: `宠物进食 ${data.weight}克` })),
  ];
  const last = events.reduce<(typeof events)[number] | undefined>(
    (latest, event) => (latest && latest.created > event.created ? latest : event),
    undefined,
  );
  return last ? `${last.created.slice(11, 16)} ${last.text}` : '';
}

type Viewer = Pick<SignedIn, 'origin' | 'installation'>;

/** Where a member finds the live picture; the demo device shows a clip. */
const streamAddress = ({ data }: Device, { hidden }: DeviceMember, { origin, installation }: Viewer) =>
  data.device_type === 'virtual'
    ? `${origin}/cdn/demo.mp4`
    : `${origin}/live/${data.device_id}?key=${hidden.stream_key}&phone=${installation.uuid}`;

/** The latest picture. Who shares the device sees none from before that. */
function posterFor({ data: { poster } }: Device, { data, created }: DeviceMember): string {
  if (data.auth === '1') return poster;
  const file = storedFiles.find((it) => it.data.key === poster);
  return file && file.created < created ? NO_PICTURE : poster;
}

/** A device as this member of it sees it. */
export function deviceView(device: Device, membership: DeviceMember, viewer: Viewer) {
  const today = todayOf(device);
  const feeder = feederOf(device)?.data;
  const offlineSince = feeder?.offlineSince;
  return face(device, {
    device_model_uuid__toone: publicFace(deviceModels.get(device.data.device_model_uuid), [
      'name',
      'code',
      'image',
    ]),
    feed_type: isPaused(settingsOf(device), feederTime(device))
      ? ('cat_food' as const)
      : device.data.auto_feed_type,
    poster: posterFor(device, membership),
    push_url_1080: streamAddress(device, membership, viewer),
    words: captionOf(today),
    _isAlive: offlineSince === null,
    _isUpdating: Boolean(feeder?.update),
    /** A device that no feeder stands behind was never there. */
    _lastAlive: offlineSince === undefined ? device.created : chinaTime(offlineSince ?? Date.now()),
    _eatWeight: gramsOf(today.meals),
    _foodCount: today.reports.length,
  });
}

/** A membership as its own member sees it. */
export function membershipView(membership: DeviceMember, device: Device) {
  return face(membership, {
    nickname: members.get(membership.data.member_uuid)?.data.nickname ?? '',
    feed_config: withMode(settingsOf(device).config, device.data.auto_feed_type),
    dryer_days: dryerDays(membership),
    ...planOf(membership),
  });
}
