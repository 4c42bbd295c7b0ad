import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';

import { ActionSheetProvider } from '#/kit/actionSheet';
import { FloatingRoot } from '#/kit/floating';
import { documentPicker } from '#/platform/documentPicker';
import { imagePicker } from '#/platform/imagePicker';
import { type PermissionStatus, type PickedFile } from '#/platform/types';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { AppOverlays } from '#/runtime/overlays/AppOverlays';
import { pageActions } from '#/runtime/pageActions';
import { type StoredFile, uploadFile } from '#/services/uploads';
import { fakeNavigation } from '#/test/fakeNavigation';

import { UploadContainer, type UploadContainerProps } from './UploadContainer';

jest.mock('#/services/uploads', () => ({ uploadFile: jest.fn() }));
jest.mock('#/services/analytics', () => ({ sendAnalyticsEvent() {}, getCurrentPageRoute: () => ({}) }));
const upload = jest.mocked(uploadFile);

const pictures: PickedFile[] = [
  { uri: 'file:///1.jpg', name: 'cat.jpg' },
  { uri: 'file:///2.jpg' },
  { uri: 'file:///3.jpg' },
];
const { libraryPermission, cameraPermission } = imagePicker;
const fromLibrary = jest.spyOn(imagePicker, 'fromLibrary');
const fromCamera = jest.spyOn(imagePicker, 'fromCamera');
const pickDocuments = jest.spyOn(documentPicker, 'pick');
const onChange = jest.fn();
const onResponse = jest.fn();
const onResponseAll = jest.fn();
const onError = jest.fn();

function permit(status: PermissionStatus, answer: PermissionStatus = status) {
  for (const permission of [libraryPermission, cameraPermission]) {
    jest.spyOn(permission, 'status').mockResolvedValue(status);
    jest.spyOn(permission, 'request').mockResolvedValue(answer);
  }
}
const tap = (text: string) => act(async () => void fireEvent.click(screen.getByText(text)));

function show(props: UploadContainerProps = {}) {
  const callbacks = { onChange, onResponse, onResponseAll, onError };
  return render(
    <FloatingRoot>
      <ActionSheetProvider>
        <UploadContainer {...callbacks} {...props}>
          <Text>avatar</Text>
        </UploadContainer>
      </ActionSheetProvider>
      <AppOverlays />
    </FloatingRoot>,
  );
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  permit('granted');
  fromLibrary.mockResolvedValue(pictures);
  fromCamera.mockResolvedValue([{ uri: 'file:///photo.jpg' }]);
  pickDocuments.mockResolvedValue([{ uri: 'file:///a/report.pdf' }]);
  upload.mockImplementation(async ({ name }) => ({ key: `key of ${name}`, data: { url: name } }));
});

test('stores what was chosen in its order, also after it has left the screen', async () => {
  const { unmount } = show({ multiple: true, lumappCount: 3, provider: 'default' });
  await tap('avatar');
  unmount();
  await act(async () => {});
  expect(fromLibrary).toHaveBeenCalledWith(
    expect.objectContaining({ media: 'images', multiple: true, limit: 3, allowsEditing: false }),
  );
  expect(upload.mock.calls.map(([file, provider]) => [file, provider])).toEqual(
    [
      ['file:///1.jpg', 'cat.jpg'],
      ['file:///2.jpg', '2.jpg'],
      ['file:///3.jpg', '3.jpg'],
    ].map(([uri, name]) => [{ uri, name, type: 'application/octet-stream' }, 'default']),
  );
  expect(onChange.mock.calls).toEqual([['key of cat.jpg'], ['key of 2.jpg'], ['key of 3.jpg']]);
  expect(onResponseAll.mock.calls).toEqual([[[{ url: 'cat.jpg' }, { url: '2.jpg' }, { url: '3.jpg' }]]]);
});

test('leaves out a file that the server refused, and ends where the transfer broke off', async () => {
  show();
  upload.mockResolvedValueOnce({ key: 'first' }).mockResolvedValueOnce(undefined);
  await tap('avatar');
  expect(onChange.mock.calls).toEqual([['first'], ['key of 3.jpg']]);
  expect(onResponseAll).toHaveBeenCalledTimes(1);

  upload.mockRejectedValueOnce(new Error('network'));
  await tap('avatar');
  expect(screen.getByText('上传失败')).toBeTruthy();
  expect(onChange).toHaveBeenCalledTimes(2);
  expect(onResponseAll).toHaveBeenCalledTimes(1);
});

