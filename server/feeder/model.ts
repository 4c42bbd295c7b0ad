/**
 * One feeder as a thing that lives in time. Nothing here knows of records, members or the wall clock: the keeper
 * tells it the moment, and it tells what happened.
 */
import { duePortions, type FeedingSettings } from './plan';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
export const FULL_STORE = 1500;
const LOW_STORE = 150;

export interface Feeder {
  readonly id: string;
  /** The moment up to which it has lived, by its own clock. */
  clock: number;
  /** Milliseconds that its clock is ahead of the real time. */
  clockAhead: number;
  /** Null while it is online. */
  offlineSince: number | null;
  storeGrams: number;
  bowlGrams: number;
  bowlOut: boolean;
  jammed: boolean;
  privacy: boolean;
  /** Its own copy: an offline feeder goes on by what it knew last. */
  settings: FeedingSettings;
  /** When the next pet comes to the bowl. */
  nextVisit: number | null;
  visits: number;
}

/** What made food fall: button on the feeder, one-key feed from the app, plan, buffet. */
export type FeedingType = '1' | '2' | '3' | '4';

export type Happening =
  /** No grams: the food could not fall. */
  | { kind: 'feeding'; type: FeedingType; at: number; end: number; grams: number }
  /** `visit` counts the visits to this bowl, so that its pets can take turns. */
  | { kind: 'meal'; at: number; end: number; grams: number; visit: number };

export const newFeeder = (id: string, clock: number, settings: FeedingSettings): Feeder => ({
  id,
  clock,
  clockAhead: 0,
  offlineSince: clock,
  storeGrams: FULL_STORE,
  bowlGrams: 0,
  bowlOut: false,
  jammed: false,
  privacy: false,
  settings,
  nextVisit: null,
  visits: 0,
});

/** What events tell of a feeder. */
export interface FeederStatus {
  /** 2: jammed. */
  motorStatus: 1 | 2;
  plateFoodWeight: number;
  /** 2: low, 3: empty. */
  remainFoodStatus: 1 | 2 | 3;
  foodSensor: 1;
  /** 3: bowl taken out. */
  plateStatus: 1 | 3;
  privacyMode: 0 | 1;
}
export const statusOf = (feeder: Feeder): FeederStatus => ({
  motorStatus: feeder.jammed ? 2 : 1,
  plateFoodWeight: feeder.bowlOut ? 0 : feeder.bowlGrams,
  remainFoodStatus: feeder.storeGrams === 0 ? 3 : feeder.storeGrams < LOW_STORE ? 2 : 1,
  foodSensor: 1,
  plateStatus: feeder.bowlOut ? 3 : 1,
  privacyMode: feeder.privacy ? 1 : 0,
});

/** A whole number from `low` to `high` that looks like chance and is the same in every run. */
function chance(feeder: Feeder, what: string, low: number, high: number): number {
  let hash = 0x811c9dc5;
  for (const char of `${feeder.id} ${feeder.visits} ${what}`) {
    hash = Math.imul(hash ^ char.charCodeAt(0), 0x01000193);
  }
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  return low + (((hash ^ (hash >>> 13)) >>> 0) % (high - low + 1));
}

/** The only way in which food leaves the store. */
export function dispense(feeder: Feeder, type: FeedingType, asked: number): Happening {
  const able = !feeder.jammed && !feeder.bowlOut;
  const grams = able ? Math.min(feeder.storeGrams, Math.max(1, Math.round(asked))) : 0;
  feeder.storeGrams -= grams;
  feeder.bowlGrams += grams;
  if (grams) {
    const soon = feeder.clock + chance(feeder, 'hunger', 60, 600) * SECOND;
    feeder.nextVisit = Math.min(feeder.nextVisit ?? Infinity, soon);
  }
  return { kind: 'feeding', type, at: feeder.clock, end: feeder.clock + grams * 200, grams };
}

/** A pet at the bowl eats what is there, at most so many grams. */
export function eat(feeder: Feeder, appetite: number): Happening[] {
  const grams = feeder.bowlOut ? 0 : Math.min(feeder.bowlGrams, Math.round(appetite));
  feeder.bowlGrams -= grams;
  feeder.visits += 1;
  feeder.nextVisit = feeder.bowlGrams ? feeder.clock + chance(feeder, 'return', 1500, 5400) * SECOND : null;
  if (grams <= 0) return [];
  const seconds = chance(feeder, 'meal', 20, 55);
  return [
    { kind: 'meal', at: feeder.clock - seconds * SECOND, end: feeder.clock, grams, visit: feeder.visits },
  ];
}

/**
 * Lives up to `until`, and comes to the same end in one go or in many steps. The plan's entries fall as their minute
 * begins, so one that is written later in that minute waits for its next day.
 */
export function live(feeder: Feeder, until: number): Happening[] {
  // The machine's clock was put back: a little, and what was lived is not lived again; a lot, and it goes on from there.
  if (feeder.clock - until >= HOUR) setBack(feeder, until);
  const happenings: Happening[] = [];
  while (feeder.clock < until) {
    const nextMinute = (Math.floor(feeder.clock / MINUTE) + 1) * MINUTE;
    feeder.clock = Math.min(until, nextMinute, feeder.nextVisit ?? Infinity);
    if (feeder.clock === feeder.nextVisit) happenings.push(...visit(feeder));
    if (feeder.clock !== nextMinute) continue;
    for (const grams of duePortions(feeder.settings, nextMinute))
      happenings.push(dispense(feeder, '3', grams));
  }
  return happenings;
}

function visit(feeder: Feeder): Happening[] {
  const appetite = chance(feeder, 'appetite', 4, 12);
  // Nobody leaves two crumbs behind.
  return eat(feeder, feeder.bowlGrams - appetite < 3 ? feeder.bowlGrams : appetite);
}

function setBack(feeder: Feeder, clock: number): void {
  if (feeder.nextVisit !== null) feeder.nextVisit += clock - feeder.clock;
  feeder.clock = clock;
}

/** Somebody turns its clock. Forward, it lives through the time between; back, it goes on from the earlier hour. */
export function turnClock(feeder: Feeder, by: number): Happening[] {
  feeder.clockAhead += by;
  if (by > 0) return live(feeder, feeder.clock + by);
  setBack(feeder, feeder.clock + by);
  return [];
}
