import { appConfigBase, ANDROID_UPDATE_URL, API_URL } from '#/config/app';
import { settings } from '#/config/settings';
import { MMKV_KEYS_APP, MMKV_KEYS_LOGIN } from '#/config/storageKeys';
import { device } from '#/platform/device';
import { syncStore } from '#/platform/syncStore';

/** The server's record of this installation and its sign-in. Further fields are kept as they come. */
export interface Installation {
  installation_id: string;
  /** Empty or absent while nobody is signed in. */
  siteuser_token?: string;
  company_id: number;
}

/** The server's page state. The app itself reads only who is signed in. */
export interface QstoreState {
  siteuser?: Siteuser;
}

export interface Siteuser {
  id?: number;
  /** The number that signs in; empty or absent for none. */
  mobile?: string;
}

/** Values shared by all pages until the app ends. `lang` among them is the language in force. */
export const GLOBAL_LOCALS: Record<string, unknown> = {};

/** Global local under which the home page offers all pages its look at the network: a function that returns true when it is up. */
export const NETWORK_CHECK = 'get-app-netinfo';

export const SOURCE_LANGUAGE = 'zh-cn';

export const getLang = (fallback = SOURCE_LANGUAGE): string =>
  (GLOBAL_LOCALS.lang as string) || syncStore.getString(MMKV_KEYS_APP.lang) || fallback;

/** The address of a page that a browser shows outside the app, in the app's language instead of the browser's. */
export const inAppLanguage = (url: string) =>
  `${url}${url.includes('?') ? '&' : '?'}lang=${encodeURIComponent(getLang())}`;

export function readRecord<T>(key: string, errorLabel: string): T | null {
  const text = syncStore.getString(key);
  if (!text) return null;
  try {
    return JSON.parse(text) as T;
  } catch (error) {
    console.log(errorLabel, error);
    return null;
  }
}

let installationVersion = 0;

/** How often this run has changed the stored installation. */
export const getQstoreStateVersion = () => installationVersion;

export function updateQstoreStateVersion(): void {
  installationVersion++;
  console.log('updateQstoreStateVersion', installationVersion);
}

export const getInstallation = () =>
  readRecord<Installation>(MMKV_KEYS_LOGIN.installation, 'getInstallation:error');

/** False when the record could not be stored. */
export function setInstallation(installation: Installation): boolean {
  try {
    syncStore.set(MMKV_KEYS_LOGIN.installation, JSON.stringify(installation));
    console.log('setInstallation', 'success');
    updateQstoreStateVersion();
    return true;
  } catch (error) {
    console.log('setInstallation:error', 'error', error);
    return false;
  }
}

export const getQstoreState = () =>
  readRecord<QstoreState>(MMKV_KEYS_LOGIN.qstoreState, 'getQstoreState:Error');
export const getQstoreStateSync = getQstoreState;

export function setQstoreState(qstoreState: QstoreState | null | undefined): void {
  // A reply without one must not leave the user before in place.
  if (qstoreState) syncStore.set(MMKV_KEYS_LOGIN.qstoreState, JSON.stringify(qstoreState));
  else syncStore.delete(MMKV_KEYS_LOGIN.qstoreState);
}

/** Forgets installation and user; the next request registers anew (see `resetLogin`). */
export function deleteLoginRecords(): void {
  syncStore.delete(MMKV_KEYS_LOGIN.qstoreState);
  syncStore.delete(MMKV_KEYS_LOGIN.installation);
  updateQstoreStateVersion();
}

// An installation of another company is left over from another build of the app.
const kept = getInstallation();
if (kept && ![settings.platformCompanyId, settings.companyId].includes(kept.company_id)) deleteLoginRecords();

export const getReleaseInfo = () => ({
  apiUrl: API_URL,
  rootUrl: appConfigBase.rootUrl,
  baseUrl: appConfigBase.baseUrl,
  pageUrl: appConfigBase.pageUrl,
  releaseId: settings.releaseId,
  releaseVersion: settings.releaseVersion,
  androidUpdateUrl: inAppLanguage(ANDROID_UPDATE_URL),
  useTencentPush: false,
  icp: settings.icp,
  aliyunDeviceID: syncStore.getString(MMKV_KEYS_APP.aliyunDeviceID),
});

export const getSystemInfoSync = () => device.info();