test('tells its page while a file is on its way, and takes no second one then', async () => {
  let page!: PageContext;
  const Page = createPage<Record<string, unknown>>({
    pageKey: 'form',
    workflowStoreOptionsFactory: (context) => {
      page = context;
      return { actions: {} };
    },
    render: () =>
      ['album', 'camera'].map((text) => (
        <UploadContainer key={text} onChange={() => onChange(pageActions(page).checkUploads())}>
          <Text>{text}</Text>
        </UploadContainer>
      )),
  });
  fromLibrary.mockResolvedValue(pictures.slice(0, 1));
  const arrivals: ((file: StoredFile) => void)[] = [];
  upload.mockImplementation(() => new Promise((resolve) => arrivals.push(resolve)));
  render(
    <FloatingRoot>
      <Page route={{ name: 'form' }} navigation={fakeNavigation()} />
    </FloatingRoot>,
  );
  await tap('album');
  expect(pageActions(page).checkUploads()).toBe(false);
  await tap('camera');
  expect(fromLibrary).toHaveBeenCalledTimes(1);
  await act(async () => arrivals[0]!({ key: 'cat' }));
  expect(onChange.mock.calls).toEqual([[true]]);
});

test('hands the files over instead, when the page uploads them itself', async () => {
  const onUploadFile = jest.fn();
  show({ onUploadFile, zolappAccept: 'DocumentPicker', zolappExtension: 'a/b,c/d' });
  await tap('avatar');
  expect(pickDocuments).toHaveBeenCalledWith({ types: ['a/b', 'c/d'], multiple: undefined });
  expect(onUploadFile).toHaveBeenCalledWith({ file: expect.objectContaining({ name: 'report.pdf' }) });
  expect(onChange).not.toHaveBeenCalled();
  expect(upload).not.toHaveBeenCalled();
});

test.each([
  ['拍照', fromCamera],
  ['从手机相册选择', fromLibrary],
  ['取消', null],
])('offers the choice between camera and library: %s', async (entry, opened) => {
  show({ zolappAccept: 'ActionSheet:Images' });
  await tap('avatar');
  await tap(entry);
  for (const picker of [fromCamera, fromLibrary]) {
    expect(picker).toHaveBeenCalledTimes(picker === opened ? 1 : 0);
  }
  expect(onResponseAll).toHaveBeenCalledTimes(opened ? 1 : 0);
});

describe('permissions', () => {
  test.each([
    ['ImagePicker:Images', '请授权使用相册上传图片(modalCancel)'],
    ['Camera:All', '请授权使用相机拍照上传图片(modalCancel)'],
  ])('%s is explained first, and a no there ends it', async (zolappAccept, message) => {
    permit('undetermined');
    show({ zolappAccept, beforeModalBody: 'So that you can show your cat' });
    await tap('avatar');
    expect(screen.getByText('So that you can show your cat')).toBeTruthy();
    await tap('取消');
    expect(onError).toHaveBeenCalledWith({ status: 'error', message_type: 'modalCancel', message });
    expect(fromLibrary).not.toHaveBeenCalled();
    expect(fromCamera).not.toHaveBeenCalled();
  });

  test('the album is explained once, though the phone never says that it is allowed', async () => {
    permit('undetermined');
    show();
    await tap('avatar');
    await tap('允许');
    await tap('avatar');
    expect(screen.queryByText('允许')).toBeNull();
    expect(fromLibrary).toHaveBeenCalledTimes(2);
  });

  test('the camera needs the phone to agree, too', async () => {
    permit('undetermined', 'denied');
    show({ zolappAccept: 'Camera:Images' });
    await tap('avatar');
    await tap('允许');
    expect(screen.getByText('请在系统设置允许访问相机')).toBeTruthy();
    expect(onError).toHaveBeenCalledWith(
      expect.objectContaining({ message_type: 'requestCameraPermissionsAsyncFail' }),
    );
    expect(fromCamera).not.toHaveBeenCalled();
  });

  test('a library that was refused before is opened without a question', async () => {
    permit('denied');
    fromLibrary.mockRejectedValue(new Error('refused'));
    show();
    await tap('avatar');
    expect(screen.getByText('App 访问相册失败')).toBeTruthy();
    expect(onError).not.toHaveBeenCalled();
  });
});
