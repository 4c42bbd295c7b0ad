import {
  Album,
  getPermissionsAsync,
  type GranularPermission,
  requestPermissionsAsync,
} from 'expo-media-library';

import { expoPermission } from './permission';
import { type PhotoLibraryApi } from './types';

/** Without music, which the app never saves: whoever refuses that would refuse all. */
const media: GranularPermission[] = ['photo', 'video'];

export const photoLibrary: PhotoLibraryApi = {
  ...expoPermission(
    () => getPermissionsAsync(false, media),
    () => requestPermissionsAsync(false, media),
  ),
  async save(uri, album) {
    // Adds to an album of that name. An album that is looked up first can lie where apps may not write.
    await Album.create(album, [uri]);
  },
};
