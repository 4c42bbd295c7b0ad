import { type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { insets } from '#/platform/insets';
import { windowSize } from '#/platform/windowSize';

/** The browser knows of no bars over the app; the phone that is drawn around it does. */
export function SafeArea({ children }: { children: ReactNode }) {
  // Renders again with each change.
  useWindowDimensions();
  return (
    <SafeAreaFrameContext.Provider value={{ x: 0, y: 0, ...windowSize() }}>
      <SafeAreaInsetsContext.Provider value={insets.initial()}>{children}</SafeAreaInsetsContext.Provider>
    </SafeAreaFrameContext.Provider>
  );
}
