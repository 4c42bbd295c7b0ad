import { type ClipboardApi } from './types';

/** Few starts need it. */
const loadClipboard = () => import('expo-clipboard');

export const clipboard: ClipboardApi = {
  getText: async () => (await loadClipboard()).getStringAsync(),
  async setText(text) {
    if (!(await (await loadClipboard()).setStringAsync(text)))
      throw new Error('The clipboard did not take the text.');
  },
};
