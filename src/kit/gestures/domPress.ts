/**
 * One press at a time, told by pointer events: from the finger's touch until it lifts, slides off or starts to
 * scroll. A long press goes on when the finger slides off. Only the innermost pressable under the finger takes part; a
 * long press that it has no use for goes to the nearest one around it.
 */

import { endTap, isSecond, OWN_TAPS } from './domTaps';
import { type Tappable } from './secondTap';

const LONG_PRESS_MS = 500;
/** How far a finger may tremble before a press is no longer a long one. */
const TREMBLE = 10;
/** How far outside its view a finger still counts as on it. */
const SLACK = 20;
/** The browser sends no click after a long touch, though it is a tap. */
const CLICK_WAIT_MS = 60;
/** What still moves has moved within this time. */
const FRAMES_MS = 100;

export interface Pressable extends Tappable {
  onPress?: (event: unknown) => void;
  onLongPress?: (event: unknown) => void;
  onPressOut?: (event: unknown) => void;
  onPressedChange: (pressed: boolean) => void;
  node: () => HTMLElement | null;
}

interface Press {
  event: PointerEvent;
  owner: Pressable | null;
  longPress?: Pressable;
  isDown: boolean;
  /** A long press or a drag has used it up; no click follows. */
  isSpent: boolean;
  hasMoved?: boolean;
  timer?: ReturnType<typeof setTimeout>;
}

let press: Press | undefined;
let missingClick: ReturnType<typeof setTimeout> | undefined;

let lastScroll: Event | undefined;
window.addEventListener('scroll', (event) => (lastScroll = event), true);

/** Whether the finger comes down on a flying list: then a missing click is none. */
const stopsFlight = ({ target, timeStamp }: Event) =>
  lastScroll !== undefined &&
  timeStamp - lastScroll.timeStamp < FRAMES_MS &&
  (lastScroll.target as Node).contains(target as Node);

export function takesOwnTaps(target: EventTarget | null, view: Element): boolean {
  const control = target instanceof Element ? target.closest(OWN_TAPS) : null;
  return Boolean(control && control !== view && view.contains(control));
}

/** Called by every pressable under the finger, the innermost first. */
export function beginPress(owner: Pressable, event: PointerEvent): void {
  if (event.button > 0 || event.isPrimary === false) return;
  if (press?.event === event) {
    if (press.owner && !press.longPress && owner.onLongPress) press.longPress = owner;
    return;
  }
  endPress();
  clearTimeout(missingClick);
  if (isSecond() || takesOwnTaps(event.target, owner.node()!)) {
    press = { event, owner: null, isDown: false, isSpent: true };
    return;
  }
  const started: Press = { event, owner, isDown: true, isSpent: false, hasMoved: stopsFlight(event) };
  press = started;
  if (owner.onLongPress) started.longPress = owner;
  started.timer = setTimeout(() => {
    if (!started.longPress || started.hasMoved) return;
    started.isSpent = true;
    started.longPress.onLongPress?.(event);
  }, LONG_PRESS_MS);
  owner.onPressedChange(true);
  for (const [name, listener] of listeners) window.addEventListener(name, listener, true);
}

/** Ends the press in progress, if any; `owner` limits it to that view's own. */
export function endPress(event: unknown = press?.event, owner = press?.owner): void {
  if (!press?.isDown || press.owner !== owner) return;
  press.isDown = false;
  clearTimeout(press.timer);
  for (const [name, listener] of listeners) window.removeEventListener(name, listener, true);
  press.owner?.onPressedChange(false);
  press.owner?.onPressOut?.(event);
}

/** Whether a long press goes on: what is held is not dragged. */
export const isHeld = () => Boolean(press?.isDown && press.isSpent);

/** A drag has taken the finger over: the press ends without a click. */
export function cancelPress(): void {
  if (!press) return;
  press.isSpent = true;
  endPress();
}

/** Whether this click belongs to the view: its press began there and was not used up. */
export function isOwnClick(owner: Pressable, event: MouseEvent): boolean {
  clearTimeout(missingClick);
  // Keyboards, screen readers and scripts click without a pointer.
  return event.detail === 0 || (press?.owner === owner && !press.isSpent);
}

function onMove(event: Event): void {
  const { clientX, clientY, pointerId } = event as PointerEvent;
  if (!press || pointerId !== press.event.pointerId) return;
  if (Math.hypot(clientX - press.event.clientX, clientY - press.event.clientY) > TREMBLE) {
    clearTimeout(press.timer);
    press.hasMoved = true;
  }
  const box = press.owner?.node()?.getBoundingClientRect();
  const isOn =
    box &&
    clientX > box.left - SLACK &&
    clientX < box.right + SLACK &&
    clientY > box.top - SLACK &&
    clientY < box.bottom + SLACK;
  if (!isOn && !isHeld()) endPress(event);
}

function onUp(event: Event): void {
  const { pointerId, pointerType } = event as PointerEvent;
  if (!press || pointerId !== press.event.pointerId) return;
  const { owner, isSpent, hasMoved } = press;
  endPress(event);
  if (pointerType === 'touch' && !isSpent && !hasMoved) {
    const started = press;
    missingClick = setTimeout(() => {
      started.isSpent = true;
      endTap(event as PointerEvent);
      if (owner?.node()) owner.onPress?.(event);
    }, CLICK_WAIT_MS);
  }
}

/** Two fingers pinch; they press nothing. What one holds goes on while the other taps elsewhere. */
const onSecondFinger = (event: Event) => {
  if ((event as PointerEvent).isPrimary !== false) return;
  if (!isHeld() || press?.owner?.node()?.contains(event.target as Node)) cancelPress();
};
const onCancel = (event: Event) => endPress(event);
/** A held finger opens no menu of the browser. */
const onMenu = (event: Event) => event.preventDefault();

const listeners: [string, (event: Event) => void][] = [
  ['pointerdown', onSecondFinger],
  ['pointermove', onMove],
  ['pointerup', onUp],
  ['pointercancel', onCancel],
  ['blur', (event) => event.target === window && endPress(event)],
  ['contextmenu', onMenu],
];
