import { useCallback, useEffect, useRef, useState } from 'react';

import { resourcesFontMap } from '#/config/resources';
import { loadFonts } from '#/platform/fonts';
import { splash } from '#/platform/splash';

function loadResources(): Promise<void> | void {
  splash.hold();
  // Without its fonts the app is still readable in the phone's own.
  return loadFonts(resourcesFontMap)?.catch((error) => console.warn('fonts:', error));
}

/** Holds the splash screen and loads the fonts: whether these are ready, and the function that lets the splash go. */
export function useCachedResources(): [boolean, () => void] {
  const [loading] = useState(loadResources);
  const [areFontsReady, setAreFontsReady] = useState(!loading);
  const isHidden = useRef(false);

  useEffect(() => void loading?.then(() => setAreFontsReady(true)), [loading]);

  const hideSplash = useCallback(() => {
    if (isHidden.current) return;
    isHidden.current = true;
    splash.hide();
  }, []);

  return [areFontsReady, hideSplash];
}
