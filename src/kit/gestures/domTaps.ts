/**
 * A browser tells of every tap, whatever takes it: so no second one acts, not even on a field or on the browser's own
 * buttons.
 */
import { forgetTap, isSecondTap, noteTap, type Tappable, tellGone } from './secondTap';

/** Fields, players and links act on their own taps; no view around them does. */
export const OWN_TAPS = 'input, textarea, select, a[href], video[controls], [data-own-taps]';

/** The app's pressables by their elements. */
export const tappables = new WeakMap<Element, Tappable>();

let tap: { on: Tappable; isSecond: boolean } | undefined;

/** Whether the finger that came down last begins a second tap. */
export const isSecond = () => Boolean(tap?.isSecond);

/** The innermost thing around a place that takes taps. */
function tappableAt(place: Element): Tappable {
  for (let node: Element | null = place; node; node = node.parentElement) {
    const tappable = tappables.get(node) ?? (node.matches(`button, [role=button], ${OWN_TAPS}`) && node);
    if (tappable) return tappable;
  }
  return place;
}

/** Its time is that of the hand, however busy the page was. Events count time that may stand still while the machine sleeps. */
const tapOf = ({ clientX, clientY, timeStamp }: MouseEvent) => ({
  x: clientX,
  y: clientY,
  time: Date.now() - (performance.now() - timeStamp),
});

function beginTap(event: PointerEvent): void {
  if (!event.isPrimary) return;
  const on = tappableAt(event.target as Element);
  tap = { on, isSecond: isSecondTap(on, tapOf(event)) };
}

export function endTap(event: MouseEvent): void {
  if (!tap) return;
  const { on, isSecond } = tap;
  noteTap(on, tapOf(event), isSecond);
  // The browser's own buttons, such as those of a system question, don't tell that they go.
  if (on instanceof Element) setTimeout(() => on.isConnected || tellGone(on));
}

/** Keyboards, screen readers and scripts click without a pointer. */
const isPointed = (event: MouseEvent) => event.detail > 0;

function onClick(event: MouseEvent): void {
  if (!isPointed(event)) return;
  endTap(event);
  if (!isSecond()) return;
  event.preventDefault();
  event.stopPropagation();
}

/** A field would take the focus. */
function onMouseDown(event: MouseEvent): void {
  if (isPointed(event) && isSecond()) event.preventDefault();
}

window.addEventListener('pointerdown', beginTap, true);
window.addEventListener('mousedown', onMouseDown, true);
window.addEventListener('click', onClick, true);
window.addEventListener('input', forgetTap, true);
window.addEventListener('keydown', forgetTap, true);
