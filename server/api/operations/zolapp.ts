/*
 * Covers an installation's life, from registering and launching to signing in and out. Most
 * operations answer with the store the phone should keep and the page state that belongs to it.
 * The store comes from presentStore where the sign-in stays as it is, and from signIn or signOut
 * where it changes.
 */
import { type Group, Refusal, refusals, text, textUpTo } from '../../base/registry';
import { serverSettings } from '../../base/settings';
import { appusers, face, siteusers } from '../../records';
import { webPage } from '../../webPages';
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
  'post/zolapp/register': forPhones({}, () => ({ installation: installationStore(newInstallation()) })),

  'post/zolapp/launch': forPhones({}, (_, phone) => {
    // This may create an installation or replace the token, so the comparison below is between
    // what the phone sent and what it should hold now. A phone with a replaced token gets the new
    // one and is told to refresh. One that is signed out, with a known id and no token, gets both
    // back unchanged and is not.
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
    // The login token is taken before the installation is compared, so a try from another
    // installation uses it up too.
    const login = loginTokens.take(siteuser_token);
    const siteuser = login?.installationId === phone.installationId && siteusers.byId(login.siteuserId);
    if (!siteuser) throw new Refusal('登录已失效，请重新登录');
    // May be a new installation, if the phone could not prove the one it named, so the answer's id
    // can differ from the one sent.
    const installation = ownInstallation(phone);
    const token = signIn(installation, siteuser);
    return {
      installation: installationStore(installation, token),
      qstore_state: pageState(siteuser, phone.origin),
    };
  }),

  // A phone whose token is dead is signed out just as well; whoever else is signed in there stays.
  'post/zolapp/logout': forPhones({}, (_, phone) => {
    // For a dead token on an installation where somebody is signed in, phone.installation is null.
    // A fresh installation is then made, and only that one is signed out.
    const installation = ownInstallation(phone);
    signOut(installation);
    return { installation: installationStore(installation), qstore_state: pageState(null, phone.origin) };
  }),

  /** What the page runtime of the app's web pages shows. */
  'get/zolapp/get_web_page': forPhones({ page: text, query: textUpTo(8000) }, ({ page, query }, phone) => {
    const object = webPage(page, query, phone);
    if (!object) throw new Refusal(refusals.missing);
    return { object };
  }),

  // Nothing to keep: the bench hands its push notifications to the phones themselves.
  'post/zolapp/register_push': forPhones({}, () => undefined),
};
