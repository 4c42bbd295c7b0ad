import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { showActionSheetWithOptions } from '#/kit/actionSheet';
import { Text, View } from '#/kit/elements';
import { documentPicker } from '#/platform/documentPicker';
import { imagePicker } from '#/platform/imagePicker';
import { syncStore } from '#/platform/syncStore';
import { type PermissionApi, type PickedFile, type PickOptions } from '#/platform/types';
import { showModal, showToast } from '#/runtime/api/dialogs';
import { type PageContext } from '#/runtime/context';
import { useCurrentPage } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { translateNow } from '#/services/translations';
import { type StoredFile, uploadFile, type UploadFile } from '#/services/uploads';

interface UploadError {
  status: 'error';
  message_type: string;
  message: string;
}

export interface UploadContainerProps {
  /** What a tap offers: "ImagePicker", "Camera" or "ActionSheet" with ":Images", ":Videos" or ":All"; "DocumentPicker". */
  zolappAccept?: string;
  provider?: string;
  bucket?: string;
  multiple?: boolean;
  /** Most pictures to choose at once. */
  lumappCount?: number;
  zolappAllowsEditing?: boolean;
  zolappAllowsEditingAspect?: [number, number];
  /** MIME types of documents, joined by ",". */
  zolappExtension?: string;
  /** Words that explain the permission before the phone asks for it. */
  beforeModalTitle?: string;
  beforeModalBody?: string;
  beforeModalStyleType?: string;
  /** Key of each stored file, in the order of choosing. */
  onChange?: (key: string) => unknown;
  onResponse?: (data: StoredFile['data']) => unknown;
  /** Once, when anything has been stored. */
  onResponseAll?: (data: StoredFile['data'][]) => unknown;
  onProgress?: (percent: number) => void;
  /** In place of the upload. */
  onUploadFile?: (chosen: { file: UploadFile }) => unknown;
  onError?: (error: UploadError) => unknown;
  containerStyle?: StyleProp<ViewStyle>;
  /** What lies over the children during an upload, under the percentage. Pictures shine through. */
  progressStyle?: StyleProp<ViewStyle>;
  /** The current key; not read. */
  value?: unknown;
  children?: ReactNode;
}

const MEDIA: Record<string, PickOptions['media'] | undefined> = {
  Images: 'images',
  Videos: 'videos',
  All: 'all',
};

const SHEETS: Record<string, string[] | undefined> = {
  Images: ['拍照', '从手机相册选择', '取消'],
  Videos: ['拍视频', '从手机视频选择', '取消'],
};

const toFile = ({ uri, name }: PickedFile): UploadFile => ({
  uri,
  name: name || uri.split('/').pop() || 'image.jpg',
  type: 'application/octet-stream',
});

const chooseEntry = (options: string[]) =>
  new Promise<number>((resolve) =>
    showActionSheetWithOptions(
      { options: options.map(translateNow), cancelButtonIndex: options.length - 1 },
      resolve,
    ),
  );

/** What the user has agreed to since the app started. The album can be used without the phone's own question. */
const agreed = new Set<string>();

/** Says why before the phone asks. True when the phone may be asked, or has already been. */
async function explain(
  permission: PermissionApi,
  reason: string,
  { beforeModalTitle, beforeModalBody, beforeModalStyleType = 'wechat' }: UploadContainerProps,
): Promise<boolean> {
  if (agreed.has(reason) || (await permission.status()) !== 'undetermined') return true;
  const { confirm } = await showModal({
    title: beforeModalTitle || '权限使用说明',
    content: beforeModalBody || reason,
    showCancel: true,
    cancelText: '取消',
    confirmText: '允许',
    styleType: beforeModalStyleType,
  });
  if (confirm) agreed.add(reason);
  return confirm;
}

function refuse({ onError }: UploadContainerProps, messageType: string, text: string): PickedFile[] {
  onError?.({ status: 'error', message_type: messageType, message: `${text}(${messageType})` });
  return [];
}

const pickOptions = (media: PickOptions['media'], props: UploadContainerProps): PickOptions => ({
  media,
  allowsEditing: props.zolappAllowsEditing ?? false,
  aspect: props.zolappAllowsEditing ? props.zolappAllowsEditingAspect : undefined,
});

