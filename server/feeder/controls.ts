import { type FeedingMode } from '#/records';

import { chinaTime, type Device, devices } from '../records';
import { type FeederRow, feeders, feederTime } from './feeders';
import { touch } from './keeper';
import {
  dispense,
  eat,
  type Feeder,
  FULL_STORE,
  type Happening,
  isPaused,
  MINUTE,
  nextFeeding,
  turnClock,
} from './model';
import { type Heard, heardFrom, play, voiceFrom } from './speaker';
import { gramsOf, todayOf } from './views';

const SWITCHES = [
  'hasPower',
  'isConnected',
  'bowl',
  'scaleError',
  'jammed',
  'piled',
  'failsUpdate',
  'radio',
] as const satisfies (keyof Feeder)[];
/** What a hand can set on a feeder or around it. */
export type FeederSwitches = Pick<Feeder, (typeof SWITCHES)[number]>;

/** What a person standing beside a feeder can see of it, for the bench. */
export interface FeederView extends FeederSwitches {
  /** The feeder's own id, "KSO01A0001": it names the feeder in every control. */
  deviceId: string;
  /** Names its record in the links of the app's pages. */
  uuid: string;
  name: string;
  hasOwner: boolean;
  /** Name of its home network; null while it waits for one. */
  network: string | null;
  online: boolean;
  /** The feeder's own clock, China time: `2027-01-01T09:05:41.000`. */
  clock: string;
  /** Minutes that its clock is ahead of the real time. */
  clockAhead: number;
  storeGrams: number;
  /** Grams in the bowl. */
  bowlGrams: number;
  privacy: boolean;
  /** The last thing that its loudspeaker gave. */
  heard: Heard | null;
  version: string;
  isUpdating: boolean;
  mode: FeedingMode;
  pausedToday: boolean;
  /** The next feeding of the plan as the feeder holds it, China time; null when none is coming. */
  nextFeeding: string | null;
  today: { dispensings: number; dispensedGrams: number; eatings: number; eatenGrams: number };
}

/**
 * The hands on the feeders. Every control returns the feeder as it is afterwards, and throws `UnknownFeeder`
 * for an id that no feeder has. Records and events follow by themselves.
 */
export interface FeederControls {
  list(): FeederView[];
  set(deviceId: string, switches: Partial<FeederSwitches>): FeederView;
  /** Fills the food store to the brim, or to so many grams; 0 empties it. */
  fillStore(deviceId: string, grams?: number): FeederView;
  /** A pet eats now: so many grams, but no more than lie in the bowl. */
  petEats(deviceId: string, grams: number): FeederView;
  /** The feed button on the feeder. */
  pressButton(deviceId: string): FeederView;
  /** The reset key on its back: it forgets its home network and waits for another. */
  pressReset(deviceId: string): FeederView;
  /** Moves the feeder's clock forward, by at most a week; it lives through the minutes between at once. */
  forward(deviceId: string, minutes: number): FeederView;
  /** Sets its clock back to the real time. */
  resetClock(deviceId: string): FeederView;
  /** The last voice that came out of it, as a sound file. */
  voice(deviceId: string): Buffer | undefined;
}

export class UnknownFeeder extends Error {}

const WEEK_MINUTES = 7 * 24 * 60;
const BUTTON_GRAMS = 10;

function view(row: FeederRow, device: Device): FeederView {
  const feeder = row.data;
  const { reports, meals } = todayOf(device);
  const now = feederTime(device);
  const next = nextFeeding(feeder.settings, now);
  return {
    ...(Object.fromEntries(SWITCHES.map((name) => [name, feeder[name]])) as unknown as FeederSwitches),
    deviceId: feeder.id,
    uuid: device.uuid,
    name: device.data.name,
    hasOwner: device.data.device_member_uuid !== '',
    network: feeder.network,
    online: feeder.offlineSince === null,
    clock: chinaTime(now),
    clockAhead: feeder.clockAhead / MINUTE,
    storeGrams: feeder.storeGrams,
    bowlGrams: feeder.bowlGrams,
    privacy: feeder.privacy,
    heard: heardFrom(device),
    version: feeder.version,
    isUpdating: feeder.update !== null,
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

/** Those that stand somewhere; the demo device is no thing to lay hands on. */
const real = () =>
  feeders.all().flatMap((row) => {
    const device = devices.get(row.uuid);
    return device?.data.device_type === 'default' ? [{ row, device }] : [];
  });

function named(deviceId: string): { row: FeederRow; device: Device } {
  const found = real().find(({ device }) => device.data.device_id === deviceId);
  if (!found) throw new UnknownFeeder(`No feeder ${deviceId}`);
  return found;
}

function hand(
  deviceId: string,
  action: (feeder: Feeder, device: Device) => Happening | Happening[] | void,
): FeederView {
  const found = named(deviceId);
  touch(found.row, (feeder) => action(feeder, found.device));
  return view(found.row, found.device);
}

function between(low: number, value: number, high: number): number {
  if (!(value >= low && value <= high)) throw new RangeError(`Not from ${low} to ${high}: ${value}`);
  return value;
}

export const feederControls: FeederControls = {
  list: () => real().map(({ row, device }) => view(row, device)),
  set: (deviceId, switches) => hand(deviceId, (feeder) => void Object.assign(feeder, switches)),
  fillStore: (deviceId, grams = FULL_STORE) =>
    hand(deviceId, (feeder) => {
      feeder.storeGrams = Math.round(between(0, grams, FULL_STORE));
    }),
  petEats: (deviceId, grams) => hand(deviceId, (feeder) => eat(feeder, between(1, grams, FULL_STORE))),
  pressButton: (deviceId) => hand(deviceId, (feeder) => dispense(feeder, '1', BUTTON_GRAMS)),
  pressReset: (deviceId) =>
    hand(deviceId, (feeder, device) => {
      feeder.network = null;
      play(device, '重置提示音', 'reset-beeps.wav');
    }),
  forward: (deviceId, minutes) =>
    hand(deviceId, (feeder) => turnClock(feeder, between(1, minutes, WEEK_MINUTES) * MINUTE)),
  resetClock: (deviceId) => hand(deviceId, (feeder) => turnClock(feeder, -feeder.clockAhead)),
  voice: (deviceId) => voiceFrom(named(deviceId).device),
};
