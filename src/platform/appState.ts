/*
 * Narrows React Native's app states to three names: "active" and "background" pass unchanged, and
 * whatever else arrives, "unknown" for one, reads as "inactive".
 */
import { AppState, type AppStateStatus } from 'react-native';

import { type AppStateApi, type AppStateName } from './types';

const nameOf = (status: AppStateStatus): AppStateName =>
  status === 'active' || status === 'background' ? status : 'inactive';

export const appState: AppStateApi = {
  current: () => nameOf(AppState.currentState),
  onChange(listener) {
    const subscription = AppState.addEventListener('change', (status) => listener(nameOf(status)));
    return () => subscription.remove();
  },
};
