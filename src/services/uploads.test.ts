import { qstoreState } from '#/config/app';
import { alert } from '#/platform/alert';
import { fakeServer } from '#/test/fakeServer';

import { setInstallation } from './stored';
import { setGlobalUploadFile, uploadFile } from './uploads';

jest.mock('#/platform/fileTransfer', () => ({
  fileTransfer: {
    appendFile: async (form: FormData, name: string) => form.append(name, new File(['meow'], 'cat.png')),
  },
}));

/** Stands in for the way to the stores, whose answers the test gives. */
class FakeTransfer {
  static sent: { url: string; fields: [string, unknown][] }[] = [];
  static answer: { status: number; response: string } | undefined;
  upload: { onprogress?: (event: object) => void } = {};
  onload?: () => void;
  onerror?: () => void;
  onabort?: () => void;
  status = 0;
  response = '';
  private url = '';

  open(_method: string, url: string) {
    this.url = url;
  }
  abort() {
    this.onabort?.();
  }
  send(form: Iterable<[string, unknown]>) {
    FakeTransfer.sent.push({ url: this.url, fields: [...form] });
    if (!FakeTransfer.answer) return this.onerror?.();
    this.upload.onprogress?.({ lengthComputable: false, loaded: 1, total: 0 });
    this.upload.onprogress?.({ lengthComputable: true, loaded: 2, total: 3 });
    this.upload.onprogress?.({ lengthComputable: true, loaded: 3, total: 3 });
    Object.assign(this, FakeTransfer.answer);
    this.onload?.();
  }
}
globalThis.XMLHttpRequest = FakeTransfer as unknown as typeof XMLHttpRequest;

const file = { uri: 'file:///cat.png', name: 'cat.png', type: 'image/png' };
const stored = { id: 5, key: 'u/cat.png', name: 'cat.png' };
const success = (object: object) => () => ({ body: { status: 'success', object } });
const refusal = (message?: string) => () => ({ body: { status: 'error', message } });

const url = 'https://store.example/';
const handlers = {
  '/qapi/oss/create_upload_config': success({
    config: { url, key: 'u/cat.png', post_form: { policy: 'p', 'q-signature': 's' } },
    pagestatic: { id: 3 },
  }),
  '/qapi/oss/after_upload': success(stored),
  '/qapi/aliyun_oss/create_upload_config': success({
    config: { url, callback: 'c', signature: 's', policy: 'p', OSSAccessKeyId: 'i', key: 'u/cat.png' },
  }),
  '/qapi/pagestatic_admin/create_with_token': success({ id: 4, _token: 't', key: 'u/cat.png' }),
  '/qapi/pagestatic_admin/update_after_upload': success(stored),
};

let showAlert: jest.SpyInstance;

beforeEach(() => {
  setInstallation({ installation_id: 'phone-1', company_id: 2001 });
  FakeTransfer.sent = [];
  FakeTransfer.answer = { status: 200, response: JSON.stringify({ object: stored }) };
  showAlert = jest.spyOn(alert, 'show').mockImplementation(() => {});
  setGlobalUploadFile();
});

const part: [string, unknown] = ['file', expect.any(File)];
const cosFields = [
  ['policy', 'p'],
  ['q-signature', 's'],
  ['key', 'u/cat.png'],
  ['success_action_status', '200'],
  part,
];
const qiniuFields = [['token', 't'], ['key', 'u/cat.png'], part];

test.each([
  ['default', url, cosFields, { pagestatic_id: 3 }],
  ['cos', url, cosFields, { pagestatic_id: 3 }],
  [
    'aliyun_oss',
    url,
    [
      ['key', 'u/cat.png'],
      ['OSSAccessKeyId', 'i'],
      ['policy', 'p'],
      ['signature', 's'],
      ['callback', 'c'],
      part,
    ],
    undefined,
  ],
  ['minio', 'http://localhost/qapi/u/kestrino/minio/upload', [['provider', 'minio'], part], undefined],
  [
    undefined,
    'http://localhost/upload/qiniu',
    qiniuFields,
    { id: 4, key: 'u/cat.png', data: { object: stored } },
  ],
])('a file goes to the store %s', async (provider, address, fields, confirmation) => {
  const requests = fakeServer(handlers);
  const progress = jest.fn();

  expect(await uploadFile(file, provider, undefined, progress)).toEqual(stored);
  expect(FakeTransfer.sent).toEqual([{ url: address, fields }]);
  expect(progress.mock.calls).toEqual([[66], [100]]);
  if (confirmation) expect(requests.at(-1)!.kwargs).toEqual(confirmation);
});

test('without a store of the company, "default" means Qiniu', async () => {
  fakeServer(handlers);
  const company = jest.replaceProperty(qstoreState.company, 'settings', {});
  await uploadFile(file, 'default');
  company.restore();
  expect(FakeTransfer.sent[0]!.fields).toEqual(qiniuFields);
});

test.each([
  ['cos', '/qapi/oss/create_upload_config', undefined, '文件上传配置获取失败！', 0],
  ['aliyun_oss', '/qapi/aliyun_oss/create_upload_config', '文件过大', '文件过大', 0],
  ['qiniu', '/qapi/pagestatic_admin/create_with_token', undefined, '文件上传失败！', 0],
  ['cos', '/qapi/oss/after_upload', undefined, '文件元数据更新失败！', 1],
  ['qiniu', '/qapi/pagestatic_admin/update_after_upload', '上传凭证已失效', '上传凭证已失效', 1],
])('%s: a refusal of %s is told', async (provider, path, message, text, transfers) => {
  fakeServer({ ...handlers, [path]: refusal(message) });
  expect(await uploadFile(file, provider)).toBeUndefined();
  expect(showAlert.mock.lastCall[1]).toBe(text);
  expect(FakeTransfer.sent).toHaveLength(transfers);
});

test.each(['cos', 'aliyun_oss', 'minio', 'qiniu'])(
  '%s: only the status 200 counts as stored',
  async (provider) => {
    const requests = fakeServer(handlers);
    FakeTransfer.answer = { status: 204, response: '' };
    expect(await uploadFile(file, provider)).toBeUndefined();
    expect(showAlert.mock.lastCall[1]).toBe('文件上传失败！(204)');
    expect(requests.filter(({ path }) => path.includes('after_upload'))).toEqual([]);
  },
);

test('a transfer that breaks off rejects', async () => {
  fakeServer(handlers);
  FakeTransfer.answer = undefined;
  await expect(uploadFile(file, 'minio')).rejects.toThrow();
});

test('a transfer that stands still is given up', async () => {
  jest.useFakeTimers();
  fakeServer(handlers);
  const send = jest.spyOn(FakeTransfer.prototype, 'send').mockImplementation(() => {});
  const upload = expect(uploadFile(file, 'minio')).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(60_000);
  await upload;
  send.mockRestore();
  jest.useRealTimers();
});

test('a hook takes the upload unless it returns false', async () => {
  fakeServer(handlers);
  setGlobalUploadFile(() => undefined);
  expect(await uploadFile(file, 'cos')).toBeUndefined();
  expect(FakeTransfer.sent).toEqual([]);

  setGlobalUploadFile(async () => false as const);
  expect(await uploadFile(file, 'cos')).toEqual(stored);
});
