/*
 * Closes the app through React Native's back handler.
 */
import { BackHandler } from 'react-native';

import { type AppApi } from './types';

export const app: AppApi = {
  exit: () => BackHandler.exitApp(),
};
