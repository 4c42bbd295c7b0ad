import { EVENT_TO_WEBVIEW, globalEvents } from '#/kit/events';
import { androidPermissions } from '#/platform/androidPermissions';
import { app } from '#/platform/app';
import { keepAwake } from '#/platform/keepAwake';
import { opener } from '#/platform/opener';
import { speech } from '#/platform/speech';
import { type Stop } from '#/platform/types';
import { wechat } from '#/platform/wechat';
import { wifi } from '#/platform/wifi';
import { Api, type ApiReply } from '#/services/api';
import { appuserLogin } from '#/services/launch';
import { type Installation, type QstoreState } from '#/services/stored';

import { announceSignIn } from './accountChange';
import { alert } from './api/dialogs';
import { amapGetCurrentPositionSignIn } from './api/location';

/** Reply of the WeChat sign-in: signed in when `installation.siteuser_id` is set, else a user without a number. */
export interface AppUserReply extends ApiReply {
  installation?: { siteuser_id?: number | null };
  installation_store?: Installation;
  qstore_state?: QstoreState;
  appuser?: object;
}

const LOCATION = 'android.permission.ACCESS_FINE_LOCATION';

export const textOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

interface AppUserOptions {
  /** Someone whom the server knows already need not ask WeChat again. */
  keepsKnown?: boolean;
  /** What to return when WeChat or the phone fails, from their reason or an empty text. */
  explain?: (reason: string) => string;
}

/** Signs in through WeChat. */
export async function getAppUser({
  keepsKnown = false,
  explain = (reason) => reason,
}: AppUserOptions = {}): Promise<AppUserReply> {
  try {
    const { data: detail } = await Api.fetch<AppUserReply>('post/zolapp/get_installation_detail');
    if (detail.status === 'error' || (keepsKnown && detail.appuser)) return detail;
    const { code, ...authorisation } = await wechat.authorize('snsapi_userinfo');
    console.log('getAppUser response', authorisation);
    if (!code) return { ...authorisation, status: 'error', message: explain('') };

    const { data: reply } = await Api.fetch<AppUserReply>('post/wechat_app/update_or_create_appuser', {
      code,
    });
    console.log('getAppUser create', reply.status, reply.message);
    if (reply.status === 'success') {
      appuserLogin(reply.installation_store, reply.qstore_state);
      await announceSignIn();
    }
    return reply;
  } catch (error) {
    console.error('getAppUser error', error);
    return { status: 'error', message: explain(textOf(error)) };
  }
}

/** Android tells about networks only to apps that may know where the phone is. */
async function withWifi<T extends object>(work: () => Promise<T | void>) {
  try {
    const answers = await androidPermissions.request([LOCATION], {
      title: '需要使用位置权限连接 WiFi',
      message: '此应用需要使用位置权限扫描并连接 WiFi',
      buttonNegative: '拒绝',
      buttonPositive: '允许',
    });
    if (answers[LOCATION] !== 'granted') return { status: 'error', message: 'no_permission' };
    return { status: 'success', ...(await work()) };
  } catch (error) {
    return { status: 'error', message: textOf(error) };
  }
}

/** Web pages hear of speech from the first time that somebody speaks. */
let stopHearingSpeech: Stop | undefined;

/** Services that only the app has, and that know no page: pages and web pages call them by these names. */
export const appOperations = {
  isWXAppInstalled: () => wechat.isInstalled(),
  getPlatformOS: async () => 'android',
  async exitApp() {
    app.exit();
  },
  async openBrowserAsync({ url }: { url?: string }) {
    if (url) opener.openBrowser(url).catch((error) => console.error('openBrowserAsync', error));
  },
  wifiConnectToProtectedSSID: ({
    SSID,
    password,
    isWEP,
  }: {
    SSID: string;
    password: string;
    isWEP?: boolean;
  }) => withWifi(() => wifi.join(SSID, password, isWEP === true)),
  wifiGetCurrentWifiSSID: () => withWifi(async () => ({ SSID: await wifi.currentSsid() })),
  amapGetCurrentPositionSignIn,
  async ttsSpeak({ text, options }: { text: string; options?: object }) {
    try {
      stopHearingSpeech ??= speech.onEvent((type) =>
        globalEvents.emit(EVENT_TO_WEBVIEW, { type: `tts:${type}`, data: {} }),
      );
      return { status: 'success', result: await speech.speak(text, options) };
    } catch (error) {
      const { code } = error as { code?: string };
      if (code !== 'no_engine') alert('提示', `TTS 出现未知错误: ${error}`);
      return { status: 'error', code, message: textOf(error) };
    }
  },
  async ttsRemoveAllListeners() {
    stopHearingSpeech?.();
    stopHearingSpeech = undefined;
  },
  ttsVoices: () => speech.voices(),
  ttsStop: () => speech.stop(),
  async activateKeepAwake() {
    await keepAwake.activate();
    return true;
  },
  async deactivateKeepAwake() {
    await keepAwake.deactivate();
    return true;
  },
};

/** Calls one of a table's operations by its name. Names that begin with "_" are nobody's to call. */
export async function callOperation(operations: object, name: string, option: unknown): Promise<unknown> {
  if (name.startsWith('_')) return undefined;
  if (!Object.hasOwn(operations, name)) throw new Error(`no such operation: ${name}`);
  return (operations as Record<string, (option: unknown) => unknown>)[name]!(option);
}
