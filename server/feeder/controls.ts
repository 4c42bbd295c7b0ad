import { type FeedingMode } from '#/records';

import { chinaTime, type Device, devices } from '../records';
import { allFeeders, type FeederRow, feederTime, touch } from './keeper';
import { dispense, eat, type Feeder, FULL_STORE, type Happening, turnClock } from './model';
import { isPaused, nextFeeding } from './plan';
import { gramsOf, todayOf } from './views';

/** What a person standing beside a feeder can see of it, for the bench. */
export interface FeederView {
  /** The feeder's own id, "KSO01A0001": it names the feeder in every control. */
  deviceId: string;
  /** Names its record in the links of the app's pages. */
  uuid: string;
  name: string;
  online: boolean;
  /** The feeder's own clock, China time: `2027-01-01T09:05:41.000`. */
  clock: string;
  /** Minutes that its clock is ahead of the real time. */
  clockAhead: number;
  storeGrams: number;
  /** Grams in the bowl. */
  bowlGrams: number;
  bowlOut: boolean;
  jammed: boolean;
  privacy: boolean;
  mode: FeedingMode;
  pausedToday: boolean;
  /** The next feeding of the plan as the feeder holds it, China time; null when none is coming. */
  nextFeeding: string | null;
  today: { dispensings: number; dispensedGrams: number; eatings: number; eatenGrams: number };
}

/**
 * The hands on the feeders. Every control answers the feeder as it is afterwards, and throws `UnknownFeeder`
 * for an id that no feeder has. Records and events follow by themselves.
 */
export interface FeederControls {
  list(): FeederView[];
  setOnline(deviceId: string, online: boolean): FeederView;
  setBowlOut(deviceId: string, out: boolean): FeederView;
  /** Fills the food store to the brim, or to so many grams; 0 empties it. */
  fillStore(deviceId: string, grams?: number): FeederView;
  setJammed(deviceId: string, jammed: boolean): FeederView;
  /** A pet eats now: so many grams, but no more than lie in the bowl. */
  petEats(deviceId: string, grams: number): FeederView;
  /** The feed button on the feeder. */
  pressButton(deviceId: string): FeederView;
  /** Moves the feeder's clock forward, by at most a week; it lives through the minutes between at once. */
  forward(deviceId: string, minutes: number): FeederView;
  /** Sets its clock back to the real time. */
  resetClock(deviceId: string): FeederView;
}

export class UnknownFeeder extends Error {}

const MINUTE = 60_000;
const WEEK_MINUTES = 7 * 24 * 60;
const BUTTON_GRAMS = 10;

function view(row: FeederRow, device: Device): FeederView {
  const feeder = row.data;
  const { reports, meals } = todayOf(device);
  const now = feederTime(device);
  const next = nextFeeding(feeder.settings, now);
  return {
    deviceId: feeder.id,
    uuid: device.uuid,
    name: device.data.name,
    online: feeder.offlineSince === null,
    clock: chinaTime(now),
    clockAhead: feeder.clockAhead / MINUTE,
    storeGrams: feeder.storeGrams,
    bowlGrams: feeder.bowlGrams,
    bowlOut: feeder.bowlOut,
    jammed: feeder.jammed,
    privacy: feeder.privacy,
    mode: feeder.settings.mode,
    pausedToday: isPaused(feeder.settings, now),
    nextFeeding: next === null ? null : chinaTime(next),
    today: {
      dispensings: reports.length,
      dispensedGrams: gramsOf(reports),
      eatings: meals.length,
      eatenGrams: gramsOf(meals),
    },
  };
}

/** Those that stand in somebody's home; the demo device is no thing to lay hands on. */
const inHomes = () =>
  allFeeders().flatMap((row) => {
    const device = devices.get(row.uuid);
    return device?.data.device_type === 'default' ? [{ row, device }] : [];
  });

function hand(deviceId: string, deed: (feeder: Feeder) => Happening | Happening[] | void): FeederView {
  const found = inHomes().find(({ device }) => device.data.device_id === deviceId);
  if (!found) throw new UnknownFeeder(`No feeder ${deviceId}`);
  touch(found.row, deed);
  return view(found.row, found.device);
}

function between(low: number, value: number, high: number): number {
  if (!(value >= low && value <= high)) throw new RangeError(`Not from ${low} to ${high}: ${value}`);
  return value;
}

export const feederControls: FeederControls = {
  list: () => inHomes().map(({ row, device }) => view(row, device)),
  setOnline: (deviceId, online) =>
    hand(deviceId, (feeder) => {
      feeder.offlineSince = online ? null : (feeder.offlineSince ?? Date.now());
    }),
  setBowlOut: (deviceId, out) =>
    hand(deviceId, (feeder) => {
      feeder.bowlOut = out;
    }),
  fillStore: (deviceId, grams = FULL_STORE) =>
    hand(deviceId, (feeder) => {
      feeder.storeGrams = Math.round(between(0, grams, FULL_STORE));
    }),
  setJammed: (deviceId, jammed) =>
    hand(deviceId, (feeder) => {
      feeder.jammed = jammed;
    }),
  petEats: (deviceId, grams) => hand(deviceId, (feeder) => eat(feeder, between(1, grams, FULL_STORE))),
  pressButton: (deviceId) => hand(deviceId, (feeder) => dispense(feeder, '1', BUTTON_GRAMS)),
  forward: (deviceId, minutes) =>
    hand(deviceId, (feeder) => turnClock(feeder, between(1, minutes, WEEK_MINUTES) * MINUTE)),
  resetClock: (deviceId) => hand(deviceId, (feeder) => turnClock(feeder, -feeder.clockAhead)),
};
