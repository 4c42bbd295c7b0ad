import { DefaultTheme, NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { appSettings } from '#/config/release';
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

type NavigationRef = ReturnType<typeof useNavigationContainerRef>;

const SECOND_TAP_MS = 300;

/** The second tap of a double tap is meant for the page that the first one left: the page that came is kept from it. */
function SecondTapGuard({ navigation }: { navigation: NavigationRef }) {
  const [isUp, setUp] = useState(false);
  useEffect(() => {
    const frontPage = () => navigation.getRootState()?.routes.at(-1)?.key;
    let front = frontPage();
    let timer: ReturnType<typeof setTimeout>;
    const stop = navigation.addListener('state', () => {
      const next = frontPage();
      if (next === front) return;
      front = next;
      setUp(true);
      clearTimeout(timer);
      timer = setTimeout(() => setUp(false), SECOND_TAP_MS);
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [navigation]);
  return isUp && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}

/** All screens of the app. */
export function Navigation() {
  const ref = useNavigationContainerRef();
  const [addressing] = useState(startAtAddress);
  const card = useTabbarStyle()?.backgroundColor || colors.card;
  const theme = useMemo(() => ({ ...DefaultTheme, colors: { ...colors, card } }), [card]);

  // Before the effects of any page: whoever listens later is asked first.
  useLayoutEffect(
    () =>
      backKey.onPress(() => {
        if (!ref.canGoBack()) return false;
        ref.goBack();
        return true;
      }),
    [ref],
  );

  return (
    <NavigationContainer ref={ref} theme={theme} {...addressing}>
      <RootNavigator />
      <SecondTapGuard navigation={ref} />
    </NavigationContainer>
  );
}
