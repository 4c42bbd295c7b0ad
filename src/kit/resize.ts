import { useEffect, useState } from 'react';
import { Dimensions } from 'react-native';

import { windowSize } from '#/platform/windowSize';

/** Turns a design size into screen units. */
export type Pm = (size: number | string | null | undefined) => number;
export type Orientation = 'portrait' | 'landscape';

/** On a tablet the app stands between two black margins of this width. */
export const TABLET_PADDING_LEFT_RIGHT = 150;

const TABLET_RATIO = 0.6;
/** A small phone, or half of a split screen, can be as wide for its height as a tablet. */
const TABLET_SHORT_SIDE = 600;
const DESIGN_WIDTH = { portrait: 320, landscape: 750 };
/** A window can still settle for a moment after it was turned. */
const SETTLE_MS = 1000;

export function checkIsTablet(): boolean {
  const { width, height } = windowSize();
  const shortSide = Math.min(width, height);
  return shortSide >= TABLET_SHORT_SIDE && shortSide / Math.max(width, height) > TABLET_RATIO;
}

const scales = new Map<number, Pm>();

/** One function for each scale, so that style sheets are made anew only when the scale has changed. */
function scaledBy(factor: number): Pm {
  let pm = scales.get(factor);
  if (!pm) {
    pm = (size) => (size ? parseFloat(String(size)) * factor : 0);
    scales.set(factor, pm);
  }
  return pm;
}

export function createPmFunc(orientation: Orientation = 'portrait'): Pm {
  const { width, height } = windowSize();
  const side = orientation === 'landscape' ? Math.max(width, height) : Math.min(width, height);
  const base = checkIsTablet() ? side - 2 * TABLET_PADDING_LEFT_RIGHT : side;
  return scaledBy(base / DESIGN_WIDTH[orientation]);
}

const measure = (orientation: Orientation) => ({ pm: createPmFunc(orientation), isTablet: checkIsTablet() });

/** Scale and tablet flag for one screen; it renders again when either changes. */
export function useResizeContext(orientation: Orientation = 'portrait'): { pm: Pm; isTablet: boolean } {
  const [context, setContext] = useState(() => measure(orientation));

  useEffect(() => {
    const update = () =>
      setContext((old) => {
        const next = measure(orientation);
        return next.pm === old.pm && next.isTablet === old.isTablet ? old : next;
      });
    const timers = new Set<ReturnType<typeof setTimeout>>();
    update();
    const subscription = Dimensions.addEventListener('change', () => {
      update();
      timers.add(setTimeout(update, SETTLE_MS));
    });
    return () => {
      subscription.remove();
      timers.forEach(clearTimeout);
    };
  }, [orientation]);

  return context;
}
