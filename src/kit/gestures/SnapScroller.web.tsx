import { type RefObject, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { followMouse, isDriven, stopDriving } from './domScroll';
import { type SnapScrollerProps } from './SnapScroller';

/** Silence after which a view is at rest, where the browser does not tell. */
const SILENCE_MS = 120;
const TELLS_END = 'onscrollend' in window;

export function SnapScroller(props: SnapScrollerProps) {
  const { axis, interval, isStepwise = false, hasKeys = true, style, contentStyle, ref, children } = props;
  const view = useRef<HTMLElement>(null);
  const latest = useRef(props);
  const isTouched = useRef(false);
  const isMoving = useRef(false);
  /** The stop at which the view last stood still. */
  const position = useRef(props.initialPosition);
  /** The stop to which keys or a tap are moving the view, until somebody takes hold of it. */
  const goal = useRef<number>(undefined);

  const offset = () => (axis === 'x' ? view.current!.scrollLeft : view.current!.scrollTop);
  /** A covered page has no size. */
  const isHidden = () => view.current!.style.display === 'none' || !latest.current.interval;
  const nearest = () => (isHidden() ? position.current : Math.round(offset() / latest.current.interval));
  const moveTo = (stop: number, animated: boolean) => {
    const node = view.current;
    if (!node) return;
    const target = stop * latest.current.interval;
    goal.current = animated ? stop : undefined;
    if (!animated) {
      node[axis === 'x' ? 'scrollLeft' : 'scrollTop'] = target;
    } else if (Math.abs(target - offset()) > 1) {
      isMoving.current = true;
      node.scrollTo({ [axis === 'x' ? 'left' : 'top']: target, behavior: 'smooth' });
    }
  };

  const rest = () => {
    isMoving.current = false;
    goal.current = undefined;
    position.current = nearest();
    latest.current.onRest(position.current);
  };
  useImperativeHandle(ref, () => ({
    moveTo,
    nearest,
    isMoving: () => isMoving.current || isTouched.current || isDriven(view.current!),
    settle() {
      const node = view.current!;
      stopDriving(node);
      const stop = goal.current ?? nearest();
      isMoving.current = false;
      position.current = stop;
      // The browser carries a finger's throw on whatever it is told, unless the view is gone for two frames.
      node.style.display = 'none';
      requestAnimationFrame(() =>
        requestAnimationFrame(() => {
          node.style.display = '';
          moveTo(stop, false);
        }),
      );
      latest.current.onRest(stop);
    },
  }));
  useLayoutEffect(() => {
    latest.current = props;
  });
  // The stops have moved when their distance changes; the view keeps standing at the same one.
  useLayoutEffect(() => void moveTo(position.current, false), [interval]); // eslint-disable-line react-hooks/exhaustive-deps

  useLayoutEffect(() => {
    const node = view.current!;
    const restUnlessHeld = () => {
      if (isTouched.current || isDriven(node)) return;
      // Keys may have chosen another stop while the view moved, even the one that it was just passing.
      if (goal.current !== undefined && goal.current !== nearest()) moveTo(goal.current, true);
      else rest();
    };
    let silence: ReturnType<typeof setTimeout>;
    const onScroll = () => {
      isMoving.current = true;
      if (TELLS_END) return;
      clearTimeout(silence);
      silence = setTimeout(restUnlessHeld, SILENCE_MS);
    };
    const onTouch = (event: TouchEvent) => {
      isTouched.current = event.touches.length > 0;
    };
    const forgetGoal = () => (goal.current = undefined);
    const events = {
      pointerdown: forgetGoal,
      wheel: forgetGoal,
      scroll: onScroll,
      scrollend: restUnlessHeld,
      touchstart: onTouch,
      touchend: onTouch,
      touchcancel: onTouch,
    };
    for (const [name, listener] of Object.entries(events)) {
      node.addEventListener(name, listener as EventListener, { passive: true });
    }
    const stopFollowing = followMouse(node, {
      axis,
      restAt: (wanted, from) => {
        const { interval: step } = latest.current;
        const stop = Math.round(wanted / step);
        const begun = Math.round(from / step);
        return step * (isStepwise ? Math.max(begun - 1, Math.min(stop, begun + 1)) : stop);
      },
      onRest: restUnlessHeld,
    });
    return () => {
      clearTimeout(silence);
      stopFollowing();
    };
  }, [axis, isStepwise]); // eslint-disable-line react-hooks/exhaustive-deps

  return (
    <View
      ref={view as unknown as RefObject<View>}
      tabIndex={hasKeys ? undefined : -1}
      style={[styles[axis], style]}
    >
      <View style={[axis === 'x' && styles.row, contentStyle]}>{children}</View>
    </View>
  );
}

const shared = { scrollbarWidth: 'none', overscrollBehavior: 'contain' };
const styles = StyleSheet.create({
  x: { ...shared, overflowX: 'auto', overflowY: 'hidden', scrollSnapType: 'x mandatory' } as object,
  y: { ...shared, overflowX: 'hidden', overflowY: 'auto', scrollSnapType: 'y mandatory' } as object,
  row: { flexDirection: 'row' },
});

export const snapStop = { scrollSnapAlign: 'center' } as ViewStyle;
export const snapPage = { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as ViewStyle;
