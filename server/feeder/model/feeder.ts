import { type FeedingMode, type FeedingPlan } from '#/records';

/**
 * One feeder as a thing that lives in time. Nothing in this folder knows of records, members or the wall clock: the
 * keeper tells it the moment, and it tells what happened.
 */
export interface Feeder {
  readonly id: string;
  /** The moment up to which it has lived, by its own clock. */
  clock: number;
  /** Milliseconds that its clock is ahead of the real time. */
  clockAhead: number;
  /** Main and MCU firmware, joined by "|". */
  version: string;
  hasPower: boolean;
  /** Name of the home network that it was given; null in its box and after its reset key. */
  network: string | null;
  /** Whether that network leads to the server. */
  isConnected: boolean;
  /** Null while it is online. */
  offlineSince: number | null;
  storeGrams: number;
  bowlGrams: number;
  /** Grams that the scale shows beside what lies in the bowl. */
  scaleError: number;
  bowl: 'in' | 'out' | 'faulty';
  jammed: boolean;
  /** Food has piled up at the outlet. */
  piled: boolean;
  privacy: boolean;
  /** Its own copy: an offline feeder goes on by what it knew last. */
  settings: FeedingSettings;
  /** What fell on the day of its clock, and when the buffet served last. */
  fallen: { day: string; grams: number; buffetAt: number };
  /** When the next pet comes to the bowl, and until when none is hungry again. */
  nextVisit: number | null;
  hungryAt: number;
  visits: number;
  update: FirmwareUpdate | null;
  /** The next update fails on its way. */
  failsUpdate: boolean;
  /** How it takes to a phone that wants to give it a network: "away" is out of reach. */
  radio: 'fine' | 'refusing' | 'silent' | 'away';
}

export interface FeedingSettings extends FeedingPlan {
  mode: FeedingMode;
}

export interface FirmwareUpdate {
  part: 'main' | 'mcu';
  version: string;
  since: number;
  /** The app follows an update that it asked for by its process, a file that was sent by its percent. */
  toldAs: 'process' | 'percent';
}

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const FULL_STORE = 1500;

/** As it leaves the factory; `more` is what has become of it. */
export const newFeeder = (
  id: string,
  clock: number,
  settings: FeedingSettings,
  more: Partial<Feeder> = {},
): Feeder => ({
  id,
  clock,
  clockAhead: 0,
  version: '',
  hasPower: true,
  network: null,
  isConnected: true,
  offlineSince: clock,
  storeGrams: FULL_STORE,
  bowlGrams: 0,
  scaleError: 0,
  bowl: 'in',
  jammed: false,
  piled: false,
  privacy: false,
  settings,
  fallen: { day: '', grams: 0, buffetAt: clock },
  nextVisit: null,
  hungryAt: clock,
  visits: 0,
  update: null,
  failsUpdate: false,
  radio: 'fine',
  ...more,
});

/** A whole number from `low` to `high` that looks like chance and is the same in every run. */
export function chance(feeder: Feeder, what: string, low: number, high: number): number {
  let hash = 0x811c9dc5;
  for (const char of `${feeder.id} ${feeder.visits} ${what}`) {
    hash = Math.imul(hash ^ char.charCodeAt(0), 0x01000193);
  }
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  return low + (((hash ^ (hash >>> 13)) >>> 0) % (high - low + 1));
}
