import { GLOBAL_LOCALS } from '#/services/stored';

import { setStorage } from './api/storage';

/** Page storage: whoever uses this phone has seen the start guide. */
export const GUIDE_SHOWN = 'kestrino-guide-show';
/** Global local that a sign-out sets to "open". */
export const SIGNED_OUT = 'nextLoadFlag';
/** Global local: another user may have signed in, so the home page begins afresh and clears it. */
export const ACCOUNT_CHANGED = 'change-account-isupdate-status';
/** Global local by which the home page passes that on: a tab that keeps a user's records drops them and clears it. */
export const TABS_OUTDATED = 'isupdate-other-page-status';

/** Tells the home page of a sign-in, whichever way it was made. */
export async function announceSignIn(): Promise<void> {
  await setStorage(GUIDE_SHOWN, true);
  GLOBAL_LOCALS[ACCOUNT_CHANGED] = GLOBAL_LOCALS[SIGNED_OUT] === 'open';
}
