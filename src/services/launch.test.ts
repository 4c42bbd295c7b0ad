/*
 * Runs launch, login and logout against a fake server and checks the stored records, the returned
 * or rejected result and the alerts shown. Before each test the phone is signed in again, as
 * `phone-1` with token `old` and user 7. A handler given to `fakeServer` answers with a reply or a
 * promise of one, so some tests hold a reply back, change the records meanwhile and then let it
 * arrive. Those tests depend on the version counter in `stored`, which each change of the
 * installation raises.
 */
import { qstoreState } from '#/config/app';
import { settings } from '#/config/settings';
import { disableSaveLog, getIsSaveLog } from '#/kit/logs';
import { alert } from '#/platform/alert';
import { fakeServer } from '#/test/fakeServer';

import { clearRegisterPromiseCache } from './api';
import { launch, reLaunch, siteuserLogin, siteuserLogout } from './launch';
import {
  getInstallation,
  getQstoreState,
  type Installation,
  setInstallation,
  setQstoreState,
} from './stored';

const installation: Installation = {
  installation_id: 'phone-1',
  company_id: qstoreState.company.id,
  siteuser_token: 'old',
};
const success = (fields: object = {}) => ({ body: { status: 'success', ...fields } });
const register = () => success({ installation: { installation_id: 'phone-2', company_id: 1 } });

let showAlert: jest.SpyInstance;

beforeEach(() => {
  clearRegisterPromiseCache();
  setInstallation(installation);
  setQstoreState({ siteuser: { id: 7 } });
  // Spying on a method that is already spied on hands back the same spy, so calls left by the test
  // before have to be cleared. The empty implementation keeps the real alert from opening.
  showAlert = jest
    .spyOn(alert, 'show')
    .mockReset()
    .mockImplementation(() => {});
});

test.each([
  ['this app', settings.companyId, installation.installation_id],
  ['the platform', settings.platformCompanyId, installation.installation_id],
  ['another app', 99, undefined],
])('starts with an installation of %s', (_, company_id, installation_id) => {
  setInstallation({ ...installation, company_id });
  // The company is compared once, while `stored` is being loaded. The import above has already
  // done that, so the record is written first and the module then loaded afresh. For company 99
  // the record is deleted, `getInstallation` gives null and `?.` turns that into undefined.
  jest.isolateModules(() => {
    const stored = jest.requireActual<{ getInstallation: typeof getInstallation }>('./stored');
    expect(stored.getInstallation()?.installation_id).toBe(installation_id);
  });
});

test('a launch that does not reach the server has failed', async () => {
  fakeServer({ '/qapi/zolapp/launch': () => Promise.reject(new Error('offline')) });
  await expect(launch()).rejects.toThrow('offline');
  // The rejection alone makes `launchApp` report a failed attempt that can be repeated. An alert
  // here would come up again with each retry.
  expect(showAlert).not.toHaveBeenCalled();
});

test('a launch brings the records, and offers the new version without waiting', async () => {
  fakeServer({
    '/qapi/zolapp/launch': () =>
      success({
        refresh_installation: true,
        installation: { ...installation, siteuser_token: 'new', extra: 1 },
        qstore_state: { siteuser: { id: 8 } },
        update_version: '1.10',
        release_channel: 'debug',
      }),
  });
  await launch();

  // `extra` is gone because `keepLogin` copies just three named fields when a launch replaces the
  // installation.
  expect(getInstallation()).toEqual({ ...installation, siteuser_token: 'new' });
  expect(getQstoreState()).toEqual({ siteuser: { id: 8 } });
  // The slice leaves out the buttons and options, which hold functions. No button has been pressed
  // by now, yet `launch` has resolved.
  expect(showAlert.mock.calls[0]!.slice(0, 2)).toEqual(['更新提示', '新版本(1.10)已发布，是否立即更新？']);
  expect(getIsSaveLog()).toBe(true);
  // The debug channel switched log saving on for the whole module, so it is switched off again for
  // the tests that follow.
  disableSaveLog();
});

