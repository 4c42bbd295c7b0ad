import { defaultOrigin } from '#/platform/origin';
import { syncStore } from '#/platform/syncStore';

import { pageKeys, slideLumapps, tabbar } from './pages';
import { settings } from './settings';
import { MMKV_KEYS_APP } from './storageKeys';

/** Who the app belongs to, as it was when the app was built; nobody is signed in here. */
export const qstoreState = {
  company: {
    id: settings.companyId,
    name: settings.companyName,
    nickname: settings.companyNickname,
    domain: settings.companyDomain,
    mobile_url: defaultOrigin,
    url: defaultOrigin,
    settings: { oss_default_provider: 'cos_public' },
  } as {
    id: number;
    name: string;
    nickname: string;
    domain: string;
    mobile_url: string;
    url: string;
    settings: { oss_default_provider?: string };
    agent?: { id?: number; name?: string };
  },
  page: { id: settings.pageId, name: 'Drowsel-正式版', image: null as string | null },
};

/** The server of this build, whatever root is in force. */
export const ROOT_URL = settings.rootUrl || qstoreState.company.mobile_url || qstoreState.company.url;

/** What navigation, services and pages read of the build. Only `rootUrl` changes while the app runs. */
export const appConfigBase = {
  // A root that was stored in an earlier run holds for requests and socket alike.
  rootUrl: syncStore.getString(MMKV_KEYS_APP.rootUrl) || ROOT_URL,
  baseUrl: `${ROOT_URL}/zolapp/${qstoreState.page.id}/`,
  pageUrl: `${ROOT_URL}/p/${qstoreState.page.id}/`,
  tabbar,
  pages: pageKeys,
  qstoreState,
  slideLumapps,
  tabbarEnable: true,
  pivoraOnly: true,
};

export const asyncGetRootUrl = () => appConfigBase.rootUrl;

export function asyncSetRootUrl(url: string): true {
  syncStore.set(MMKV_KEYS_APP.rootUrl, url);
  appConfigBase.rootUrl = url || ROOT_URL;
  return true;
}

/** Base address of a web page's HTML. */
export const getBaseUrl = () => `${appConfigBase.rootUrl}/zolapp/${qstoreState.page.id}/`;

export const API_URL = settings.apiUrl || ROOT_URL;
export const QINIU_URL = settings.cdnUrl || `${ROOT_URL}/cdn/`;
export const QINIU_UPLOAD_URL = settings.qiniuUploadUrl || `${ROOT_URL}/upload/qiniu`;
export const SERVICE_TERM_URL = settings.serviceTermUrl || `${ROOT_URL}/app-terms/detail.html?type=service`;
export const PRIVACY_TERM_URL = settings.privacyTermUrl || `${ROOT_URL}/app-terms/detail.html?type=privacy`;
/** A page that tries camera and microphone. */
export const MEDIA_TEST_URL = settings.mediaTestUrl || `${ROOT_URL}/qapi/fapp/media_test`;
export const ANDROID_UPDATE_URL = `${API_URL}/qapi/u/${settings.companyNickname}/release/view?id=${settings.releaseId}`;