async function fromLibrary(media: PickOptions['media'], props: UploadContainerProps) {
  // A phone that never asks for its album never says either that it was allowed.
  const isExplained = syncStore.getString(MMKV_KEYS_APP.isAlbumExplained) === 'true';
  if (!isExplained && !(await explain(imagePicker.libraryPermission, '是否允许使用相册上传图片？', props))) {
    return refuse(props, 'modalCancel', '请授权使用相册上传图片');
  }
  syncStore.set(MMKV_KEYS_APP.isAlbumExplained, 'true');
  const { multiple = false, lumappCount = 1 } = props;
  try {
    return await imagePicker.fromLibrary({ ...pickOptions(media, props), multiple, limit: lumappCount });
  } catch (error) {
    console.error('UploadContainer: library', error);
    showToast({ title: 'App 访问相册失败' });
    return [];
  }
}

async function fromCamera(media: PickOptions['media'], props: UploadContainerProps) {
  if (!(await explain(imagePicker.cameraPermission, '是否允许使用相机拍照上传图片？', props))) {
    return refuse(props, 'modalCancel', '请授权使用相机拍照上传图片');
  }
  if ((await imagePicker.cameraPermission.request()) !== 'granted') {
    showToast({ title: '请在系统设置允许访问相机' });
    return refuse(props, 'requestCameraPermissionsAsyncFail', '请在系统设置允许访问相机');
  }
  return imagePicker.fromCamera(pickOptions(media, props));
}

async function pick(props: UploadContainerProps): Promise<PickedFile[]> {
  const [source, kind = ''] = (props.zolappAccept || 'ImagePicker:Images').split(':');
  const media = MEDIA[kind];
  const sheet = SHEETS[kind];
  if (source === 'DocumentPicker') {
    return documentPicker.pick({ types: props.zolappExtension?.split(','), multiple: props.multiple });
  }
  if (source === 'ImagePicker' && media) return fromLibrary(media, props);
  if (source === 'Camera' && media) return fromCamera(media, props);
  if (source === 'ActionSheet' && media && sheet) {
    const entry = await chooseEntry(sheet);
    if (entry === 0) return fromCamera(media, props);
    if (entry === 1) return fromLibrary(media, props);
  }
  return [];
}

/** Stores one file. Its page knows meanwhile that a form without it is not complete. */
async function store(file: UploadFile, props: UploadContainerProps, page: PageContext | null) {
  const { provider, bucket, onProgress } = props;
  onProgress?.(0);
  if (page) page.uploads += 1;
  try {
    return await uploadFile(file, provider, bucket, onProgress);
  } catch (error) {
    showToast({ title: '上传失败' });
    throw error;
  } finally {
    if (page) page.uploads -= 1;
  }
}

/** One tap, from the choice to the last upload. It goes on when the container has left the screen meanwhile. */
async function chooseAndUpload(props: UploadContainerProps, page: PageContext | null): Promise<void> {
  // The sheet that holds the container may have been closed and opened again.
  if (page && !pageActions(page).checkUploads()) return;
  const { onUploadFile, onChange, onResponse, onResponseAll } = props;
  const stored: StoredFile['data'][] = [];
  const picked = await pick(props);
  if (picked.some(({ isNoPicture }) => isNoPicture)) {
    showToast({ title: '这不是图片，请重新选择' });
    return;
  }
  for (const file of picked.map(toFile)) {
    if (onUploadFile) {
      await onUploadFile({ file });
      continue;
    }
    const answer = await store(file, props, page);
    if (!answer) continue;
    onChange?.(answer.key);
    onResponse?.(answer.data);
    stored.push(answer.data);
  }
  if (stored.length) onResponseAll?.(stored);
}

/**
 * Whatever stands in it becomes a button that takes pictures, videos or documents from the user and stores them. It
 * says how far that is.
 */
export function UploadContainer(props: UploadContainerProps) {
  const page = useCurrentPage();
  const [percent, setPercent] = useState<number>();
  const onProgress = (now: number) => {
    setPercent(now);
    props.onProgress?.(now);
  };
  const start = () =>
    chooseAndUpload({ ...props, onProgress }, page)
      .catch((error) => console.error('UploadContainer', props.zolappAccept, error))
      .finally(() => setPercent(undefined));
  return (
    <View
      style={props.containerStyle}
      accessibilityRole="button"
      onClick={percent === undefined ? start : undefined}
    >
      {props.children}
      {percent !== undefined && (
        <View style={[styles.progress, props.progressStyle]}>
          <Text>{percent}%</Text>
        </View>
      )}
    </View>
  );
}
UploadContainer.displayName = 'PivoraUploadContainer';

const styles = StyleSheet.create({
  progress: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFCC',
  },
});
