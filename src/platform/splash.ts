import * as SplashScreen from 'expo-splash-screen';

import { type SplashApi } from './types';

export const splash: SplashApi = {
  hold: () => void SplashScreen.preventAutoHideAsync(),
  hide: () => SplashScreen.hide(),
};
