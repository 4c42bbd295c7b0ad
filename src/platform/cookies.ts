import { type TurboModule, TurboModuleRegistry } from 'react-native';

import { type CookiesApi } from './types';

interface Networking extends TurboModule {
  clearCookies(onCleared: () => void): void;
}

/** Web views and requests share them. */
export const cookies: CookiesApi = {
  clear: () => TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(() => {}),
};
