import { Dimensions } from 'react-native';

import { appConfigBase, QINIU_URL } from '#/config/app';
import { insets } from '#/platform/insets';
import { windowSize } from '#/platform/windowSize';
import { chinaTime, momentOf } from '#/records/chinaTime';

import { getDataByPath } from './paths';
import { getPackagedPicture } from './pictures';
import { buildUrl, getUrlParams } from './urls';

/** Mode, width and height of an image mode such as "e,60,60"; nothing when it asks for no processing. */
function splitMode(mode: string | null | undefined): [string, string, string] | undefined {
  const fields = (mode || '').split(',');
  return fields.length === 3 ? (fields as [string, string, string]) : undefined;
}

type Processing = Record<string, (width: string, height: string) => string>;

const qiniuProcessing: Processing = {
  wh: (w, h) => `?imageView2/1/w/${w}/h/${h}`,
  d: (w, h) => `?imageMogr2/auto-orient/thumbnail/${w}x${h}!/interlace/1`,
  e: (w, h) => `?imageMogr2/auto-orient/thumbnail/!${w}x${h}r|imageView2/1/w/${w}/h/${h}`,
  g: (w) => `?imageView2/2/w/${w}`,
  i: (_, h) => `?imageView2/2/h/${h}`,
  j: (w, h) => `?imageView2/2/w/${w}/h/${h}`,
  r: (text) => `?${text}`,
};
const qiniuVideoFrame: Processing = {
  v: (w, h) => `?vframe/jpg/offset/0/w/${w}/h/${h}`,
  x: (w) => `?vframe/jpg/offset/0/w/${w}`,
};

const cosFill = (w: string, h: string) =>
  `?imageMogr2/thumbnail/!${w}x${h}r|imageMogr2/crop/${w}x${h}/gravity/center`;
const cosProcessing: Processing = {
  wh: cosFill,
  e: cosFill,
  d: (w, h) => `?imageMogr2/thumbnail/${w}x${h}!`,
  g: (w) => `?imageMogr2/thumbnail/${w}x`,
  i: (_, h) => `?imageMogr2/thumbnail/x${h}`,
  j: (w, h) => `?imageMogr2/thumbnail/${w}x${h}`,
};

const minioFill = (w: string, h: string) => `${w}x${h}`;
const minioProcessing: Processing = {
  wh: minioFill,
  d: minioFill,
  e: minioFill,
  g: (w) => `${w}x`,
  i: (_, h) => `x${h}`,
  j: (w, h) => `${w}x${h},fit`,
};

const ossResize = (text: string) => `?x-oss-process=image/resize,${text}`;
const ossFill = (w: string, h: string) => ossResize(`w_${w},h_${h},m_fill,limit_0`);
const aliyunOssProcessing: Processing = {
  wh: ossFill,
  e: ossFill,
  d: (w, h) => ossResize(`w_${w},h_${h},m_fixed,limit_0`),
  g: (w) => ossResize(`w_${w},m_lfit`),
  i: (_, h) => ossResize(`h_${h},m_lfit`),
  j: (w, h) => ossResize(`w_${w},h_${h},m_lfit`),
};

const processingOf: Record<string, Processing> = {
  cos: cosProcessing,
  cos_public: cosProcessing,
  minio: minioProcessing,
  minio_public: minioProcessing,
  aliyun_oss: aliyunOssProcessing,
};

/** Address of an "oss://provider/key?protocol=…&domain=…" picture. */
function makeOssUrl(address: string, mode: string | null | undefined): string {
  const [path = '', query] = address.split('?');
  if (query === undefined) throw new Error(`no store host in ${address}`);
  const host = getUrlParams(query);
  const [provider = '', ...key] = path.slice('oss://'.length).split('/');
  const processing = Object.hasOwn(processingOf, provider) ? processingOf[provider] : undefined;
  if (!processing) throw new Error(`不支持的 oss provider: ${provider}`);

  const fields = splitMode(mode);
  const suffix =
    fields && Object.hasOwn(processing, fields[0]) ? processing[fields[0]]!(fields[1], fields[2]) : '';
  if (provider === 'cos_public') return `${host.protocol}://${host.domain}/${key.join('/')}${suffix}`;
  // The server knows the store's keys and sends the picture.
  return buildUrl({
    url: `${appConfigBase.rootUrl}/qapi/oss/get_public_url`,
    params: { uri: address, params: suffix },
  });
}

const READY_ADDRESS = /^(http|data:|blob:|file:|ph:)/;

/** The address from which a stored picture loads, cut or scaled as the image mode asks. */
export function qiniu(
  key: string | null | undefined,
  mode: string | null = '',
  { webp = true }: { webp?: boolean } = {},
): string {
  if (!key || READY_ADDRESS.test(key)) return key as string;
  if (key.startsWith('oss:')) return makeOssUrl(key, mode);
  const fields = splitMode(mode);
  if (!fields) return QINIU_URL + key;

  const [name, width, height] = fields;
  const letter = name.startsWith('wh') ? 'wh' : name.charAt(0);
  if (letter === 'c') return `${QINIU_URL}crop/1/FFFFFF/${width}x${height}/${key}`;
  const picture = qiniuProcessing[letter]?.(width, height);
  if (picture) return `${QINIU_URL}${key}${picture}${webp ? '/format/webp' : ''}`;
  return `${QINIU_URL}${key}${qiniuVideoFrame[letter]?.(width, height) ?? ''}`;
}

