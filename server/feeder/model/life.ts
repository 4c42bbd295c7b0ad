import { duePortions } from './automatic';
import { chance, type Feeder, HOUR, MINUTE } from './feeder';
import { proceed } from './firmware';
import { dispense, eat, type Happening } from './food';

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
    if (feeder.clock !== nextMinute || !feeder.hasPower) continue;
    for (const { type, grams } of duePortions(feeder, nextMinute))
      happenings.push(dispense(feeder, type, grams));
  }
  proceed(feeder);
  return happenings;
}

function visit(feeder: Feeder): Happening[] {
  const appetite = chance(feeder, 'appetite', 4, 12);
  // Nobody leaves two crumbs behind.
  return eat(feeder, feeder.bowlGrams - appetite < 3 ? feeder.bowlGrams : appetite);
}

function setBack(feeder: Feeder, clock: number): void {
  const by = clock - feeder.clock;
  if (feeder.nextVisit !== null) feeder.nextVisit += by;
  feeder.hungryAt += by;
  if (feeder.update) feeder.update = { ...feeder.update, since: feeder.update.since + by };
  feeder.fallen = { ...feeder.fallen, buffetAt: feeder.fallen.buffetAt + by };
  feeder.clock = clock;
}

/** Somebody turns its clock. Forward, it lives through the time between; back, it goes on from the earlier hour. */
export function turnClock(feeder: Feeder, by: number): Happening[] {
  feeder.clockAhead += by;
  if (by > 0) return live(feeder, feeder.clock + by);
  setBack(feeder, feeder.clock + by);
  return [];
}
