import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import { cancelPress } from './domPress';
import { type LiftAreaProps } from './LiftArea';

const HOLD_MS = 300;
/** How far a hand may tremble while it holds. */
const TREMBLE = 8;

export function LiftArea({ style, children, ...handlers }: LiftAreaProps) {
  const node = useRef<HTMLElement>(null);
  const latest = useRef(handlers);
  useLayoutEffect(() => {
    latest.current = handlers;
  });

  useEffect(() => {
    const area = node.current!;
    let start: PointerEvent | undefined;
    let hold: ReturnType<typeof setTimeout>;
    let isLifted = false;

    const onMove = (event: PointerEvent) => {
      if (event.pointerId !== start?.pointerId) return;
      const [x, y] = [event.clientX - start.clientX, event.clientY - start.clientY];
      if (isLifted) {
        // Or the mouse would scroll the list, too.
        event.stopPropagation();
        if (Math.hypot(x, y) > TREMBLE) cancelPress();
        latest.current.onCarry(x, y);
      } else if (Math.hypot(x, y) > TREMBLE) end();
    };
    const end = () => {
      clearTimeout(hold);
      start = undefined;
      for (const name of ['pointerup', 'pointercancel']) window.removeEventListener(name, end, true);
      window.removeEventListener('pointermove', onMove, true);
      if (isLifted) latest.current.onDrop();
      isLifted = false;
    };
    const onDown = (event: PointerEvent) => {
      if (latest.current.isFixed || !event.isPrimary || event.button !== 0) return;
      start = event;
      hold = setTimeout(() => {
        isLifted = true;
        latest.current.onLift();
      }, HOLD_MS);
      for (const name of ['pointerup', 'pointercancel']) window.addEventListener(name, end, true);
      window.addEventListener('pointermove', onMove, true);
    };
    /** A finger that carries something scrolls nothing, and opens no menu. */
    const hinder = (event: Event) => isLifted && event.preventDefault();

    area.addEventListener('pointerdown', onDown);
    area.addEventListener('touchmove', hinder, { passive: false });
    area.addEventListener('contextmenu', hinder);
    return end;
  }, []);

  return (
    <View ref={node as unknown as RefObject<View>} style={style}>
      {children}
    </View>
  );
}
