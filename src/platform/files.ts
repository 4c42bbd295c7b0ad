import { File, Paths } from 'expo-file-system';

import { type FilesApi } from './types';

export const files: FilesApi = {
  documentDirectory: Paths.document.uri.replace(/\/?$/, '/'),
  exists: async (uri) => new File(uri).exists,
  readText: (uri) => new File(uri).text(),
  async writeText(uri, text) {
    const file = new File(uri);
    if (!file.exists) file.create({ intermediates: true });
    file.write(text);
  },
  async remove(uri) {
    const file = new File(uri);
    if (file.exists) file.delete();
  },
  async download(url, uri, onProgress) {
    const file = new File(uri);
    try {
      // Rejects by itself for an answer outside 2xx.
      const downloaded = await File.downloadFileAsync(url, file, {
        idempotent: true,
        onProgress: ({ bytesWritten, totalBytes }) => onProgress?.(bytesWritten, totalBytes),
      });
      return downloaded.uri;
    } catch (error) {
      if (file.exists) file.delete();
      throw error;
    }
  },
  toLoadable: async (uri) => uri,
};
