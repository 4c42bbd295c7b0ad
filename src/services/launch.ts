import { settings } from '#/config/settings';
import { enableSaveLog } from '#/kit/logs';
import { maskSecrets } from '#/kit/secrets';
import { opener } from '#/platform/opener';

import { showAlert } from './alerts';
import { Api, type ApiReply, clearRegisterPromiseCache, registerInstallation } from './api';
import {
  deleteLoginRecords,
  getInstallation,
  getQstoreStateVersion,
  getReleaseInfo,
  type Installation,
  type QstoreState,
  setInstallation,
  setQstoreState,
} from './stored';
import { type CtransData, setCtransData, translateNow as t } from './translations';

interface LoginReply extends ApiReply {
  installation?: Installation;
  qstore_state?: QstoreState;
}

interface LaunchReply extends LoginReply {
  /** The stored installation is to be replaced by the one here, or forgotten when there is none. */
  refresh_installation?: boolean;
  ctrans_data?: CtransData;
  /** A newer version of the app. */
  update_version?: string;
  release_channel?: string;
}

/** Forgets installation and user, so that the next request registers a new installation. */
export function resetLogin(): void {
  deleteLoginRecords();
  clearRegisterPromiseCache();
}

function keepLogin({ refresh_installation, installation, qstore_state }: LaunchReply): void {
  if (refresh_installation && installation) {
    const { company_id, installation_id, siteuser_token } = installation;
    setInstallation({ company_id, installation_id, siteuser_token });
  } else if (refresh_installation) {
    resetLogin();
  }
  if (qstore_state) setQstoreState(qstore_state);
}

function offerUpdate(version: string): void {
  showAlert(
    '更新提示',
    `${t('新版本(')}${version}${t(')已发布，是否立即更新？')}`,
    [
      { text: '暂不更新', style: 'cancel', onPress: () => console.log('Cancel Pressed') },
      {
        text: '立即更新',
        onPress: () =>
          void opener
            .openBrowser(getReleaseInfo().androidUpdateUrl)
            .catch((error) => console.error('offerUpdate', error)),
      },
    ],
    { cancelable: true },
  );
}

/** Brings sign-in, translations and settings in line with the server. Rejects when that can't be reached. */
export async function launch({ checkUpdate = true }: { checkUpdate?: boolean } = {}): Promise<void> {
  console.log('launch:currentInstallation', maskSecrets(getInstallation()));
  await registerInstallation();
  const version = getQstoreStateVersion();
  const { data } = await Api.fetch<LaunchReply>('post/zolapp/launch', { release_id: settings.releaseId });
  if (data.error) throw new Error(data.error);
  if (data.status === 'error') {
    const reason = data.message || data.message_type || t('请检查网络连接');
    showAlert('提示', `${t('应用启动失败: ')}${reason}`);
    return;
  }
  // A login or logout that ended meanwhile is newer than this reply.
  if (version === getQstoreStateVersion()) keepLogin(data);
  if (data.ctrans_data) setCtransData(data.ctrans_data);
  if (checkUpdate && data.update_version) offerUpdate(data.update_version);
  if (data.release_channel === 'debug') enableSaveLog();
}

/** Signs in with the token that a sign-in page obtained. Returns the server's reply, or why it could not be kept. */
export async function siteuserLogin(siteuser_token: string): Promise<LoginReply> {
  const { data } = await Api.fetch<LoginReply>('post/zolapp/login_by_token', { siteuser_token });
  if (data.status === 'error') return data;
  try {
    appuserLogin(data.installation, data.qstore_state);
    return data;
  } catch (error) {
    return { status: 'error', message: (error as Error).message };
  }
}

/** Keeps the records of a sign-in that the server has already made. */
export function appuserLogin(installation?: Installation, state?: QstoreState): void {
  try {
    if (!installation || !setInstallation(installation)) throw new Error('installation');
    setQstoreState(state);
  } catch (error) {
    throw new Error(`用户登录信息保存错误:${(error as Error).message}`, { cause: error });
  }
}

/** A clean start as a new installation. */
export async function reLaunch(): Promise<true> {
  resetLogin();
  await launch({ checkUpdate: false });
  return true;
}

/** Signs the user out on this phone, whatever becomes of the request. False when the server has not confirmed it. */
export async function siteuserLogout(): Promise<boolean> {
  // The request takes the token along; the phone forgets it without waiting for the reply.
  const asking = Api.fetch<LoginReply>('post/zolapp/logout');
  resetLogin();
  const version = getQstoreStateVersion();
  const { data } = await asking;
  if (data.status !== 'success' || !data.installation) {
    console.error('退出登录失败', maskSecrets(data));
    return false;
  }
  console.log('退出登录成功', maskSecrets(data.installation));
  // Another request may have registered the phone anew meanwhile.
  if (version !== getQstoreStateVersion()) return true;
  if (!setInstallation(data.installation)) return false;
  setQstoreState(data.qstore_state);
  return true;
}
