import { type FeederStatus } from '#/records';

import { type Feeder } from './feeder';

const LOW_STORE = 150;

/** What the scale shows: nothing without a bowl that it can weigh, less than nothing when it was set wrongly. */
export const scaleOf = (feeder: Feeder) => (feeder.bowl === 'in' ? feeder.bowlGrams + feeder.scaleError : 0);

/** Lets the scale show 0 with what lies in the bowl now. */
export function trim(feeder: Feeder): void {
  feeder.scaleError = -feeder.bowlGrams;
}

export const statusOf = (feeder: Feeder): FeederStatus => ({
  motorStatus: feeder.jammed ? 2 : 1,
  plateFoodWeight: scaleOf(feeder),
  remainFoodStatus: feeder.storeGrams === 0 ? 3 : feeder.storeGrams < LOW_STORE ? 2 : 1,
  foodSensor: feeder.piled ? 2 : 1,
  plateStatus: ({ in: 1, faulty: 2, out: 3 } as const)[feeder.bowl],
  privacyMode: feeder.privacy ? 1 : 0,
});
