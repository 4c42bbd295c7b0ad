import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';

import { expoPermission } from './permission';
import { type PhotoLibraryApi } from './types';

export const photoLibrary: PhotoLibraryApi = {
  ...expoPermission(getPermissionsAsync, requestPermissionsAsync),
  async save(uri, album) {
    const existing = await Album.get(album);
    if (existing) await Asset.create(uri, existing);
    else await Album.create(album, [uri]);
  },
};
