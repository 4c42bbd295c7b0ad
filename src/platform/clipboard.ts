import * as Clipboard from 'expo-clipboard';

import { type ClipboardApi } from './types';

export const clipboard: ClipboardApi = {
  getText: () => Clipboard.getStringAsync(),
  async setText(text) {
    if (!(await Clipboard.setStringAsync(text))) throw new Error('The clipboard did not take the text.');
  },
};
