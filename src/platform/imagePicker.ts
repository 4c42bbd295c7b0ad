import * as ImagePicker from 'expo-image-picker';

import { expoPermission } from './permission';
import { openCamera, openLibrary } from './pickImages';
import { type ImagePickerApi } from './types';

export const imagePicker: ImagePickerApi = {
  libraryPermission: expoPermission(
    ImagePicker.getMediaLibraryPermissionsAsync,
    ImagePicker.requestMediaLibraryPermissionsAsync,
  ),
  cameraPermission: expoPermission(
    ImagePicker.getCameraPermissionsAsync,
    ImagePicker.requestCameraPermissionsAsync,
  ),
  fromLibrary: openLibrary,
  fromCamera: openCamera,
};
