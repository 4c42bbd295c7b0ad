import { BackHandler } from 'react-native';

import { listen, press } from './backKeyListeners';
import { type BackKeyApi } from './types';

let subscription: { remove(): void } | undefined;

/** The phone asks the latest subscriber first, and the navigation's library subscribes, too, as it mounts. */
function comeFirst(): void {
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', press);
}

export const backKey: BackKeyApi = {
  onPress(listener) {
    setTimeout(comeFirst);
    return listen(listener);
  },
};
