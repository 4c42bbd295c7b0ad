import { DefaultTheme, NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { useMemo } from 'react';

import { appSettings } from '#/config/release';
import { useTabbarStyle } from '#/runtime/api/navigator';

import { linking, openFirstPage } from './address';
import { type Routes } from './links';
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
  const ref = useNavigationContainerRef<Routes>();
  const card = useTabbarStyle()?.backgroundColor || colors.card;
  const theme = useMemo(() => ({ ...DefaultTheme, colors: { ...colors, card } }), [card]);

  return (
    <NavigationContainer ref={ref} theme={theme} linking={linking} onReady={() => void openFirstPage(ref)}>
      <RootNavigator />
    </NavigationContainer>
  );
}
