import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { type ScrollView } from 'react-native';

import { cancelPress } from './domPress';
import { followMouse } from './domScroll';
import { type Scrolling } from './useScrolling';

/** How far the content stands down while it is refreshed. */
const REFRESHER_HEIGHT = 56;

/** How far a finger may tremble while it taps. */
const TREMBLE = 10;

/** The further the pull, the less the content follows. */
const resisted = (distance: number) => (distance * 150) / (distance + 200);

const slide = (content: HTMLElement, distance: number, isSmooth: boolean) => {
  content.style.transition = isSmooth ? 'transform 200ms ease-out' : 'none';
  content.style.transform = distance ? `translateY(${distance}px)` : '';
};

export function useScrolling(view: RefObject<ScrollView | null>, scrolling: Scrolling): void {
  const { axis, isRefreshing } = scrolling;
  const isPullable = Boolean(scrolling.onPull);
  const latest = useRef(scrolling);
  useLayoutEffect(() => {
    latest.current = scrolling;
  });

  const nodes = () => {
    const node = view.current!.getScrollableNode() as HTMLElement;
    return { node, content: node.firstElementChild as HTMLElement };
  };

  useEffect(() => {
    if (isPullable) slide(nodes().content, isRefreshing ? REFRESHER_HEIGHT : 0, true);
  }, [isPullable, isRefreshing]); // eslint-disable-line react-hooks/exhaustive-deps

  useEffect(() => {
    const { node, content } = nodes();
    if (!isPullable) return followMouse(node, { axis });

    let pulled = 0;
    const pull = {
      move(distance: number) {
        if (latest.current.isRefreshing) return;
        pulled = resisted(distance);
        slide(content, pulled, false);
      },
      end() {
        if (latest.current.isRefreshing) return;
        const isEnough = pulled >= REFRESHER_HEIGHT;
        pulled = 0;
        slide(content, isEnough ? REFRESHER_HEIGHT : 0, true);
        if (isEnough) latest.current.onPull?.();
      },
    };
    const stopFollowing = followMouse(node, { axis, pull });
    const stopTouch = followPull(node, pull);
    node.style.overscrollBehaviorY = 'contain';
    return () => {
      stopFollowing();
      stopTouch();
      node.style.overscrollBehaviorY = '';
    };
  }, [axis, isPullable]); // eslint-disable-line react-hooks/exhaustive-deps
}

/** A finger that starts downwards at the top of the content pulls; the browser scrolls for every other. */
function followPull(node: HTMLElement, pull: { move(distance: number): void; end(): void }): () => void {
  let start: Touch | undefined;
  let isPulling: boolean | undefined;

  const onStart = (event: TouchEvent) => {
    start = event.touches.length === 1 && node.scrollTop <= 0 ? event.touches[0] : undefined;
    isPulling = undefined;
  };
  const onMove = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (!start || !touch || isPulling === false) return;
    const down = touch.clientY - start.clientY;
    if (isPulling === undefined) {
      isPulling = event.cancelable && down > 0 && down > Math.abs(touch.clientX - start.clientX);
      if (!isPulling) return;
    }
    // Some browsers tell of the first pixel already, and no tap is without one.
    if (down > TREMBLE) cancelPress();
    if (event.cancelable) event.preventDefault();
    pull.move(Math.max(0, down));
  };
  const onEnd = () => {
    if (isPulling) pull.end();
    start = isPulling = undefined;
  };
  node.addEventListener('touchstart', onStart, { passive: true });
  node.addEventListener('touchmove', onMove, { passive: false });
  node.addEventListener('touchend', onEnd);
  node.addEventListener('touchcancel', onEnd);
  return () => {
    node.removeEventListener('touchstart', onStart);
    node.removeEventListener('touchmove', onMove);
    node.removeEventListener('touchend', onEnd);
    node.removeEventListener('touchcancel', onEnd);
  };
}
