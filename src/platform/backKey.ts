import { BackHandler } from 'react-native';

import { type BackKeyApi } from './types';

export const backKey: BackKeyApi = {
  onPress(listener) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
