import { type GestureResponderEvent } from 'react-native';

/**
 * The second half of a double tap is meant for what the first one tapped. Whatever else is under the finger by then does not
 * act, nor does what has only just come there: nobody has seen it yet. The thing itself takes as many taps as come, and a tap
 * elsewhere counts at once.
 */

/** From the end of the first tap to the beginning of the second. */
const DOUBLE_TAP_MS = 300;
/** So long it takes to see what has come, and to choose it. */
const NEW_MS = 700;
/** Who has waited so long without a tap means whatever comes. */
const LONG_WAIT_MS = 3000;
/** Taps at one place are no further apart. */
const SAME_PLACE = 24;

export interface Tap {
  x: number;
  y: number;
  /** As `Date.now()` tells it. */
  time: number;
}
/** Anything that is one and the same to the user. */
export type Tappable = object & {
  /** When it has come, as `Date.now()` tells it. */
  since?: number;
  /** Keys of one kind do the same on every page, such as the way back: several may be pressed in a row. */
  kind?: string;
};

/** A tap on a phone; one by a screen reader has no place. */
export const tapOf = (event?: GestureResponderEvent): Tap => ({
  x: event?.nativeEvent?.pageX ?? NaN,
  y: event?.nativeEvent?.pageY ?? NaN,
  time: Date.now(),
});

let last: (Tap & { on: Tappable }) | undefined;
let groundSince = 0;

/** Another page is in front, perhaps one that has been there before, or a layer lies over it. */
export function tellNewGround(): void {
  groundSince = Date.now();
}

/** Said by whatever goes: where the last tap was on it, something else has moved under the finger. */
export function tellGone(on: Tappable): void {
  if (last?.on === on && groundSince < last.time) tellNewGround();
}

/** Whether a tap that begins on a thing was meant for what stood in its place. */
export function isSecondTap(on: Tappable, { x, y, time }: Tap): boolean {
  if (!last || on === last.on || !(Math.hypot(x - last.x, y - last.y) <= SAME_PLACE)) return false;
  // Below zero when the phone's clock was put back, and by up to a millisecond between the quickest taps.
  const gap = Math.abs(time - last.time);
  const isNew = time - Math.max(groundSince, on.since ?? 0) < NEW_MS;
  const isOfKind = on.kind && on.kind === last.on.kind;
  return gap < DOUBLE_TAP_MS || (gap < LONG_WAIT_MS && isNew && !isOfKind);
}

/** Whoever has typed since the last tap means the next one as it is. */
export function forgetTap(): void {
  last = undefined;
}

/** Said at the end of every tap. One that did not count changes nothing: whoever goes on tapping is heard soon. */
export function noteTap(on: Tappable, tap: Tap, isSecond: boolean): void {
  if (!isSecond) last = { ...tap, on };
}
