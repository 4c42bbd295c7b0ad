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

const filesOf = ({ assets }: ImagePickerResult, { media }: PickOptions): PickedFile[] =>
  (assets ?? []).map(({ uri, fileName, type, width }) => ({
    uri,
    name: fileName,
    // What can't be decoded has no size.
    isNoPicture: media === 'images' && !(type === 'image' && width > 0),
  }));

/** In the browser both open its file dialog. */
export const openLibrary = async (options: PickOptions) =>
  filesOf(await launchImageLibraryAsync(optionsOf(options)), options);
export const openCamera = async (options: PickOptions) =>
  filesOf(await launchCameraAsync(optionsOf(options)), options);
