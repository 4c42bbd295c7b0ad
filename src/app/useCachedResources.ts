import { useCallback, useEffect, useRef, useState } from 'react';

import { resourcesFontMap } from '#/config/resources';
import Home from '#/pages/home/Screen';
import { loadFonts } from '#/platform/fonts';
import { splash } from '#/platform/splash';

/** A start that is complete at once is worth this wait; a slow server is waited for on the home page. */
const HOME_PATIENCE_MS = 100;

/** Lets home ask for what it shows first. */
export const loadHome = () =>
  Promise.race([Home.prepare(), new Promise<void>((resolve) => setTimeout(resolve, HOME_PATIENCE_MS))]);

function loadResources(opensAtOnce: boolean): Promise<unknown> | void {
  splash.hold();
  const home = opensAtOnce && loadHome();
  // Without its fonts the app is still readable in the phone's own.
  const fonts = loadFonts(resourcesFontMap)?.catch((error) => console.warn('fonts:', error));
  if (home || fonts) return Promise.all([home, fonts]);
}

/**
 * Holds the splash screen, and loads the fonts and, for a start that opens the pages at once, what home shows first.
 * Returns whether all this is ready, and the function that lets the splash go.
 */
export function useCachedResources(opensAtOnce: boolean): [boolean, () => void] {
  const [loading] = useState(() => loadResources(opensAtOnce));
  const [isReady, setReady] = useState(!loading);
  const isHidden = useRef(false);

  useEffect(() => void loading?.then(() => setReady(true)), [loading]);

  const hideSplash = useCallback(() => {
    if (isHidden.current) return;
    isHidden.current = true;
    splash.hide();
  }, []);

  return [isReady, hideSplash];
}
