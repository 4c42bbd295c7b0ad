/**
 * Keeps the feeders alive, and everybody else informed: what happens to a feeder becomes records, device fields,
 * messages and events here and nowhere else.
 */
import { push } from '../api/socket';
import {
  chinaTime,
  type Device,
  devices,
  eatings,
  type Eating,
  foodReports,
  messages,
  pets,
  type Row,
  store,
} from '../records';
import { type Habit, liveUnseen } from './history';
import { membershipsOf, membersOf } from './memberships';
import { type Feeder, type FeederStatus, type Happening, live, statusOf } from './model';
import { type FeedingSettings } from './plan';

const MINUTE = 60_000;
/** So often a feeder is kept without news, by which the next start tells how long the server was away. */
const KEEP_EVERY = 10 * MINUTE;
/** So long without the server, and the people of the demo world have gone on with their day. */
const ABSENCE = 6 * 60 * MINUTE;

/** Kept under the uuid of its device. */
export type FeederRow = Row<Feeder, Bookkeeping>;
interface Bookkeeping {
  /** What happened while it was offline, until it can tell. */
  untold: Happening[];
  /** The alerts that stand; each is told once, when it begins. */
  alerts: string[];
  /** What the people around a feeder of the demo world do; nobody but the user is around the others. */
  habits?: readonly Habit[];
}

const feeders = store.collection<Feeder, Bookkeeping>('feeder');

export const feederOf = (device: Device): FeederRow | undefined => feeders.get(device.uuid);
export const allFeeders = (): FeederRow[] => feeders.all();

/** What a feeder has to know of its device's record. */
export const settingsOf = (device: Device): FeedingSettings => ({
  mode: device.data.auto_feed_type,
  pausedDay: device.hidden.paused_day,
  config: device.hidden.feed_config,
});

/** Puts a feeder behind a device, with what it has lived through so far: that is recorded, but no news to anybody. */
export function placeFeeder(
  device: Device,
  feeder: Feeder,
  { past = [], habits }: { past?: Happening[]; habits?: readonly Habit[] } = {},
): void {
  const status = statusOf(feeder);
  store.transaction(() => {
    const alerts = alertsOf(feeder, Date.now(), alertsIn(status));
    feeders.create(feeder, { uuid: device.uuid, hidden: { untold: [], alerts, habits } });
    devices.update(device, { data: fieldsOf(status) });
    for (const it of past) if (it.grams) keepRecord(device, it);
  });
}

export function removeFeeder(device: Device): void {
  const row = feederOf(device);
  if (row) feeders.remove(row);
}

/** The time by the feeder's clock: the pause of a day ends at its midnight. */
export const feederTime = (device: Device): number => Date.now() + (feederOf(device)?.data.clockAhead ?? 0);

/** Tells every member of the device, or those who just were. */
export function announce(
  device: Device,
  event: { type: string; [field: string]: unknown },
  to = membersOf(device),
): void {
  for (const member of to) push(member, { ...event, device_id: device.data.device_id });
}

export const announceChange = (device: Device, action: 'create' | 'update' = 'update'): void =>
  announce(device, { type: 'deviceMemberUpdate', action });

/** Hands plan, mode and pause to the feeder, or lets it have them when it is back online. */
export function settingsChanged(device: Device): void {
  const row = feederOf(device);
  if (row && row.data.offlineSince === null) {
    touch(row, (feeder) => {
      feeder.settings = settingsOf(device);
    });
  }
  announceChange(device);
}

/** Lets a feeder live up to this moment, does something to it, and keeps what came of both. */
export function touch(row: FeederRow, deed?: (feeder: Feeder) => Happening | Happening[] | void): void {
  const device = devices.get(row.uuid);
  if (!device) return;
  const now = Date.now();
  const feeder = { ...row.data };
  const time = now + feeder.clockAhead;
  const lived = time - feeder.clock;
  const { habits } = row.hidden;
  const happenings = habits && lived > ABSENCE ? liveUnseen(feeder, time, habits) : live(feeder, time);
  if (deed) happenings.push(...[deed(feeder) ?? []].flat());
  const alerts = alertsOf(feeder, now, row.hidden.alerts);
  const isNews = happenings.length > 0 || String(alerts) !== String(row.hidden.alerts);
  if (!deed && !isNews && lived < KEEP_EVERY) return;
  settle(
    device,
    row,
    feeder,
    alerts,
    happenings.map((it) => notAfter(it, now)),
  );
}

