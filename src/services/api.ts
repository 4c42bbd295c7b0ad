import { asyncGetRootUrl } from '#/config/app';
import { settings } from '#/config/settings';
import { encipher } from '#/kit/cipher';
import { getIsSaveLog } from '#/kit/logs';
import { maskSecrets, maskUrl } from '#/kit/secrets';
import { buildUrl } from '#/kit/urls';
import { randomBytes } from '#/platform/random';

import { sendAnalyticsEventRegister } from './analytics';
import { addNetlog, updateNetlog } from './netlog';
import {
  getInstallation,
  getLang,
  getQstoreStateVersion,
  getSystemInfoSync,
  type Installation,
  type QstoreState,
  setInstallation,
  setQstoreState,
} from './stored';

/** The server's reply as it came, or one of our own when the exchange failed: only that one has an `error`. */
export interface ApiReply {
  status?: string;
  message?: string;
  message_type?: string;
  error?: string;
}

/** What users read when a request could not be sent or got no answer. */
export const OFFLINE = '网络异常，请检查您的网络';

export interface RequestOptions {
  /** Query of a POST; a GET sends its arguments there. */
  params?: object;
}

/** Who asks, for every request and for web pages. */
export function getAppHeadersSync(): Record<string, string> {
  const installation = getInstallation();
  return {
    'X-App-Platform': 'zolapp',
    'X-Quorvia-Lang': getLang(),
    ...(installation?.installation_id && { 'X-App-Install-Id': installation.installation_id }),
    ...(installation?.siteuser_token && { 'X-App-Token': installation.siteuser_token }),
  };
}

/** The address of an operation such as "post/ccode/run_ccode". */
export function buildQapiFullUrl(path: string, params?: object): string {
  const [, group, action] = path.split('/');
  return buildUrl({ url: `${asyncGetRootUrl()}/qapi/${group}/${action}`, params });
}

/** The enciphered body; the server derives the same passphrase from the timestamp header. */
export const created = (kwargs: object, timestamp: number) =>
  `quorvia://${encipher(JSON.stringify(kwargs), `${settings.bodyKey}:${timestamp}`, randomBytes)}`;

/** "app/slug/action" names a function of another app on the platform. */
function resolveAppForm(path: string, kwargs: object): { path: string; kwargs: object } {
  if (!path.startsWith('app')) return { path, kwargs };
  const [, papp_slug, action] = path.split('/');
  return { path: 'post/ccode/run_ccode_union', kwargs: { papp_slug, action, kwargs } };
}

/** Operations that deal with the token themselves. */
const WITHOUT_TOKEN_REFRESH = [
  'zolapp/launch',
  'zolapp/register',
  'zolapp/get_installation_detail',
  'zolapp/login_by_token',
  'zolapp/logout',
];

async function refreshToken(): Promise<void> {
  console.log('服务器下发指令需要刷新 token 信息');
  const version = getQstoreStateVersion();
  const { data } = await makeRequest<
    ApiReply & { installation_store?: Installation; qstore_state?: QstoreState }
  >('post/zolapp/get_installation_detail');
  if (data.status !== 'success' || !data.installation_store) return;
  // A login or logout that ended meanwhile is newer than this reply.
  if (version !== getQstoreStateVersion()) return;
  console.log('刷新 token 成功', maskSecrets(data.installation_store));
  setInstallation(data.installation_store);
  if (data.qstore_state) setQstoreState(data.qstore_state);
}

const PATIENCE_MS = 30_000;

/** Gives up on a server that begins to answer late or never ends; the phone itself would wait for good. */
async function fetchPatiently<T>(
  url: string,
  request: RequestInit,
): Promise<{ response: Response; data: T }> {
  const giveUp = new AbortController();
  const timer = setTimeout(() => giveUp.abort(), PATIENCE_MS);
  try {
    const response = await fetch(url, { ...request, signal: giveUp.signal });
    return { response, data: (await response.json()) as T };
  } finally {
    clearTimeout(timer);
  }
}

/** One exchange with the server, without registering first. Never rejects for what network or server do. */
export async function makeRequest<T extends object = ApiReply>(
  requestPath: string,
  requestKwargs: object = {},
  { params = {} }: RequestOptions = {},
): Promise<{ data: T }> {
  const { path, kwargs } = resolveAppForm(requestPath, requestKwargs);
  const method = path.split('/')[0]!.toUpperCase();
  const isPost = method === 'POST';
  const url = buildQapiFullUrl(path, method === 'GET' ? kwargs : params);
  console.log('网络请求', method, maskUrl(url));

  const timestamp = Date.now();
  const headers = {
    ...getAppHeadersSync(),
    'Content-Type': isPost ? 'text/plain' : 'application/json',
    'X-Requested-With': 'XMLHttpRequest',
    ...(getIsSaveLog() && { 'X-Ardex-Profiler': 'ardex@20240621' }),
    ...(isPost && { 'X-Request-Timestamp': String(timestamp) }),
  };
  const body = isPost ? created(kwargs, timestamp) : undefined;

  const log = addNetlog({ url, method, headers, body: kwargs });
  const endLog = (changes: Parameters<typeof updateNetlog>[1]) => {
    if (log) updateNetlog(log, { took: Date.now() - timestamp, ...changes });
  };
  try {
    const { response, data } = await fetchPatiently<T>(url, { method, headers, body });
    if (
      response.headers.get('X-App-Need-Refresh-Token') === 'true' &&
      !WITHOUT_TOKEN_REFRESH.some((part) => url.includes(part))
    ) {
      await refreshToken();
    }
    endLog({
      state: response.ok ? 'success' : 'error',
      status: response.status,
      response: data,
      responseHeaders: Object.fromEntries(response.headers.entries()),
    });
    return { data };
  } catch (error) {
    console.log(`网络请求错误 fullUrl:${maskUrl(url)} error:`, error);
    endLog({ state: 'error', status: -1, response: `网络请求错误 error:${error}` });
    return {
      data: { status: 'error', message: OFFLINE, error: `网络错误: ${maskUrl(url)} ${error}` } as T,
    };
  }
}

async function _registerInstallation(): Promise<true> {
  if (getInstallation()) return true;
  const { data } = await makeRequest<ApiReply & { installation: Installation }>('post/zolapp/register', {
    release_id: settings.releaseId,
    aliyun_deviceid: null,
    system_info: getSystemInfoSync(),
  });
  if (data.status === 'success') {
    const isStored = setInstallation(data.installation);
    sendAnalyticsEventRegister(data.installation);
    if (isStored) return true;
  }
  console.log('_registerInstallation', maskSecrets(data));
  throw new Error(data.message);
}

let registration: Promise<true> | null = null;

/** Makes sure that the server knows this installation; calls at the same time share one request. */
export function registerInstallation(): Promise<true> {
  if (registration) return registration;
  const current = _registerInstallation();
  registration = current;
  current.catch(() => {
    if (registration === current) registration = null;
  });
  return current;
}

/** To be called by whoever deletes the stored installation. */
export function clearRegisterPromiseCache(): void {
  registration = null;
}

/** The only road to the server. Rejects when this installation could not be registered. */
export const Api = {
  async fetch<T extends object = ApiReply>(
    path: string,
    kwargs?: object,
    options?: RequestOptions,
  ): Promise<{ data: T }> {
    // A page's first requests leave while it still renders.
    if (!getInstallation()) await registerInstallation();
    return makeRequest<T>(path, kwargs, options);
  },
};
