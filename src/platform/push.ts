import { Linking } from 'react-native';

import { absent } from './absent';
import { type PushApi } from './types';

const refuse = absent('推送服务');

/** This build carries no push service: the set-up fails, no event ever comes, and nobody is asked for a permission. */
export const push: PushApi = {
  init: async () => ({ code: '-1', errorMsg: '此手机上没有推送服务' }),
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
