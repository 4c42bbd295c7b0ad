import { API_URL, QINIU_UPLOAD_URL, qstoreState } from '#/config/app';
import { settings } from '#/config/settings';
import { fileTransfer } from '#/platform/fileTransfer';

import { showAlert } from './alerts';
import { Api, type ApiReply } from './api';
import { translateNow } from './translations';

export interface UploadFile {
  uri: string;
  name: string;
  type: string;
}

/** The server's record of a stored file; `key` is what `qiniu` turns into an address. */
export interface StoredFile {
  id?: number;
  key: string;
  name?: string;
  data?: FileDetails;
}

/** What the object store tells of a file. */
export interface FileDetails {
  key?: string;
  name?: string;
  url?: string;
}

/** Told how much has been sent, as a whole percentage. */
export type ProgressCallback = (percent: number) => void;

type UploadHook = (upload: {
  file: UploadFile;
  provider?: string;
  bucket?: string;
  callback?: ProgressCallback;
}) => StoredFile | undefined | false | Promise<StoredFile | undefined | false>;

interface ObjectReply<T> extends ApiReply {
  object: T;
}

/** The reply's object; nothing after a refusal, which the user has then been told. */
function objectOf<T>(reply: ObjectReply<T>, defaultMessage: string): T | undefined {
  if (reply.status !== 'error') return reply.object;
  showAlert('提示', reply.message || defaultMessage);
  return undefined;
}

interface UploadRequest {
  method?: string;
  headers?: Record<string, string>;
  body?: FormData | string;
  onProgress?: (sent: number, total: number) => void;
}

/** How long a transfer may stand still. */
const PATIENCE_MS = 60_000;

/** One HTTP request that tells how far its body has been sent. Any HTTP status resolves; a line that stalls rejects. */
export function fetchWithProgress(
  url: string,
  { method = 'GET', headers = {}, body, onProgress }: UploadRequest = {},
): Promise<XMLHttpRequest> {
  let timer: ReturnType<typeof setTimeout>;
  const transfer = new Promise<XMLHttpRequest>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    Object.entries(headers).forEach(([name, value]) => request.setRequestHeader(name, value));
    request.onload = () => resolve(request);
    request.onerror = request.onabort = request.ontimeout = () => reject(new Error(`上传失败: ${url}`));
    const beginPatience = () => {
      clearTimeout(timer);
      timer = setTimeout(() => request.abort(), PATIENCE_MS);
    };
    request.upload.onprogress = ({ lengthComputable, loaded, total }) => {
      beginPatience();
      if (lengthComputable && total) onProgress?.(loaded, total);
    };
    beginPatience();
    request.send(body);
  });
  return transfer.finally(() => clearTimeout(timer));
}

/** Posts the form, file last. Returns the response body, or undefined when the store refused. */
async function postForm(
  url: string,
  fields: [string, string][],
  file: UploadFile,
  callback?: ProgressCallback,
): Promise<string | undefined> {
  const form = new FormData();
  fields.forEach(([name, value]) => form.append(name, value));
  await fileTransfer.appendFile(form, 'file', file);
  const { status, response } = await fetchWithProgress(url, {
    method: 'POST',
    body: form,
    onProgress: (sent, total) => callback?.(Math.floor((100 * sent) / total)),
  });
  if (status === 200) return response as string;
  console.log('response', status, url, response);
  showAlert('提示', `${translateNow(NOT_STORED)}(${status})`);
  return undefined;
}

const NOT_STORED = '文件上传失败！';
const NO_FORM = '文件上传配置获取失败！';
const NOT_CONFIRMED = '文件元数据更新失败！';

