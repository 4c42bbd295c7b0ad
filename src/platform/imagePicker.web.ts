import { openCamera, openLibrary } from './pickImages';
import { type ImagePickerApi, type PickedFile, type PickOptions } from './types';
import { webPermission } from './webPermissions';

/** The browser's dialog offers every file, and the library rejects what is neither picture nor video. */
const fromDialog =
  (open: typeof openLibrary) =>
  (options: PickOptions): Promise<PickedFile[]> =>
    open(options).catch((error: unknown) => {
      if (options.media !== 'images') throw error;
      return [{ uri: '', isNoPicture: true }];
    });

export const imagePicker: ImagePickerApi = {
  libraryPermission: webPermission('photos'),
  cameraPermission: webPermission('camera'),
  fromLibrary: fromDialog(openLibrary),
  fromCamera: fromDialog(openCamera),
};
