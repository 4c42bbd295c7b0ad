import { files } from './files.web';
import { type PhotoLibraryApi } from './types';
import { webPermission } from './webPermissions';

export const photoLibrary: PhotoLibraryApi = {
  ...webPermission('photos'),
  /** The browser's album is its download folder. */
  async save(uri) {
    const link = document.createElement('a');
    link.href = await files.toLoadable(uri);
    link.download = uri.slice(uri.lastIndexOf('/') + 1);
    link.click();
  },
};
