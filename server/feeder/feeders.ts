import { type Device, devices, type Row, store } from '../records';
import { type Habit } from './history';
import { type Feeder, type FeedingSettings, type Happening, newFeeder } from './model';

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

export const feeders = store.collection<Feeder, Bookkeeping>('feeder');

export const feederOf = (device: Device): FeederRow | undefined => feeders.get(device.uuid);

/** The time by the feeder's clock: the pause of a day ends at its midnight. */
export const feederTime = (device: Device): number => Date.now() + (feederOf(device)?.data.clockAhead ?? 0);

/** What a feeder has to know of its device's record. */
export const settingsOf = (device: Device): FeedingSettings => ({
  mode: device.data.auto_feed_type,
  pausedDay: device.hidden.paused_day,
  config: device.hidden.feed_config,
});

/** The feeder that belongs to a device's record, as it stands there at `clock`. */
export const feederFor = (device: Device, clock: number, more: Partial<Feeder> = {}): Feeder =>
  newFeeder(device.data.device_id, clock, settingsOf(device), { version: device.data.version, ...more });

export const deviceOfId = (deviceId: string): Device | undefined =>
  devices.find(({ data }) => data.device_id === deviceId);