export function htmlToText(html: unknown): string {
  if (!html) return html as string;
  return String(html)
    .replace(/<script\b[\s\S]*?<\/script>/gi, '')
    .replace(/<style\b[\s\S]*?<\/style>/gi, '')
    .replace(/<[^>]+>/g, '')
    .replaceAll('&nbsp;', '')
    .replaceAll('&amp;', '&');
}

const DATE_TIME = /^(\d{4})-(\d\d)-(\d\d)T(\d\d):(\d\d):(\d\d)/;
const ZONE = /(Z|[+-]\d\d:?\d\d)$/i;

/** Wall-clock time in China of an instant; a text without a zone is read as UTC, and one that names no instant stays. */
function toChinaTime(text: string): string {
  const instant = Date.parse(DATE_TIME.test(text) && !ZONE.test(text) ? `${text}Z` : text);
  return Number.isNaN(instant) ? text : chinaTime(instant);
}

function recent(text: string, fallback: string): string {
  const age = (Date.now() - momentOf(text.slice(0, 19))) / 1000;
  if (age < -10) return fallback;
  if (age < 60) return '刚刚';
  if (age < 3600) return `${Math.floor(age / 60)}分钟前`;
  if (age < 86_400) return `${Math.floor(age / 3600)}小时前`;
  if (age < 7 * 86_400) return `${Math.floor(age / 86_400)}天前`;
  return fallback;
}

/**
 * A server time for people to read. Times are China's wall clock, or instants when the zone is "UTC+0".
 * What is no date and time comes back as it is.
 */
export function dateformat(value: string, format: 'list', zone?: string | null): number[];
export function dateformat(
  value: unknown,
  format?: string | null,
  zone?: string | null,
  options?: object,
): string;
export function dateformat(value: unknown, format?: string | null, zone?: string | null): string | number[] {
  if (!value) return value as string;
  const text = zone === 'UTC+0' ? toChinaTime(String(value)) : String(value);
  const parts = DATE_TIME.exec(text)?.slice(1);
  if (!parts) return text;
  const [year, month, day, hour, minute, second] = parts as [string, string, string, string, string, string];
  const date = `${year}-${month}-${day}`;
  const datetime = `${date} ${hour}:${minute}`;
  switch (format || 'datetime') {
    case 'list':
      return parts.map(Number);
    case 'date':
      return date;
    case 'datetime':
      return datetime;
    case 'datetimeseconds':
      return `${datetime}:${second}`;
    case 'time':
      return `${hour}:${minute}`;
    case 'url':
      return `${date}-${hour}:${minute}:${second}`;
    case 'monthday':
      return `${month}-${day}`;
    case 'recent':
      return recent(text, datetime);
    default:
      return text;
  }
}

/** Two decimals; a missing or broken amount counts as 0. */
const decimals = (amount: number) => (Number.isNaN(amount) ? 0 : amount).toFixed(2);

/** "int" and "cnyint" take whole cents, "float" and "cnyfloat" yuan. */
export function priceformat(value: number | string | null | undefined, mode?: string | null): string {
  const amount = value || 0;
  switch (mode || 'int') {
    case 'int':
      return decimals(Number(amount) / 100);
    case 'cnyint':
      return `¥ ${decimals(Number(amount) / 100)}`;
    case 'float':
      return decimals(Number(amount));
    case 'cnyfloat':
      return `¥ ${decimals(Number(amount))}`;
    default:
      return amount as string;
  }
}

/** `01:15` of so many seconds; from an hour on `01:02:05`. */
export function clock(seconds: number | string | null | undefined): string {
  const whole = Math.floor(Number(seconds)) || 0;
  const parts = [whole / 3600, (whole / 60) % 60, whole % 60].map((part) =>
    String(Math.floor(part)).padStart(2, '0'),
  );
  return parts.slice(whole < 3600 ? 1 : 0).join(':');
}

const DESIGN_WIDTH = 320;
const windowWidth = Dimensions.get('window').width;

/** A design size in layout units of the window that the app started in. Screens scale with `useResizeContext`. */
export const pm = (size: number | string | null | undefined) =>
  size ? (parseFloat(String(size)) / DESIGN_WIDTH) * windowWidth : 0;

/** The packaged picture of a page builder's resource key. */
export const getLocalResource = getPackagedPicture;

/** Fills "${path.to[0].value}" in a text from a record. */
function formatByTemplate(template: unknown, data: unknown): string {
  if (typeof template !== 'string' || !data || typeof data !== 'object') return '';
  return template.replace(/\$\{(.+?)\}/g, (_, path: string) => {
    const value = getDataByPath(data, path);
    return ['string', 'number', 'boolean'].includes(typeof value) ? String(value) : '';
  });
}

/** What pages and builder components call while they render. */
export const filters = {
  qiniu,
  htmlToText,
  dateformat,
  priceformat,
  pm,
  getLocalResource,
  buildUrl,
  formatByTemplate,
};

const HEADER_HEIGHT = 56;

export const getDefaultHeaderHeight = (_isLandscape: boolean, statusBarHeight: number) =>
  HEADER_HEIGHT + statusBarHeight;

export function getScreenInfo() {
  const { width, height } = windowSize();
  const { top, bottom } = insets.initial();
  return {
    windowWidth: width,
    windowHeight: height,
    statusBarHeight: top,
    defaultHeaderHeight: getDefaultHeaderHeight(false, top) - top,
    safeAreaHeight: bottom,
  };
}

/** What people may call themselves and their devices: letters, digits and Chinese characters. */
export const nameLetters = (text: string) => text.replace(/[^A-Za-z0-9\u4E00-\u9FA5]/g, '');
