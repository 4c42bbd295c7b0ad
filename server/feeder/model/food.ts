import { chinaDay } from '#/records';

import { chance, type Feeder, SECOND } from './feeder';
import { isOnline } from './firmware';

/** What made food fall: button on the feeder, one-key feed from the app, plan, buffet. */
export type FeedingType = '1' | '2' | '3' | '4';

/** Food that falls, or a pet that eats: it begins at `at`, and the camera sees it until `end`. */
export type Happening =
  /** No grams: the food could not fall. */
  | { kind: 'feeding'; type: FeedingType; at: number; end: number; grams: number }
  /** `visit` counts the visits to this bowl, so that its pets can take turns. */
  | { kind: 'meal'; at: number; end: number; grams: number; visit: number; isFilmed: boolean };

const GRAM_FALLS_IN = 200;

export const canDispense = (feeder: Feeder) =>
  feeder.hasPower && !feeder.jammed && !feeder.piled && feeder.bowl !== 'out' && feeder.storeGrams > 0;

/** What has fallen on this day of its clock. */
export const gramsToday = ({ fallen, clock }: Feeder) => (fallen.day === chinaDay(clock) ? fallen.grams : 0);

/** The only way in which food leaves the store. */
export function dispense(feeder: Feeder, type: FeedingType, asked: number): Happening {
  const { clock } = feeder;
  const grams = canDispense(feeder) ? Math.min(feeder.storeGrams, Math.max(1, Math.round(asked))) : 0;
  if (grams) {
    feeder.storeGrams -= grams;
    feeder.bowlGrams += grams;
    feeder.fallen = {
      day: chinaDay(clock),
      grams: gramsToday(feeder) + grams,
      buffetAt: type === '4' ? clock : feeder.fallen.buffetAt,
    };
    const soon = clock + chance(feeder, 'hunger', 60, 600) * SECOND;
    // A buffet that fills up what was just eaten calls nobody back.
    const comes = type === '4' ? Math.max(soon, feeder.hungryAt) : soon;
    feeder.nextVisit = Math.min(feeder.nextVisit ?? Infinity, comes);
  }
  return { kind: 'feeding', type, at: clock, end: clock + grams * GRAM_FALLS_IN, grams };
}

/** A pet comes to the bowl and eats what is there, at most so many grams. */
export function eat(feeder: Feeder, appetite: number): Happening[] {
  const { clock } = feeder;
  const grams = feeder.bowl === 'out' ? 0 : Math.min(feeder.bowlGrams, Math.round(appetite));
  feeder.bowlGrams -= grams;
  feeder.visits += 1;
  feeder.hungryAt = clock + chance(feeder, 'return', 1500, 5400) * SECOND;
  feeder.nextVisit = feeder.bowlGrams ? feeder.hungryAt : null;
  // Without power nobody weighs it.
  if (grams <= 0 || !feeder.hasPower) return [];
  const end = clock + chance(feeder, 'meal', 20, 55) * SECOND;
  const isFilmed = isOnline(feeder) && !feeder.privacy;
  return [{ kind: 'meal', at: clock, end, grams, visit: feeder.visits, isFilmed }];
}
