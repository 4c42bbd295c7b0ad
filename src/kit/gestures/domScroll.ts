/**
 * Lets scroll views follow the mouse as they follow a finger: the first clear direction of a drag chooses the innermost
 * view that can move that way, it glides on when let go, and no click follows.
 */
import { cancelPress, isHeld } from './domPress';

export type Axis = 'x' | 'y';

export interface Scroller {
  axis: Axis;
  /** The offset at which a glide comes to rest; without it any will do. */
  restAt?: (offset: number, from: number) => number;
  onRest?: () => void;
  /** Takes what a drag asks for beyond the start of the content. */
  pull?: { move(distance: number): void; end(): void };
}

/** Movement after which a press is a drag. */
const DRAG = 6;
/** A glide goes as far as its speed would carry it in this time, slowing down on the way. */
const THROW_MS = 325;
const SHORTEST_GLIDE_MS = 200;
const LONGEST_GLIDE_MS = 3 * THROW_MS;
/** The speed of a drag is that of its last moments. */
const SPEED_MS = 80;

const scrollers = new WeakMap<Element, Scroller>();

interface Drag {
  node: HTMLElement;
  scroller: Scroller;
  /** Offset and pointer where the drag took hold. */
  offset: number;
  pointer: number;
  trail: { at: number; pointer: number }[];
}

let start: PointerEvent | undefined;
let drag: Drag | undefined;
let glide: { node: HTMLElement; frame: number } | undefined;

const offsetOf = (node: Element, axis: Axis) => (axis === 'x' ? node.scrollLeft : node.scrollTop);
const pointerOf = (event: PointerEvent, axis: Axis) => (axis === 'x' ? event.clientX : event.clientY);
const furthest = (node: Element, axis: Axis) =>
  axis === 'x' ? node.scrollWidth - node.clientWidth : node.scrollHeight - node.clientHeight;

function moveTo(node: HTMLElement, axis: Axis, offset: number): void {
  if (axis === 'x') node.scrollLeft = offset;
  else node.scrollTop = offset;
}

/** While the code moves it, the browser may not pull the view to its stops. */
const holdSnapping = (node: HTMLElement, isHeld: boolean) => {
  node.style.scrollSnapType = isHeld ? 'none' : '';
};

/** Whether a drag or the glide after it moves this view right now. */
export const isDriven = (node: Element) => drag?.node === node || glide?.node === node;

function stopGlide(): void {
  if (!glide) return;
  cancelAnimationFrame(glide.frame);
  holdSnapping(glide.node, false);
  glide = undefined;
}

/** Ends the drag or glide of this view where it stands. */
export function stopDriving(node: Element): void {
  if (drag?.node === node) endDrag();
  if (glide?.node === node) stopGlide();
}

function findScroller(
  target: Element | null,
  axis: Axis,
  towards: number,
): [HTMLElement, Scroller] | undefined {
  for (let node = target; node; node = node.parentElement) {
    if (node.matches('input, textarea, select, [contenteditable]')) return undefined;
    const allowed = getComputedStyle(node).touchAction;
    // What takes a finger's drags for itself takes the mouse's, too.
    if (allowed === 'none' || allowed === (axis === 'x' ? 'pan-y' : 'pan-x')) {
      cancelPress();
      return undefined;
    }
    const scroller = scrollers.get(node);
    if (scroller?.axis !== axis) continue;
    const offset = offsetOf(node, axis);
    const canMove = towards > 0 ? offset < furthest(node, axis) - 1 : offset > 0;
    // A wheel at its end holds the drag all the same, instead of handing it to the page.
    if (canMove || scroller.restAt || (scroller.pull && towards < 0)) return [node as HTMLElement, scroller];
  }
  return undefined;
}