function settle(
  device: Device,
  row: FeederRow,
  feeder: Feeder,
  alerts: string[],
  happenings: Happening[],
): void {
  const wasOnline = row.data.offlineSince === null;
  const online = feeder.offlineSince === null;
  const untold = [...row.hidden.untold, ...happenings];
  const news = online ? untold.filter((it) => it.grams > 0) : [];
  const status = statusOf(feeder);
  const fields = fieldsOf(status);
  const isChanged = Object.entries(fields).some(
    ([name, value]) => device.data[name as keyof typeof fields] !== value,
  );

  store.transaction(() => {
    const begun = alerts.filter((text) => !row.hidden.alerts.includes(text));
    if (online && !wasOnline) feeder.settings = settingsOf(device);
    feeders.update(row, { data: feeder, hidden: { untold: online ? [] : untold, alerts } });
    for (const it of news) keepRecord(device, it);
    if (online && isChanged) devices.update(device, { data: fields });
    for (const text of begun) warn(device, text);
  });

  if (!online) {
    if (wasOnline) announce(device, { type: 'deviceOffLine' });
    return;
  }
  if (!wasOnline) announce(device, { type: 'deviceConnect' });
  const report = wasOnline ? happenings.findLast((it) => it.kind === 'feeding') : undefined;
  if (!wasOnline || isChanged || happenings.length) {
    announce(device, {
      type: 'deviceStatusUpdate',
      data: status,
      ...(report && { payload: reportOf(device, report.grams) }),
    });
  }
  if (news.length) announce(device, { type: 'deviceEatUpdate' });
}

/** A feeder whose clock is ahead lives through hours in a moment; what happened in them happened now. */
function notAfter<Kind extends Happening>(happening: Kind, now: number): Kind {
  const early = Math.max(0, happening.at - now);
  return { ...happening, at: happening.at - early, end: happening.end - early };
}

function keepRecord(device: Device, it: Happening): void {
  const created = chinaTime(it.at);
  const data = {
    device_uuid: device.uuid,
    device_member_uuid: device.data.device_member_uuid,
    weight: it.grams,
    start_time: created,
    end_time: chinaTime(it.end),
  };
  if (it.kind === 'feeding') foodReports.create({ ...data, type: it.type }, { created });
  else eatings.create({ ...data, pet_uuid: petAt(device, it.visit), video_uuid: '' }, { created });
}

/** The pets that the feeder serves come in turn; without any, nobody knows who ate. */
function petAt(device: Device, visit: number): Eating['data']['pet_uuid'] {
  const serving = new Set(membershipsOf(device).map((it) => it.uuid));
  const guests = pets.all(({ data }) => serving.has(data.device_member_uuid));
  return guests[visit % guests.length]?.uuid ?? '';
}

const fieldsOf = (status: FeederStatus) =>
  ({
    motor_status: `${status.motorStatus}`,
    plate_food_weight: status.plateFoodWeight,
    remain_food_status: `${status.remainFoodStatus}`,
    food_sensor: `${status.foodSensor}`,
    plate_status: `${status.plateStatus}`,
    privacy_state: status.privacyMode ? 'on' : 'off',
  }) as const satisfies Partial<Device['data']>;

const reportOf = (device: Device, weight: number) => ({
  clientid: device.data.device_id,
  payload: { action: 'outFoodReport', code: weight ? '1' : '0', weight },
});

const OFFLINE = '设备离线，请检查网络';
const ALERTS: readonly [(status: FeederStatus) => boolean, string][] = [
  [(status) => status.remainFoodStatus === 2, '粮桶内余粮不足，记得及时补充哦'],
  [(status) => status.remainFoodStatus === 3, '粮桶内无粮，请及时添加'],
  [(status) => status.motorStatus === 2, '粮桶卡粮，请手动清理喂食器'],
  [(status) => status.plateStatus === 3, '称重碗被取出，记得及时放回称重碗哦'],
];

const alertsIn = (status: FeederStatus): string[] =>
  ALERTS.flatMap(([holds, text]) => (holds(status) ? [text] : []));

/** An offline feeder tells nothing new; that it is offline shows after a minute. */
function alertsOf(feeder: Feeder, now: number, standing: string[]): string[] {
  if (feeder.offlineSince === null) return alertsIn(statusOf(feeder));
  if (standing.includes(OFFLINE) || now - feeder.offlineSince < MINUTE) return standing;
  return [...standing, OFFLINE];
}

function warn(device: Device, summary: string): void {
  for (const member of membersOf(device)) {
    messages.create({
      type: '3',
      member_uuid: member.uuid,
      name: device.data.name,
      summary,
      description: '',
      image: '',
      is_read: false,
      device_uuid: device.uuid,
    });
  }
}

/**
 * Lets all feeders live by the clock, until the answer is called. The time since the server last ran comes first: they
 * went on feeding meanwhile.
 */
export function startFeeders(): () => void {
  const tick = () => {
    for (const row of feeders.all()) {
      try {
        touch(row);
      } catch (error) {
        console.error(`[feeder ${row.data.id}]`, error);
      }
    }
  };
  tick();
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}
