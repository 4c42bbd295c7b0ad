/**
 * Keeps the feeders alive, and everybody else informed: what happens to a feeder becomes records, device fields,
 * messages and events here and nowhere else.
 */
import { recordedStatus } from '#/records';

import { type Device, devices, store } from '../records';
import { keepLoops } from '../videos';
import { alertsOf, warn } from './alerts';
import { announce, announceChange } from './events';
import { feederFor, feederOf, type FeederRow, feeders, settingsOf } from './feeders';
import { type Habit, liveUnseen } from './history';
import { type Feeder, type Happening, instruct, isOnline, isPaused, live, MINUTE, statusOf } from './model';
import { keepReport } from './reports';
import { tellProgress, tellUpdateEnd } from './updates';

/** Saves an idle feeder this often; the next start reads from it how long the server was down. */
const KEEP_EVERY = 10 * MINUTE;
/** So long without the server, and the people of the demo world have gone on with their day. */
const ABSENCE = 6 * 60 * MINUTE;

/** Puts a feeder behind a device, with what it has lived through so far: that is recorded, but no news to anybody. */
export function placeFeeder(
  device: Device,
  feeder: Feeder,
  { past = [], habits }: { past?: Happening[]; habits?: readonly Habit[] } = {},
): void {
  store.transaction(() => {
    devices.update(device, { data: fieldsOf(feeder) });
    const alerts = alertsOf(device, feeder, Date.now(), []);
    feeders.create(feeder, { uuid: device.uuid, hidden: { untold: [], alerts, habits } });
    for (const it of past) if (it.grams) keepReport(device, it);
  });
}

/** Puts a new feeder beside the phones, still to be given a network. */
export const unpack = (device: Device): void => placeFeeder(device, feederFor(device, Date.now()));

/** Hands plan, mode and pause to the feeder. */
export function settingsChanged(device: Device): void {
  const row = feederOf(device);
  if (row) touch(row, (feeder) => instruct(feeder, settingsOf(device)));
  announceChange(device);
}

/** Lets a feeder live up to this moment, does something to it, and keeps what came of both. */
export function touch(row: FeederRow, action?: (feeder: Feeder) => Happening | Happening[] | void): void {
  const device = devices.get(row.uuid);
  if (!device) return;
  const now = Date.now();
  const feeder = { ...row.data };
  const time = now + feeder.clockAhead;
  const lived = time - feeder.clock;
  const { habits } = row.hidden;
  const happenings = habits && lived > ABSENCE ? liveUnseen(feeder, time, habits) : live(feeder, time);
  if (action) happenings.push(...[action(feeder) ?? []].flat());
  feeder.offlineSince = isOnline(feeder) ? null : (feeder.offlineSince ?? now);

  const alerts = alertsOf(device, feeder, now, row.hidden.alerts);
  const isNews =
    happenings.length > 0 ||
    isPauseTurned(row.data, feeder) ||
    feeder.offlineSince !== row.data.offlineSince ||
    feeder.update !== row.data.update ||
    String(alerts) !== String(row.hidden.alerts);
  if (!action && !isNews && lived < KEEP_EVERY) return;
  settle(
    device,
    row,
    feeder,
    alerts,
    happenings.map((it) => notAfter(it, now)),
  );
}

/** Whether the clock has ended the pause of a day, or was put back into it. */
const isPauseTurned = ({ settings, clock }: Feeder, now: Feeder) =>
  isPaused(settings, clock) !== isPaused(settings, now.clock);

function settle(
  device: Device,
  row: FeederRow,
  feeder: Feeder,
  alerts: string[],
  happenings: Happening[],
): void {
  const before = row.data;
  const wasOnline = before.offlineSince === null;
  const online = feeder.offlineSince === null;
  const untold = [...row.hidden.untold, ...happenings];
  const news = online ? untold.filter((it) => it.grams > 0) : [];
  const fields = fieldsOf(feeder);
  const isChanged = Object.entries(fields).some(
    ([name, value]) => device.data[name as keyof typeof fields] !== value,
  );

  store.transaction(() => {
    const begun = alerts.filter((text) => !row.hidden.alerts.includes(text));
    feeders.update(row, { data: feeder, hidden: { untold: online ? [] : untold, alerts } });
    // Nobody asks what a feeder without an owner did.
    if (device.data.device_member_uuid) for (const it of news) keepReport(device, it);
    if (wasOnline && !before.privacy) keepLoops(device, before.clock - before.clockAhead, Date.now());
    if (online && isChanged) devices.update(device, { data: fields });
    for (const text of begun) warn(device, text);
  });

  if (isPauseTurned(before, feeder)) announceChange(device);
  if (!online) {
    if (wasOnline) announce(device, { type: 'deviceOffLine' });
    return;
  }
  if (before.update && !feeder.update)
    tellUpdateEnd(device, before.update, feeder.version !== before.version);
  if (!wasOnline) announce(device, { type: 'deviceConnect' });
  const report = wasOnline ? happenings.findLast((it) => it.kind === 'feeding') : undefined;
  if (!wasOnline || isChanged || happenings.length) {
    announce(device, {
      type: 'deviceStatusUpdate',
      data: statusOf(feeder),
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

const fieldsOf = (feeder: Feeder) => ({ ...recordedStatus(statusOf(feeder)), version: feeder.version });

const reportOf = (device: Device, weight: number) => ({
  clientid: device.data.device_id,
  payload: { action: 'outFoodReport', code: weight ? '1' : '0', weight },
});

/**
 * Lets all feeders live by the clock, until the returned function is called. The time since the server last ran comes first: they
 * went on feeding meanwhile.
 */
export function startFeeders(): () => void {
  const tick = () => {
    for (const row of feeders.all()) {
      try {
        touch(row);
        tellProgress(row);
      } catch (error) {
        console.error(`[feeder ${row.data.id}]`, error);
      }
    }
  };
  tick();
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}