function beginDrag(event: PointerEvent): void {
  const x = event.clientX - start!.clientX;
  const y = event.clientY - start!.clientY;
  if (Math.hypot(x, y) < DRAG) return;
  if (isHeld()) return endDrag();
  const axis = Math.abs(x) > Math.abs(y) ? 'x' : 'y';
  const found = findScroller(start!.target as Element, axis, axis === 'x' ? -x : -y);
  if (!found) return endDrag();
  const [node, scroller] = found;
  cancelPress();
  getSelection()?.removeAllRanges();
  holdSnapping(node, true);
  // Counted from where the press became a drag, also when the browser tells of it late.
  const pointer = pointerOf(start!, axis) + DRAG * Math.sign(axis === 'x' ? x : y);
  drag = { node, scroller, offset: offsetOf(node, axis), pointer, trail: [] };
}

function onMove(event: PointerEvent): void {
  if (event.pointerType !== 'mouse') return;
  if (!drag) beginDrag(event);
  if (!drag) return;
  const { node, scroller, offset, pointer, trail } = drag;
  const now = pointerOf(event, scroller.axis);
  trail.push({ at: event.timeStamp, pointer: now });
  const wanted = offset - (now - pointer);
  moveTo(node, scroller.axis, Math.max(0, wanted));
  scroller.pull?.move(Math.max(0, -wanted));
}

function onUp(event: PointerEvent): void {
  if (event.pointerType !== 'mouse') return;
  const ended = drag;
  endDrag();
  if (!ended) return;
  swallowClick();
  ended.scroller.pull?.end();
  const recent = ended.trail.filter(({ at }) => event.timeStamp - at < SPEED_MS);
  const [first, last] = [recent[0], recent.at(-1)];
  const speed =
    first && last && last.at > first.at ? (first.pointer - last.pointer) / (last.at - first.at) : 0;
  letGlide(ended, speed);
}

function letGlide({ node, scroller, offset: begun }: Drag, speed: number): void {
  const { axis } = scroller;
  const from = offsetOf(node, axis);
  const thrown = from + speed * THROW_MS;
  const wanted = scroller.restAt?.(thrown, begun) ?? thrown;
  const target = Math.max(0, Math.min(wanted, furthest(node, axis)));
  // The speed at which a cubic curve begins is three times its average.
  const smooth = speed ? (3 * (target - from)) / speed : 0;
  const duration = Math.max(SHORTEST_GLIDE_MS, Math.min(smooth, LONGEST_GLIDE_MS));
  const startedAt = performance.now();

  const step = () => {
    const left = Math.max(0, 1 - (performance.now() - startedAt) / duration);
    moveTo(node, axis, target - (target - from) * left ** 3);
    if (left > 0) {
      glide = { node, frame: requestAnimationFrame(step) };
    } else {
      stopGlide();
      scroller.onRest?.();
    }
  };
  step();
}

/** The browser clicks at the end of every press of the mouse, also after a drag. */
function swallowClick(): void {
  const swallow = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
  };
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
}

function endDrag(): void {
  start = drag = undefined;
  window.removeEventListener('pointermove', onMove);
  window.removeEventListener('pointerup', onUp);
  window.removeEventListener('pointercancel', onUp);
}

function onDown(event: PointerEvent): void {
  if (glide?.node.contains(event.target as Node)) {
    const { node } = glide;
    stopGlide();
    scrollers.get(node)?.onRest?.();
  }
  if (event.pointerType !== 'mouse' || event.button !== 0) return;
  endDrag();
  start = event;
  window.addEventListener('pointermove', onMove);
  window.addEventListener('pointerup', onUp);
  window.addEventListener('pointercancel', onUp);
}

let isListening = false;

/** Returns the function that ends it. */
export function followMouse(node: Element, scroller: Scroller): () => void {
  scrollers.set(node, scroller);
  if (!isListening) {
    isListening = true;
    window.addEventListener('pointerdown', onDown, true);
    window.addEventListener('wheel', stopGlide, { passive: true });
    // Pictures and links would be dragged as files.
    window.addEventListener('dragstart', (event) => event.preventDefault());
  }
  return () => {
    scrollers.delete(node);
    stopDriving(node);
  };
}
