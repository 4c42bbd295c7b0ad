import { openCamera, openLibrary } from './pickImages';
import { type ImagePickerApi } from './types';
import { webPermission } from './webPermissions';

export const imagePicker: ImagePickerApi = {
  libraryPermission: webPermission('photos'),
  cameraPermission: webPermission('camera'),
  fromLibrary: openLibrary,
  fromCamera: openCamera,
};
