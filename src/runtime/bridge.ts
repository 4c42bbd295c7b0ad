import { androidPermissions } from '#/platform/androidPermissions';
import { app } from '#/platform/app';
import { keepAwake } from '#/platform/keepAwake';
import { opener } from '#/platform/opener';
import { speech } from '#/platform/speech';
import { wechat } from '#/platform/wechat';
import { wifi } from '#/platform/wifi';
import { Api, type ApiReply } from '#/services/api';
import { appuserLogin } from '#/services/launch';
import { type Installation, type QstoreState } from '#/services/stored';

import { alert } from './api/dialogs';
import { shareToWechat } from './api/share';
import { clearStorage } from './api/storage';
import { loginByToken } from './api/system';

/** Reply of the WeChat sign-in: signed in when `installation.siteuser_id` is set, else a user without a number. */
export interface AppUserReply extends ApiReply {
  installation?: { siteuser_id?: number | null };
  installation_store?: Installation;
  qstore_state?: QstoreState;
  appuser?: object;
}

const LOCATION = 'android.permission.ACCESS_FINE_LOCATION';

const textOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

async function getAppUser(): Promise<AppUserReply> {
  try {
    const { data: detail } = await Api.fetch<AppUserReply>('post/zolapp/get_installation_detail');
    if (detail.status === 'error') return detail;
    const { code, ...authorisation } = await wechat.authorize('snsapi_userinfo');
    console.log('getAppUser response', authorisation);
    if (!code) return { ...authorisation, status: 'error', message: '' };

    const { data: reply } = await Api.fetch<AppUserReply>('post/wechat_app/update_or_create_appuser', {
      code,
    });
    console.log('getAppUser create', reply.status, reply.message);
    if (reply.status === 'success') appuserLogin(reply.installation_store, reply.qstore_state);
    return reply;
  } catch (error) {
    console.error('getAppUser error', error);
    return { status: 'error', message: textOf(error) };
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

/** Services that only the app has, not the same page in a browser or a mini program. All can be called by name. */
export function createBridge(page: { navigateBack(): void }) {
  const operations = {
    echo: async <T>(value: T) => value,
    share: shareToWechat,
    login: loginByToken,
    async clearStorage() {
      void clearStorage();
    },
    async navigateBack() {
      page.navigateBack();
    },
    getAppUser,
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
    async ttsSpeak({ text, options }: { text: string; options?: object }) {
      try {
        return { status: 'success', result: await speech.speak(text, options) };
      } catch (error) {
        const { code } = error as { code?: string };
        if (code !== 'no_engine') alert('提示', `TTS 出现未知错误: ${error}`);
        return { status: 'error', code, message: textOf(error) };
      }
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

  async function call(name: 'getAppUser'): Promise<AppUserReply>;
  async function call(name: string, values?: object): Promise<unknown>;
  async function call(name: string, values: object = {}): Promise<unknown> {
    if (name.startsWith('_')) return undefined;
    if (!Object.hasOwn(operations, name)) throw new Error(`no such bridge operation: ${name}`);
    const operation = operations[name as keyof typeof operations] as (values: object) => unknown;
    return operation(values);
  }

  return { ...operations, call };
}
export type Bridge = ReturnType<typeof createBridge>;
