import { useCallback, useEffect, useRef, useState } from 'react';

import { resourcesFontMap } from '#/config/resources';
import { loadFonts } from '#/platform/fonts';
import { splash } from '#/platform/splash';

function loadResources(): Promise<void> {
  splash.hold();
  const fonts = Object.keys(resourcesFontMap).length ? loadFonts(resourcesFontMap) : Promise.resolve();
  // Without its fonts the app is still readable in the phone's own.
  return fonts.catch((error) => console.warn('fonts:', error));
}

/** Holds the splash screen and loads the fonts: whether these are ready, and the function that lets the splash go. */
export function useCachedResources(): [boolean, () => void] {
  // Begun while the app first draws, since the next drawing waits for it.
  const [loading] = useState(loadResources);
  const [areFontsReady, setAreFontsReady] = useState(false);
  const isHidden = useRef(false);

  useEffect(() => void loading.then(() => setAreFontsReady(true)), [loading]);

  const hideSplash = useCallback(() => {
    if (isHidden.current) return;
    isHidden.current = true;
    splash.hide();
  }, []);

  return [areFontsReady, hideSplash];
}
