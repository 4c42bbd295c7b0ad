/*
 * Puts the root navigator into its container, with a start taken from the address and a theme
 * whose card colour follows the tab bar's style. Back presses and state changes are hooked up
 * through the container's ref.
 */
import { DefaultTheme, NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';

import { appSettings } from '#/config/release';
import { tellNewGround } from '#/kit/gestures/secondTap';
import { backKey } from '#/platform/backKey';
import { useTabbarStyle } from '#/runtime/api/navigator';

import { startAtAddress } from './address';
import { RootNavigator } from './RootNavigator';

const colors = {
  primary: 'rgb(0, 122, 255)',
  background: 'rgb(255, 255, 255)',
  card: 'rgb(255, 255, 255)',
  text: 'rgb(28, 28, 30)',
  border: 'rgb(216, 216, 216)',
  notification: 'rgb(255, 59, 48)',
  ...appSettings.data.themeColors,
};

/** All screens of the app. */
export function Navigation() {
  const ref = useNavigationContainerRef();
  // Passed as a function, so it runs for the first render and not on later ones; on the web it
  // also rewrites the address bar.
  const [addressing] = useState(startAtAddress);
  const card = useTabbarStyle()?.backgroundColor || colors.card;
  const theme = useMemo(() => ({ ...DefaultTheme, colors: { ...colors, card } }), [card]);

  // Before the effects of any page: whoever listens later is asked first.
  useLayoutEffect(
    () =>
      backKey.onPress(() => {
        // With nothing to go back to, the press is reported as not handled.
        if (!ref.canGoBack()) return false;
        ref.goBack();
        return true;
      }),
    [ref],
  );

  useEffect(() => ref.addListener('state', tellNewGround), [ref]);

  return (
    <NavigationContainer ref={ref} theme={theme} {...addressing}>
      <RootNavigator />
    </NavigationContainer>
  );
}
