/*
 * Sets up three demo feeders in two stages. seedFeeders creates models, devices, memberships and
 * plans at once, then returns a callback that simulates their past and must wait until the pets
 * exist. Each simulation drives one feeder object forward in time, gathers what happened in `past`
 * and hands both to placeFeeder. The callback ends by unpacking the boxed devices.
 */
import { type TimerEntry } from '#/records';

import { join, newDevice, setNetwork } from '../feeder/binding';
import { dailyPlan } from '../feeder/feedConfig';
import { feederFor } from '../feeder/feeders';
import { AT_HOME, type Habit, liveAmongPeople, liveUnseen } from '../feeder/history';
import { placeFeeder, unpack } from '../feeder/keeper';
import {
  chinaDay,
  chinaTime,
  DAY,
  type Device,
  type DeviceData,
  type DeviceMember,
  deviceMembers,
  deviceModels,
  devices,
  type Member,
  momentOf,
} from '../records';

const HISTORY_DAYS = 62;
const MONTH_DAYS = 30;

/** A day with so many visits that its list has a second page. */
const PARTY = ['09:10', '10:40', '14:00', '15:30', '16:50'].map((time): Habit => ({
  time,
  type: '2',
  grams: 20,
}));

/**
 * Each number gets the prefix, so '01F0001' becomes KSO01F0001. No membership or history is made
 * for these here.
 */
export function seedBoxes(): void {
  for (const number of ['01F0001', '01F0002', '01F0003', '01F0004', '01F0005', '02F0001'])
    unpack(newDevice(`KSO${number}`, { version: 'V1.10.0|V2.0.1' }));
}

/**
 * The demo accounts' feeders with their sharers and plans. Once their pets are there, what is returned lets them live
 * through the last two months, up to this moment.
 */
export function seedFeeders({ owner, family }: { owner: Member; family: Member }): () => void {
  for (const [name, code] of [
    ['Kestrino-One', 'KSO01'],
    ['Kestrino-Two', 'KSO02'],
    ['Kestrino-Mini', 'KSO03'],
  ] as const) {
    deviceModels.create({ name, code, image: `model-${code.toLowerCase()}.webp` });
  }

  const living = install('KSO01A0001', owner, 3, { name: '客厅喂食器', version: 'V1.10.0|V2.0.1' });
  const weekendTreat: TimerEntry = {
    time: '15:00',
    weight: 10,
    week: [6, 7],
    isOpen: 2,
    audioName: '系统默认',
  };
  const plan = dailyPlan(['07:30', '12:30', '18:30'], [weekendTreat]);
  devices.update(living.device, { data: { auto_feed_type: 'timer' }, hidden: { feed_config: plan } });
  // The day is written with the count, since 5 is the figure as of that day.
  deviceMembers.update(living.membership, { hidden: { dryer: { days: 5, day: chinaDay() } } });
  deviceMembers.update(join(family, living.device, '2'), { created: chinaTime(Date.now() - 5 * DAY) });

  const study = install('KSO01A0002', owner, 6, { name: '书房喂食器', version: 'V1.10.0|V2.0.1' });
  devices.update(study.device, { data: { auto_feed_type: 'buffet' } });

  const grandma = install('KSO01A0003', family, 2, { name: '奶奶家喂食器', version: 'V1.9.0|V2.0.1' });
  devices.update(grandma.device, { data: { auto_feed_type: 'manual' } });
  deviceMembers.update(grandma.membership, { data: { default_share: '3' } });

  return () => {
    runUntilNow(living.device, [{ time: '21:00', type: '2', grams: 10 }], PARTY);
    runUntilLastEvening(study.device);
    runUntilNow(grandma.device, [
      { time: '08:00', type: '2', grams: 20 },
      { time: '17:45', type: '1', grams: 20 },
    ]);
    seedBoxes();
  };
}

/**
 * Backdates a device and its owner's membership together. A month counts as 30 days, so 3 means 90
 * days ago.
 */
function install(
  deviceId: string,
  owner: Member,
  monthsAgo: number,
  data: Partial<DeviceData>,
): { device: Device; membership: DeviceMember } {
  const since = chinaTime(Date.now() - monthsAgo * MONTH_DAYS * DAY);
  const device = newDevice(deviceId, { ...data, create_date: since, active_date: since });
  const membership = setNetwork(join(owner, device, '1'), AT_HOME.network!);
  // `created` lies beside `data`, so the dates given to newDevice do not cover it; it is set back
  // separately on both records.
  devices.update(device, { created: since });
  deviceMembers.update(membership, { created: since });
  return { device, membership };
}

const newcomer = (device: Device) => feederFor(device, Date.now() - HISTORY_DAYS * DAY, AT_HOME);

/** Three days ago the camera was covered, and yesterday there may have been `more` to eat before the evening. */
function runUntilNow(device: Device, habits: readonly Habit[], more: readonly Habit[] = []): void {
  const feeder = newcomer(device);
  const today = momentOf(chinaDay());
  // Each call carries the same feeder on to the moment given, so the order of the calls is the
  // order of time.
  const past = liveAmongPeople(feeder, today - 3 * DAY, habits);
  // Holds for the next call alone, which spans one full China day: on the 10th, that is the 7th.
  feeder.privacy = true;
  past.push(...liveAmongPeople(feeder, today - 2 * DAY, habits));
  feeder.privacy = false;
  // Arguments are evaluated left to right, which keeps the order of time: on the 10th they add the
  // 8th, then the 9th with `more`, then the 10th up to now.
  past.push(
    ...liveAmongPeople(feeder, today - DAY, habits),
    ...liveAmongPeople(feeder, today, [...more, ...habits]),
    ...liveUnseen(feeder, Date.now(), habits),
  );
  placeFeeder(device, feeder, { past, habits });
}

/** Its camera always covered, and offline since then with little left in the store. */
function runUntilLastEvening(device: Device): void {
  const feeder = newcomer(device);
  feeder.privacy = true;
  const lastEvening = momentOf(`${chinaDay(Date.now() - DAY)}T20:14:00.000`);
  const past = liveAmongPeople(feeder, lastEvening, []);
  // `offlineSince` is the very moment at which the history stops, so no visit is recorded after
  // the connection went. seedMessages reads it later to date the offline notice.
  const now = { isConnected: false, offlineSince: lastEvening, storeGrams: 120 };
  placeFeeder(device, { ...feeder, ...now }, { past });
}
