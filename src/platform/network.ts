import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

import { type NetworkApi, type NetworkType } from './types';

function typeOf({ isConnected, type }: NetInfoState): NetworkType {
  if (!isConnected) return 'none';
  return type === 'cellular' ? 'cellular' : 'wifi';
}

export const network: NetworkApi = {
  isConnected: async () => (await network.type()) !== 'none',
  type: async () => typeOf(await NetInfo.fetch()),
  onChange(listener) {
    let known: NetworkType | undefined;
    return NetInfo.addEventListener((state) => {
      const type = typeOf(state);
      // The first report only says how things are.
      if (known && known !== type) listener(type);
      known = type;
    });
  },
};
