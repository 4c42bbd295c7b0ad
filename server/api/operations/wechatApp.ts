/*
 * Redeems a WeChat consent code and either signs in the account tied to that WeChat user or notes
 * the user on the installation until an account exists. The user's record is created at the first
 * visit, and signIn later ties a waiting one to the account.
 */
import { type Group, Refusal, text } from '../../base/registry';
import { appusers, face, siteusers } from '../../records';
import {
  installationStore,
  ownInstallation,
  pageState,
  presentStore,
  signIn,
  waitForAccount,
} from '../installations';
import { forPhones } from '../phones';
import { redeemConsentCode } from '../wechat';

export const wechatApp: Group = {
  /** Signs in the account of a WeChat user, or lets that user wait here for one. */
  'post/wechat_app/update_or_create_appuser': forPhones({ code: text }, ({ code }, phone) => {
    const user = redeemConsentCode(code);
    if (!user) throw new Refusal('授权已失效，请重试');
    const appuser =
      appusers.find(({ hidden }) => hidden.openid === user.openid) ??
      appusers.create(
        { nickname: user.nickname, headimgurl: '' },
        { hidden: { openid: user.openid, siteuser_id: null } },
      );

    // Settled once and used for everything below. Without it in the phone given to presentStore, a
    // phone that has no installation would get a second new one, and the waiting user would be
    // noted on the first.
    const installation = ownInstallation(phone);
    const siteuser = siteusers.byId(appuser.hidden.siteuser_id);
    if (!siteuser) waitForAccount(installation, appuser.uuid);
    const store = siteuser
      ? installationStore(installation, signIn(installation, siteuser))
      : presentStore({ ...phone, installation });
    return {
      installation: { ...store, siteuser_id: siteuser?.id ?? null },
      installation_store: store,
      qstore_state: pageState(siteuser ?? phone.siteuser, phone.origin),
      appuser: face(appuser),
    };
  }),
};
