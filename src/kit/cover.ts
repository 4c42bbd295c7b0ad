import { type RefObject, useLayoutEffect, useRef } from 'react';
import { Keyboard, Platform, type View } from 'react-native';

import { tellNewGround } from './gestures/secondTap';

/** A browser's element or a phone's view: both know their siblings. */
type Node = HTMLElement & { setNativeProps(props: object): void };

/** How many open layers lie over a view. */
const covers = new WeakMap<Node, number>();

function setInert(view: Node, isInert: boolean): void {
  if (Platform.OS === 'web') view.inert = isInert;
  else view.setNativeProps({ importantForAccessibility: isInert ? 'no-hide-descendants' : 'auto' });
}

function changeCovers(view: Node, change: 1 | -1): void {
  const count = (covers.get(view) ?? 0) + change;
  covers.set(view, count);
  setInert(view, count > 0);
}

/** For a view that is rendered but not to be used now: neither keys nor screen readers find anything in it. */
export function useInert(isInert: boolean): RefObject<View | null> {
  const view = useRef<View>(null);
  useLayoutEffect(() => setInert(view.current as unknown as Node, isInert), [isInert]);
  return view;
}

/** Moves the browser's focus into the layer. Returns what brings it back. */
function takeFocus(layer: Node): () => void {
  const before = document.activeElement as HTMLElement | null;
  layer.tabIndex = -1;
  layer.style.outline = 'none';
  layer.focus({ preventScroll: true });
  // React restores the focus itself while it removes the layer; a field would call a phone's keyboard.
  return () =>
    queueMicrotask(() => {
      const now = document.activeElement;
      const isFree = !now || now === document.body || layer.contains(now);
      const callsKeyboard = before?.matches('input, textarea') && matchMedia('(pointer: coarse)').matches;
      if (isFree && !callsKeyboard) before?.focus({ preventScroll: true });
    });
}

/**
 * For a layer over the whole screen: while it is open, neither keys nor screen readers reach what was rendered before it,
 * and the focus is inside. Afterwards the focus is back where it was.
 */
export function useCover(isOpen: boolean): RefObject<View | null> {
  const layer = useRef<View>(null);
  useLayoutEffect(() => {
    if (!isOpen) return;
    const node = layer.current as unknown as Node;
    const below: Node[] = [];
    for (let view = node.previousElementSibling; view; view = view.previousElementSibling) {
      below.push(view as Node);
    }
    const giveFocusBack = Platform.OS === 'web' ? takeFocus(node) : undefined;
    // A phone's keyboard would stay for the field below, and lie over a sheet.
    if (Platform.OS !== 'web') Keyboard.dismiss();
    below.forEach((view) => changeCovers(view, 1));
    tellNewGround();
    return () => {
      below.forEach((view) => changeCovers(view, -1));
      tellNewGround();
      giveFocusBack?.();
    };
  }, [isOpen]);
  return layer;
}
