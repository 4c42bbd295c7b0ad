import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { globalEvents, USER_LEFT } from '#/kit/events';
import { androidPermissions } from '#/platform/androidPermissions';
import { location } from '#/platform/location';
import { syncStore } from '#/platform/syncStore';
import { Api } from '#/services/api';

import { showModal } from './dialogs';
import { ok, type PageApiResult } from './result';

const POSITION_TIMEOUT_MS = 10_000;
const PERMISSIONS = ['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION'];

export const requestPosition = () => androidPermissions.request(PERMISSIONS);

/** Resolves to null when there is no result in time. */
export function within<Place>(patienceMs: number, search: Promise<Place>): Promise<Place | null> {
  let timer: ReturnType<typeof setTimeout>;
  const end = new Promise<null>((resolve) => (timer = setTimeout(() => resolve(null), patienceMs)));
  return Promise.race([search, end]).finally(() => clearTimeout(timer));
}

export interface LocationResult extends PageApiResult {
  status: 'success' | 'error';
  message_type: string;
  message?: string;
  latitude?: number;
  longitude?: number;
  speed?: number | null;
  accuracy?: number | null;
  horizontalAccuracy?: number | null;
}

const success = { status: 'success', message_type: 'success' } as const;
const failure = (message_type: string, message: string): LocationResult => ({
  errMsg: 'getLocation:fail',
  status: 'error',
  message_type,
  message,
});
const refusal = (message_type: string, text: string) => failure(message_type, `${text}(${message_type})`);

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** The same position as maps in China draw it; unchanged when the server can't tell. */
export async function toGcj02<Place extends Coordinates>(place: Place): Promise<Place> {
  const locations = [place.latitude, place.longitude];
  const { data } = await Api.fetch('post/ptools_lbs/translate', { locations, type: 1 });
  const { status, object } = data as { status: string; object: [number, number] };
  return status === 'success' ? { ...place, latitude: object[0], longitude: object[1] } : place;
}

interface Explanation {
  beforeModalTitle?: string;
  beforeModalBody?: string;
}

/** Explains before the system asks for the first time, and remembers a refusal under that name. */
async function explain(
  rejection: 'rejectGetLocation' | 'rejectAmapGetLocation',
  { beforeModalTitle, beforeModalBody }: Explanation,
): Promise<LocationResult | null> {
  if (syncStore.getString(MMKV_KEYS_APP[rejection]) === 'true') {
    return refusal(rejection, '用户之前拒绝获取地理位置');
  }
  const { confirm } = await showModal({
    title: beforeModalTitle || '权限使用说明',
    content: beforeModalBody || '是否允许申请地理位置权限用于查找附近的门店？',
    cancelText: '取消',
    confirmText: '允许',
    styleType: 'wechat',
  });
  if (confirm) return null;
  syncStore.set(MMKV_KEYS_APP[rejection], 'true');
  return refusal('modalCancel', '请授权获取地理位置权限');
}

export async function getLocation(options: Explanation & { type?: string } = {}): Promise<LocationResult> {
  try {
    const permission = await location.status();
    if (permission === 'denied') return refusal('denied', '请授权获取地理位置权限');
    if (permission === 'undetermined') {
      const refused = await explain('rejectGetLocation', options);
      if (refused) return refused;
    }
    await requestPosition();
    if ((await location.status()) !== 'granted') {
      return refusal('requestMultipleFail', '请授权获取完整地理位置权限');
    }
    if ((await location.request()) !== 'granted') {
      return refusal('requestForegroundFail', '请授权获取地理位置权限');
    }

    const position = await within(POSITION_TIMEOUT_MS, location.currentPosition());
    if (!position) return failure('timeout', '获取位置信息超时');

    const { latitude, longitude } = options.type === 'gcj02' ? await toGcj02(position) : position;
    const { accuracy, speed } = position;
    return {
      ...ok('getLocation'),
      ...success,
      accuracy,
      horizontalAccuracy: accuracy,
      latitude,
      longitude,
      speed,
    };
  } catch (error) {
    console.log('getLocation:error', error);
    return failure('exception', String(error));
  }
}

/** Where the phone is when its user signs in somewhere, as the maps in China draw it. */
export async function amapGetCurrentPositionSignIn(options: Explanation = {}): Promise<LocationResult> {
  if ((await location.status()) === 'undetermined') {
    const refused = await explain('rejectAmapGetLocation', options);
    if (refused) return refused;
  }
  await requestPosition();
  try {
    return { ...ok('getLocation'), ...(await toGcj02(await location.currentPosition(true))), ...success };
  } catch (error) {
    throw Object.assign(error as Error, { status: 'error', message_type: 'exception' });
  }
}

export interface Notify {
  notify_url?: string;
}
interface TaskReport {
  locations?: { coords: Coordinates }[];
}

/** Who hears of a background task's positions: by task name, then by address. */
const notifies = new Map<string, Map<string, Notify>>();
globalEvents.on(USER_LEFT, () => notifies.clear());

export function addNotify(task: string, notify: Notify): void {
  if (!notify.notify_url) return;
  if (!notifies.has(task)) notifies.set(task, new Map());
  notifies.get(task)!.set(notify.notify_url, notify);
  console.log('task:addNotify', task, notify);
}

/** Posts a background task's report to everybody registered for it, one after the other. */
export async function doNotify(task: string, response: TaskReport): Promise<void> {
  for (const report of response.locations ?? []) report.coords = await toGcj02(report.coords);
  for (const [url, option] of notifies.get(task) ?? []) {
    console.log('task:doNotify', option);
    try {
      const reply = await fetch(url, { method: 'POST', body: JSON.stringify({ option, response }) });
      console.log('task:fetchResponse:text', await reply.text());
    } catch (error) {
      console.log('task:fetchResponse:error', String(error));
    }
  }
}
