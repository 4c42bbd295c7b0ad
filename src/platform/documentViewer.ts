import { File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';

import { type DocumentViewerApi } from './types';

const GRANT_READ = 1;

export const documentViewer: DocumentViewerApi = {
  async open(address) {
    const isRemote = /^https?:/.test(address);
    const file = isRemote
      ? await File.downloadFileAsync(address, Paths.cache, { idempotent: true })
      : new File(address);
    await startActivityAsync('android.intent.action.VIEW', {
      data: file.contentUri,
      type: file.type,
      flags: GRANT_READ,
    });
  },
};
