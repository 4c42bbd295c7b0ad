import * as ImagePicker from 'expo-image-picker';

import { expoPermission } from './permission';
import { type ImagePickerApi, type PickedFile, type PickOptions } from './types';

const optionsOf = ({ media, allowsEditing, aspect, multiple, limit }: PickOptions) =>
  ({
    mediaTypes: media === 'all' ? ['images', 'videos'] : media,
    allowsEditing,
    aspect,
    allowsMultipleSelection: multiple,
    selectionLimit: limit,
  }) satisfies ImagePicker.ImagePickerOptions;

const filesOf = ({ assets }: ImagePicker.ImagePickerResult): PickedFile[] =>
  (assets ?? []).map(({ uri, fileName }) => ({ uri, name: fileName }));

export const imagePicker: ImagePickerApi = {
  libraryPermission: expoPermission(
    ImagePicker.getMediaLibraryPermissionsAsync,
    ImagePicker.requestMediaLibraryPermissionsAsync,
  ),
  cameraPermission: expoPermission(
    ImagePicker.getCameraPermissionsAsync,
    ImagePicker.requestCameraPermissionsAsync,
  ),
  fromLibrary: async (options) => filesOf(await ImagePicker.launchImageLibraryAsync(optionsOf(options))),
  fromCamera: async (options) => filesOf(await ImagePicker.launchCameraAsync(optionsOf(options))),
};