test('a refused launch is told and changes nothing', async () => {
  fakeServer({ '/qapi/zolapp/launch': () => ({ body: { status: 'error' } }) });
  await launch();
  // The reply has neither `message` nor `message_type`, so the built-in reason is shown. Unlike a
  // failed connection, a refusal resolves.
  expect(showAlert.mock.lastCall[1]).toBe('应用启动失败: 请检查网络连接');
  expect(getInstallation()).toEqual(installation);
});

test('a late launch reply leaves the login that ended meanwhile', async () => {
  let answerLaunch = () => {};
  const isAsked = new Promise<void>((resolve) => {
    fakeServer({
      '/qapi/zolapp/launch': () => {
        resolve();
        return new Promise((answer) => {
          answerLaunch = () =>
            answer(success({ refresh_installation: true, installation, qstore_state: { siteuser: {} } }));
        });
      },
      '/qapi/zolapp/login_by_token': () =>
        success({
          installation: { ...installation, siteuser_token: 'login' },
          qstore_state: { siteuser: { id: 9 } },
        }),
    });
  });

  const launching = launch();
  // `launch` reads the version just before it sends its request. Logging in earlier could raise
  // the version before that reading, and the held reply would then count as current.
  await isAsked;
  await siteuserLogin('from-sms');
  answerLaunch();
  await launching;
  // The login stored its installation and so raised the version. The launch reply finds a
  // different number and skips `keepLogin`, though it asks for a refresh and brings a state
  // without a user.
  expect(getInstallation()?.siteuser_token).toBe('login');
  expect(getQstoreState()?.siteuser?.id).toBe(9);
});

test('a clean start registers anew and offers no update', async () => {
  const requests = fakeServer({
    '/qapi/zolapp/register': register,
    '/qapi/zolapp/launch': () => success({ update_version: '1.10' }),
  });
  await reLaunch();
  // The first request is the registration. It carries no installation id because `reLaunch`
  // deleted the record before asking.
  expect(requests[0]!.headers).not.toHaveProperty('X-App-Install-Id');
  expect(getInstallation()?.installation_id).toBe('phone-2');
  expect(getQstoreState()).toBeNull();
  expect(showAlert).not.toHaveBeenCalled();
});

test('a login is reported as failed when its records are missing or can not be kept', async () => {
  fakeServer({ '/qapi/zolapp/login_by_token': () => success() });
  // Without an installation `appuserLogin` throws before it writes anything, and `siteuserLogin`
  // turns the error into a reply instead of rejecting.
  expect(await siteuserLogin('from-sms')).toMatchObject({
    status: 'error',
    message: expect.stringContaining('用户登录信息保存错误:'),
  });
  expect(getInstallation()).toEqual(installation);
});

describe('a logout', () => {
  const signedOut = { ...installation, siteuser_token: '' };

  // Just a success that brings an installation counts as confirmed. In the other two cases the
  // records stay deleted, as `resetLogin` left them.
  test.each([
    ['that the server confirms', () => success({ installation: signedOut }), true, signedOut],
    ['without new records', () => success(), false, null],
    ['that the server does not take', () => ({ body: { status: 'error' } }), false, null],
  ])('%s leaves no user on the phone', async (_, answer, isConfirmed, left) => {
    const requests = fakeServer({ '/qapi/zolapp/logout': answer });
    expect(await siteuserLogout()).toBe(isConfirmed);
    // The old token in the header shows that the request was put together before the records were
    // deleted.
    expect(requests[0]!.headers['X-App-Token']).toBe('old');
    expect([getInstallation(), getQstoreState()]).toEqual([left, null]);
  });

  test('counts at once, and its late answer changes nothing', async () => {
    let answer = () => {};
    fakeServer({
      '/qapi/zolapp/logout': () =>
        new Promise((resolve) => (answer = () => resolve(success({ installation: signedOut })))),
    });
    const leaving = siteuserLogout();
    // Checked without awaiting: the records go while the request is still open.
    expect(getInstallation()).toBeNull();
    const next = { ...installation, installation_id: 'phone-2' };
    // Stands for a new registration during the logout. It raises the version, so the late answer
    // is confirmed but its installation is not written over `phone-2`.
    setInstallation(next);
    answer();
    await leaving;
    expect(getInstallation()).toEqual(next);
  });
});
