import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

import { type KeepAwakeApi } from './types';

export const keepAwake: KeepAwakeApi = {
  activate: () => activateKeepAwakeAsync(),
  deactivate: () => deactivateKeepAwake(),
};
