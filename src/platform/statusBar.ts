import { StatusBar } from 'react-native';

import { type StatusBarApi } from './types';

/** The bar lies over the app and lets it show through: the strip that pages render beneath it gives its colour. */
export const statusBar: StatusBarApi = {
  set: (content) => StatusBar.setBarStyle(`${content}-content`, true),
  setHidden: (hidden) => StatusBar.setHidden(hidden, 'fade'),
};
