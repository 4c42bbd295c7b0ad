import { createRef, type RefObject, useLayoutEffect, useReducer, useRef } from 'react';

import { type SnapHandle } from './SnapScroller';

/** What is chosen by turning: the stop at which a scroller last stood still. */
export interface Turned {
  place: number;
  scroller: RefObject<SnapHandle | null>;
}
export const turnedTo = (place: number): Turned => ({ place, scroller: createRef() });

export const withinStops = (place: number, count: number) => Math.max(0, Math.min(place, count - 1));

interface StopsOptions {
  count: number;
  /** What the page wants shown; nothing when it leaves the scroller to itself. */
  position: number | undefined;
  /** Arrow keys that go one stop back, and one on. */
  keys: readonly [back: string, on: string];
  onTurn: () => unknown;
}

/** Lets a `SnapScroller` be turned by hand and keys, and by the page. */
export function useStops(turned: Turned, { count, position, keys, onTurn }: StopsOptions) {
  const { scroller } = turned;
  /** What the page wanted when it was told of a turn that it has not answered yet. */
  const unanswered = useRef<number>(undefined);
  /** Where the keys are turning to. */
  const goal = useRef(0);
  const [, redraw] = useReducer((times: number) => times + 1, 0);

  useLayoutEffect(() => {
    if (scroller.current!.isMoving()) return;
    const isAnswered = position !== undefined && position !== unanswered.current;
    const wanted = withinStops(isAnswered ? position : turned.place, count);
    if (wanted === turned.place) return;
    turned.place = wanted;
    scroller.current!.moveTo(wanted, false);
  });

  const onRest = (stop: number) => {
    const now = withinStops(stop, count);
    if (now === withinStops(turned.place, count)) return redraw();
    turned.place = now;
    unanswered.current = position;
    void Promise.resolve(onTurn()).finally(() => {
      unanswered.current = undefined;
      redraw();
    });
  };

  const turnTo = (stop: number) => {
    goal.current = withinStops(stop, count);
    scroller.current!.moveTo(goal.current, true);
  };
  const onKeyDown = (event: { key: string; preventDefault(): void }) => {
    // The next key may be the one that saves.
    if (event.key === 'Tab' && scroller.current!.isMoving()) scroller.current!.settle();
    const from = scroller.current!.isMoving() ? goal.current : scroller.current!.nearest();
    const stops: Record<string, number> = {
      [keys[0]]: from - 1,
      [keys[1]]: from + 1,
      Home: 0,
      End: count - 1,
    };
    const stop = stops[event.key];
    if (stop === undefined) return;
    event.preventDefault();
    turnTo(stop);
  };
  return { onRest, turnTo, onKeyDown };
}
