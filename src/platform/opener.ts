import { openBrowserAsync } from 'expo-web-browser';
import { Linking, Share } from 'react-native';

import { type OpenerApi } from './types';

export const opener: OpenerApi = {
  openUrl: (url) => Linking.openURL(url),
  openBrowser: async (url) => void (await openBrowserAsync(url)),
  // Android hands on the message alone.
  shareText: async (message, url) =>
    void (await Share.share({ message: [message, url].filter(Boolean).join(' ') })),
};
