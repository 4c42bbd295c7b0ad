import { Linking } from 'react-native';

import { absent } from './absent';
import { type PushApi } from './types';

const refuse = absent('The push service');

/** This build carries no push service: the set-up fails, no event ever comes, and nobody is asked for a permission. */
export const push: PushApi = {
  init: async () => ({ code: '-1', errorMsg: 'The push service is not available on this phone.' }),
  deviceId: async () => '',
  initThirdPush: refuse,
  setLogging: () => {},
  on: () => () => {},
  permission: {
    status: async () => ({ status: 'unavailable' }),
    request: async () => ({ status: 'unavailable' }),
    openSettings: () => Linking.openSettings(),
  },
};
