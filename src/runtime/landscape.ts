import { useEffect } from 'react';

import { useInView } from '#/kit/inView';
import { navigationBar } from '#/platform/navigationBar';
import { orientation } from '#/platform/orientation';
import { statusBar } from '#/platform/statusBar';

/** Turns the phone on its side and gives the page all of its screen; `false` gives both back. */
export async function setLandscape(isOn: boolean): Promise<void> {
  statusBar.setHidden(isOn);
  navigationBar.setHidden(isOn);
  // A window of a browser can't be turned; the page is still to be seen in it.
  await orientation
    .lock(isOn ? 'landscape' : 'portrait')
    .catch((error: unknown) => console.warn('setLandscape', error));
}

/** How many pages want it. Of two that follow one another, the first may let go after the second has begun. */
let holders = 0;

/** The same for as long as `isOn` holds and the page can be seen. */
export function useLandscape(isOn = true): void {
  const isInView = useInView();
  const isTurned = isOn && isInView;
  useEffect(() => {
    if (!isTurned) return;
    if (++holders === 1) void setLandscape(true);
    return () => {
      if (--holders === 0) void setLandscape(false);
    };
  }, [isTurned]);
}
