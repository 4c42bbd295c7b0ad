import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useSyncExternalStore } from 'react';

import { appState } from '#/platform/appState';

/** Whether the user can see the screen that holds the component: no other page covers it, and the app is in front. */
export function useInView(): boolean {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      const stops = [
        appState.onChange(listener),
        navigation?.addListener('focus', listener),
        navigation?.addListener('blur', listener),
      ];
      return () => stops.forEach((stop) => stop?.());
    },
    [navigation],
  );
  return useSyncExternalStore(
    subscribe,
    () => appState.current() === 'active' && navigation?.isFocused() !== false,
  );
}
