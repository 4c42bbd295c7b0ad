import { Album, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';

import { expoPermission } from './permission';
import { type PermissionApi, type PhotoLibraryApi } from './types';

/** Since Android 11 every app may add to the albums. */
const isFree = Number(Platform.Version) >= 30;
const granted = async () => 'granted' as const;
const permission: PermissionApi = isFree
  ? { status: granted, request: granted }
  : expoPermission(getPermissionsAsync, requestPermissionsAsync);

export const photoLibrary: PhotoLibraryApi = {
  ...permission,
  async save(uri, album) {
    // Adds to an album of that name. An album that is looked up first can lie where apps may not write.
    await Album.create(album, [uri]);
  },
};
