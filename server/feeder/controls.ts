/** What a person standing beside a feeder can see of it, for the bench. */
export interface FeederView {
  /** The feeder's own id, "KSO01A0001": it names the feeder in every control. */
  deviceId: string;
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
  mode: 'unset' | 'timer' | 'buffet' | 'manual';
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
  /** Moves the feeder's clock forward; it lives through the minutes between at once. */
  forward(deviceId: string, minutes: number): FeederView;
  /** Sets its clock back to the real time. */
  resetClock(deviceId: string): FeederView;
}

export class UnknownFeeder extends Error {}
