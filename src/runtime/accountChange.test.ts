/*
 * Runs sign-out and sign-in against a fake server and checks what is left in the stores, the
 * cookies and the globals. The setup signs a user in and only then plants traces of that user, so
 * a test can tell a removal from something that was never there. Sign-out is tried while the
 * server is of no use; sign-in is tried twice in a row, to tell a returning user from a new one.
 */
import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { asyncStore } from '#/platform/asyncStore';
import { files } from '#/platform/files';
import { syncStore } from '#/platform/syncStore';
import { wechat } from '#/platform/wechat';
import { getInstallation, getQstoreState, GLOBAL_LOCALS } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { fakeServer } from '#/test/fakeServer';

import { announceSignIn, loginByToken, signOut, TABS_OUTDATED } from './accountChange';
import { setStorage } from './api/storage';
import { getAppUser } from './appOperations';
import { leaveRecord } from './storedRecords';

const DRAFT = 'edit_petinfo/formData';

beforeEach(async () => {
  signInUser();
  jest.spyOn(files, 'clear').mockResolvedValue();
  // Comes before the planting: it records the owner, and with another owner on record it would
  // empty the page storage, the draft included.
  await announceSignIn();
  // Drops the call that this sign-in may have made, so the later check sees only that of the
  // sign-out.
  jest.mocked(files.clear).mockClear();
  await leaveRecord(DRAFT, { name: '小橘' });
  await setStorage('lang', 'en');
  GLOBAL_LOCALS.allDeviceMember = [{}];
  syncStore.set(MMKV_KEYS_APP.isAgreeAgreement, 'true');
  document.cookie = 'visitor=7';
  document.cookie = 'shop=open; path=/';
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const page = () => fakePage(() => ({ actions: { onCreateState: () => ({}) } })).context;

test.each([
  ['can not be reached', {}],
  ['never answers', { '/qapi/zolapp/logout': () => new Promise<never>(() => {}) }],
])('signing out leaves only what is the phone’s own, also when the server %s', async (_, server) => {
  jest.useFakeTimers();
  fakeServer(server);
  const leaving = signOut(page());
  // Looked at before the first await: both records are gone at once, not after the server's
  // answer.
  expect([getInstallation(), getQstoreState()]).toEqual([null, null]);
  // The whole patience of a sign-out. In the second case the logout promise never settles, so only
  // this timer ends the wait.
  await jest.advanceTimersByTimeAsync(3000);
  await leaving;
  expect(await asyncStore.getAllKeys()).toEqual([]);
  expect(files.clear).toHaveBeenCalled();
  expect(document.cookie).toBe('');
  expect(GLOBAL_LOCALS).toEqual({ nextLoadFlag: 'open' });
  expect(syncStore.getString(MMKV_KEYS_APP.isAgreeAgreement)).toBe('true');
});

/** The server's reply to a sign-in. A success needs no status. */
const records = (id: number) => ({
  installation: getInstallation(),
  installation_store: getInstallation(),
  qstore_state: { siteuser: { id } },
});

test.each([
  ['a token', (id: number) => fakeServer({ '/qapi/zolapp/login_by_token': () => ({ body: records(id) }) })],
  [
    'WeChat',
    (id: number) =>
      fakeServer({
        '/qapi/zolapp/get_installation_detail': () => ({ body: {} }),
        '/qapi/wechat_app/update_or_create_appuser': () => ({ body: { status: 'success', ...records(id) } }),
      }),
  ],
])('drafts wait for their own user, also when another one signs in by %s', async (way, serve) => {
  jest.spyOn(wechat, 'authorize').mockResolvedValue({ code: 'one-time' });
  const signIn = () => (way === 'WeChat' ? getAppUser() : loginByToken('token'));
  serve(7);
  await signIn();
  expect(await asyncStore.getAllKeys()).toContain(DRAFT);
  serve(8);
  await signIn();
  // Not compared with an empty list: the sign-in stores the new owner and the guide's flag after
  // the clearing.
  expect(await asyncStore.getAllKeys()).not.toContain(DRAFT);
  expect(GLOBAL_LOCALS).toMatchObject({ [TABS_OUTDATED]: true });
  expect(GLOBAL_LOCALS.allDeviceMember).toBeUndefined();
});