export async function uploadFileToTencentCOS(
  provider: string,
  file: UploadFile,
  callback?: ProgressCallback,
) {
  const { data } = await Api.fetch<
    ObjectReply<{
      config: { url: string; key: string; post_form: Record<string, string> };
      pagestatic: { id: number };
    }>
  >('get/oss/create_upload_config', { provider, filename: file.name });
  const upload = objectOf(data, NO_FORM);
  if (!upload) return undefined;

  const { url, key, post_form } = upload.config;
  const fields: [string, string][] = [
    ...Object.entries(post_form),
    ['key', key],
    ['success_action_status', '200'],
  ];
  if ((await postForm(url, fields, file, callback)) === undefined) return undefined;
  const confirmation = await Api.fetch<ObjectReply<StoredFile>>('post/oss/after_upload', {
    pagestatic_id: upload.pagestatic.id,
  });
  return objectOf(confirmation.data, NOT_CONFIRMED);
}

const OSS_FIELDS = ['key', 'OSSAccessKeyId', 'policy', 'signature', 'callback'] as const;

export async function uploadFileToAliyunOSS(provider: string, file: UploadFile, callback?: ProgressCallback) {
  const { data } = await Api.fetch<
    ObjectReply<{ config: Record<(typeof OSS_FIELDS)[number] | 'url', string> }>
  >('get/aliyun_oss/create_upload_config', { provider, filename: file.name });
  const config = objectOf(data, NO_FORM)?.config;
  if (!config) return undefined;

  const fields = OSS_FIELDS.map((name): [string, string] => [name, config[name]]);
  const answer = await postForm(config.url, fields, file, callback);
  // The store has called our server back, and returns its reply.
  return answer === undefined ? undefined : (JSON.parse(answer) as { object: StoredFile }).object;
}

export async function createUploadToken(file: UploadFile, bucket = settings.qiniuBucket) {
  const { data } = await Api.fetch<ObjectReply<{ id: number; _token: string; key: string }>>(
    'post/pagestatic_admin/create_with_token',
    { filename: file.name, bucket },
  );
  const upload = objectOf(data, NOT_STORED);
  if (!upload) console.error('createUploadToken', data);
  return upload && { id: upload.id, token: upload._token, key: upload.key };
}

export async function uploadFileToQiniu(file: UploadFile, bucket?: string, callback?: ProgressCallback) {
  const upload = await createUploadToken(file, bucket);
  if (!upload?.token) return undefined;
  const { id, token, key } = upload;
  const fields: [string, string][] = [
    ['token', token],
    ['key', key],
  ];
  const answer = await postForm(QINIU_UPLOAD_URL, fields, file, callback);
  if (answer === undefined) return undefined;
  const { data } = await Api.fetch<ObjectReply<StoredFile>>('post/pagestatic_admin/update_after_upload', {
    id,
    key,
    data: JSON.parse(answer) as object,
  });
  return objectOf(data, NOT_CONFIRMED);
}

export async function uploadFileToMinio(provider: string, file: UploadFile, callback?: ProgressCallback) {
  const url = `${API_URL}/qapi/u/${qstoreState.company.nickname}/minio/upload`;
  const answer = await postForm(url, [['provider', provider]], file, callback);
  return answer === undefined ? undefined : (JSON.parse(answer) as { object: StoredFile }).object;
}

let uploadHook: UploadHook | null | undefined;

/** Offers every upload to a function first; one that returns false leaves it to the object stores. */
export function setGlobalUploadFile(hook?: UploadHook | null): void {
  uploadHook = hook;
}

/** Stores a local file. Returns nothing after a failure that the user was told; rejects when the transfer broke off. */
export async function uploadFile(
  file: UploadFile,
  provider?: string,
  bucket?: string,
  callback?: ProgressCallback,
): Promise<StoredFile | undefined> {
  const companyProvider = qstoreState.company.settings.oss_default_provider;
  console.log('uploadFile', provider, companyProvider);
  if (uploadHook) {
    const answer = await uploadHook({ file, provider, bucket, callback });
    if (answer !== false) return answer;
  }
  const effective = provider === 'default' ? companyProvider || provider : provider;
  switch (effective) {
    case 'aliyun_oss':
      return uploadFileToAliyunOSS(effective, file, callback);
    case 'cos':
    case 'cos_public':
      return uploadFileToTencentCOS(effective, file, callback);
    case 'minio':
    case 'minio_public':
      return uploadFileToMinio(effective, file, callback);
    default:
      return uploadFileToQiniu(file, bucket, callback);
  }
}
