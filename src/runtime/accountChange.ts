import { LOGIN_PAGE } from '#/config/pages';
import { globalEvents, USER_LEFT } from '#/kit/events';
import { clearLogs } from '#/kit/logs';
import { asyncStore } from '#/platform/asyncStore';
import { cookies } from '#/platform/cookies';
import { files } from '#/platform/files';
import { siteuserLogin } from '#/services/launch';
import { clearNetlogs } from '#/services/netlog';
import { getQstoreState, GLOBAL_LOCALS, NETWORK_CHECK } from '#/services/stored';

import { setStorage } from './api/storage';
import { type LumProxyBase } from './context';
import { defaultSocketController } from './socket';

/** Page-storage key: the start guide has been shown on this phone. */
export const GUIDE_SHOWN = 'kestrino-guide-show';
/** Global local that a sign-out sets to "open". */
export const SIGNED_OUT = 'nextLoadFlag';
/** Global local: another user may have signed in, so the home page begins afresh and clears it. */
export const ACCOUNT_CHANGED = 'change-account-isupdate-status';
/** Global local: other tabs drop the old user's records, then clear it. */
export const TABS_OUTDATED = 'isupdate-other-page-status';

/** Key of the id of the user whom everything that pages have stored is about. */
const OWNER = 'account/siteuser_id';

/** Removes what pages keep of their user, in memory and on the phone. */
async function forgetUser(): Promise<void> {
  for (const name of Object.keys(GLOBAL_LOCALS)) {
    if (name !== 'lang' && name !== NETWORK_CHECK) delete GLOBAL_LOCALS[name];
  }
  globalEvents.emit(USER_LEFT);
  cookies.clear();
  const removals = [asyncStore.getAllKeys().then((keys) => asyncStore.multiRemove(keys)), files.clear()];
  const log = (error: unknown) => console.error('forgetUser', error);
  await Promise.all(removals.map((removal) => removal.catch(log)));
}

/** Leaves nothing of the user before to whoever has just signed in, and tells the home page. */
export async function announceSignIn(): Promise<void> {
  const hasSignedOut = GLOBAL_LOCALS[SIGNED_OUT] === 'open';
  const user = String(getQstoreState()?.siteuser?.id);
  // The user before may have left without signing out.
  if ((await asyncStore.getItem(OWNER)) !== user) {
    await forgetUser();
    GLOBAL_LOCALS[TABS_OUTDATED] = true;
  }
  await asyncStore.setItem(OWNER, user);
  await setStorage(GUIDE_SHOWN, true);
  GLOBAL_LOCALS[ACCOUNT_CHANGED] = hasSignedOut;
  defaultSocketController.reconnect();
}

/** Signs in with the token that a sign-in page obtained. Returns the server's reply, or why it could not be kept. */
export async function loginByToken(siteuserToken: string) {
  const reply = await siteuserLogin(siteuserToken);
  if (reply.status !== 'error') await announceSignIn();
  return reply;
}

/** How long a sign-out waits for the server. */
const PATIENCE_MS = 3000;

/** Leaves nothing of the user on the phone, also while the server can't be reached. */
export async function leaveAccount(context: LumProxyBase): Promise<void> {
  const leaving = context.logout().catch((error) => console.error('leaveAccount', error));
  defaultSocketController.disconnect();
  await forgetUser();
  clearLogs();
  clearNetlogs();
  await Promise.race([leaving, new Promise((resolve) => setTimeout(resolve, PATIENCE_MS))]);
  GLOBAL_LOCALS[SIGNED_OUT] = 'open';
}

/** Leaves the account, and asks who comes next. */
export async function signOut(context: LumProxyBase): Promise<void> {
  await leaveAccount(context);
  context.goToHref(LOGIN_PAGE, { reLaunch: true });
}
