import { type Group, maybe, number, record, Refusal, text } from '../../functions/registry';
import { appusers, face, installations, siteusers } from '../../records';
import { serverSettings } from '../../settings';
import { newerRelease } from '../releases';
import {
  installationStore,
  newInstallation,
  ownInstallation,
  pageState,
  presentStore,
  signIn,
  signOut,
} from '../installations';
import { loginTokens } from '../logins';
import { forPhones } from '../phones';
import { translationsFor } from '../translations';

export const zolapp: Group = {
  'post/zolapp/register': forPhones(
    { release_id: maybe(number), system_info: maybe(record), aliyun_deviceid: maybe(text) },
    ({ release_id = null, system_info = null, aliyun_deviceid = null }) => ({
      installation: installationStore(newInstallation({ release_id, system_info, aliyun_deviceid })),
    }),
  ),

  'post/zolapp/launch': forPhones({}, (_, phone) => {
    const store = presentStore(phone);
    return {
      refresh_installation:
        store.installation_id !== phone.installationId || store.siteuser_token !== phone.token,
      installation: store,
      qstore_state: pageState(phone.siteuser, phone.origin),
      ctrans_data: translationsFor(phone.lang),
      update_version: newerRelease(),
      release_channel: serverSettings.releaseChannel,
    };
  }),

  'post/zolapp/get_installation_detail': forPhones({}, (_, phone) => {
    const { siteuser } = phone;
    const appuser = siteuser && appusers.find(({ hidden }) => hidden.siteuser_id === siteuser.id);
    return {
      installation_store: presentStore(phone),
      qstore_state: pageState(siteuser, phone.origin),
      ...(appuser && { appuser: face(appuser) }),
    };
  }),

  'post/zolapp/login_by_token': forPhones({ siteuser_token: text }, ({ siteuser_token }, phone) => {
    const login = loginTokens.take(siteuser_token);
    const siteuser = login?.installationId === phone.installationId && siteusers.byId(login.siteuserId);
    if (!siteuser) throw new Refusal('登录已失效，请重新登录');
    const installation = ownInstallation(phone);
    const token = signIn(installation, siteuser);
    return {
      installation: installationStore(installation, token),
      qstore_state: pageState(siteuser, phone.origin),
    };
  }),

  // A phone whose token is dead is signed out just as well; whoever else is signed in there stays.
  'post/zolapp/logout': forPhones({}, (_, phone) => {
    const installation = ownInstallation(phone);
    signOut(installation);
    return { installation: installationStore(installation), qstore_state: pageState(null, phone.origin) };
  }),

  'post/zolapp/register_push': forPhones(
    { aliyun_deviceid: text },
    ({ aliyun_deviceid }, { installation }) => {
      if (installation) installations.update(installation, { data: { aliyun_deviceid } });
    },
  ),
};
