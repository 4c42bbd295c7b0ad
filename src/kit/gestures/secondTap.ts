import { type GestureResponderEvent } from 'react-native';

/**
 * Two taps at one place that follow each other closely are meant for one thing: what stood there at the first. Whatever has
 * come under the finger meanwhile does not act on the second. The thing itself takes as many taps as come, and a tap
 * elsewhere counts at once.
 */

/** So long may a double tap take, from the end of the first tap to the beginning of the second. */
const DOUBLE_TAP_MS = 700;
/** Who waits for a page taps again, but after this much time means something else. */
const IMPATIENT_MS = 3000;
/** Nobody has seen yet what came so lately. */
const UNSEEN_MS = 300;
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
let newSince = 0;

/** Other things stand under the finger now: a page or a layer has come or gone. */
export function tellNewGround(): void {
  newSince = Date.now();
}

/** Whether a tap that begins on a thing was meant for what stood in its place. */
export function isSecondTap(on: Tappable, { x, y, time }: Tap): boolean {
  if (!last || on === last.on || !(Math.hypot(x - last.x, y - last.y) <= SAME_PLACE)) return false;
  const gap = time - last.time;
  if (on.kind && on.kind === last.on.kind) return gap < UNSEEN_MS;
  return gap < DOUBLE_TAP_MS || (gap < IMPATIENT_MS && time - newSince < UNSEEN_MS);
}

/** Whoever has typed since the last tap means the next one as it is. */
export function forgetTap(): void {
  last = undefined;
}

/** Said at the end of every tap. After a second one, a third is still meant for what the first one tapped. */
export function noteTap(on: Tappable, tap: Tap, isSecond: boolean): void {
  last = { ...tap, on: isSecond && last ? last.on : on };
}
