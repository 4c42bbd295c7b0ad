import { Directory, File, Paths } from 'expo-file-system';
import { Image } from 'expo-image';

import { type FilesApi } from './types';

/** Libraries keep things of their own in the folder around it. */
const folder = new Directory(Paths.document, 'files');
const openFolder = () => folder.create({ intermediates: true, idempotent: true });
openFolder();

export const files: FilesApi = {
  documentDirectory: folder.uri.replace(/\/?$/, '/'),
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
  async clear() {
    folder.delete();
    openFolder();
    await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
  },
  toLoadable: async (uri) => uri,
};
