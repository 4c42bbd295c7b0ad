import * as ScreenOrientation from 'expo-screen-orientation';

import { type OrientationApi } from './types';

const locks = {
  portrait: ScreenOrientation.OrientationLock.PORTRAIT_UP,
  landscape: ScreenOrientation.OrientationLock.LANDSCAPE,
  default: ScreenOrientation.OrientationLock.DEFAULT,
};

export const orientation: OrientationApi = {
  lock: (value) => ScreenOrientation.lockAsync(locks[value]),
};
