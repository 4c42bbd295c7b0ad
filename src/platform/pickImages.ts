import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker';

import { type PickedFile, type PickOptions } from './types';

const optionsOf = ({ media, allowsEditing, aspect, multiple, limit }: PickOptions): ImagePickerOptions => ({
  mediaTypes: media === 'all' ? ['images', 'videos'] : media,
  allowsEditing,
  aspect,
  allowsMultipleSelection: multiple,
  selectionLimit: limit,
});

const filesOf = ({ assets }: ImagePickerResult): PickedFile[] =>
  (assets ?? []).map(({ uri, fileName }) => ({ uri, name: fileName }));

/** In the browser both open its file dialog. */
export const openLibrary = async (options: PickOptions) =>
  filesOf(await launchImageLibraryAsync(optionsOf(options)));
export const openCamera = async (options: PickOptions) =>
  filesOf(await launchCameraAsync(optionsOf(options)));
