import { settings } from '#/config/settings';
import { wechat } from '#/platform/wechat';
import { ACCOUNT_CHANGED, GUIDE_SHOWN, SIGNED_OUT } from '#/runtime/accountChange';
import { GLOBAL_LOCALS, getInstallation, setInstallation } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { type State, workflowStoreOptionsFactory } from './actions';

const installation = { installation_id: 'a', company_id: settings.companyId, siteuser_token: '' };
const signedIn = { ...installation, siteuser_token: 't' };
const success = (reply: object = {}) => ({ body: { status: 'success', ...reply } });
const refusal = (message: string) => ({ body: { status: 'error', message } });

const server = {
  ...cloudFunctions({ 'member.login_by_nothing': () => ({ username: 'wx7', password: 'p' }) }),
  '/qapi/capi_company_account/login': () => success({ siteuser_token: 'once' }),
  '/qapi/zolapp/login_by_token': () => success({ installation: signedIn, qstore_state: {} }),
  '/qapi/verification_code/send_verify_code': () => success(),
};
const filled = { agree: true, username: '13800000001', code: '123456', password: 'secret1' };

function openLogin(state: Partial<State> = {}) {
  const page = fakePage(workflowStoreOptionsFactory);
  Object.assign(page.state, state);
  return page;
}

beforeEach(() => {
  signInUser();
  setInstallation(installation);
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
  delete GLOBAL_LOCALS[SIGNED_OUT];
  delete GLOBAL_LOCALS[ACCOUNT_CHANGED];
});

const [sendCode, codeLogin, passwordLogin] = ['func12', 'func13', 'func3'] as const;

it.each([
  [codeLogin, { agree: false, username: '' }, '请先阅读并同意协议'],
  [codeLogin, { username: '12800000001' }, '您的手机号输入有误'],
  [codeLogin, { code: '' }, '请填写验证码'],
  [passwordLogin, { agree: false }, '请先阅读并同意协议'],
  [passwordLogin, { username: '' }, '请填写用户名/手机号'],
  [passwordLogin, { password: '' }, '请填写密码'],
  [sendCode, { username: '1380000000' }, '手机号输入有误'],
])('%s asks for what is missing: %j', async (action, missing, message) => {
  const requests = fakeServer(server);
  const { run, messages } = openLogin({ ...filled, ...missing });
  await run(action);
  expect(messages).toEqual([message]);
  expect(requests).toEqual([]);
});

it.each([
  [codeLogin, { code: '123456', mobile: '13800000001' }],
  [passwordLogin, { password: 'secret1', username: '13800000001' }],
])('%s signs in and opens the home page, which hears of the change', async (action, credentials) => {
  GLOBAL_LOCALS[SIGNED_OUT] = 'open';
  const requests = fakeServer(server);
  const { run, opened, context } = openLogin(filled);
  await run(action);
  expect(requests.find(({ path }) => path.includes('capi_company_account'))!.kwargs).toEqual(credentials);
  expect(getInstallation()).toEqual(signedIn);
  expect(opened).toEqual(['app_kestrino-index']);
  expect(GLOBAL_LOCALS[ACCOUNT_CHANGED]).toBe(true);
  await expect(context.getStorage(GUIDE_SHOWN)).resolves.toBe(true);
});

it.each([
  [codeLogin, '输入的验证码有误'],
  [passwordLogin, '账号与密码不匹配'],
])('%s tells a refusal from a missing network, and can be tried again', async (action, message) => {
  const { run, messages, opened, state } = openLogin(filled);
  fakeServer({ ...server, '/qapi/capi_company_account/login': () => refusal('no') });
  await run(action);
  fakeServer({});
  await run(action);
  expect(messages).toEqual([message, '网络异常，请检查您的网络']);
  expect(state).toMatchObject(filled);
  fakeServer({ ...server, '/qapi/zolapp/login_by_token': () => refusal('登录已失效，请重新登录') });
  await run(action);
  expect(messages.at(-1)).toBe('登录已失效，请重新登录');
  expect(opened).toEqual([]);
  fakeServer(server);
  await run(action);
  expect(opened).toHaveLength(1);
});

it.each(['/qapi/capi_company_account/login', '/qapi/zolapp/login_by_token'])(
  'tells that the code may have served when the answer of %s got lost',
  async (path) => {
    fakeServer({ ...server, [path]: () => Promise.reject(new TypeError('Failed to fetch')) });
    const { run, messages } = openLogin(filled);
    await run(codeLogin);
    expect(messages).toEqual(['修改可能已生效，如需重试请重新获取验证码']);
  },
);

it('sends one code for two quick taps, and none while the seconds run', async () => {
  jest.useFakeTimers();
  const requests = fakeServer(server);
  const { run, state } = openLogin(filled);
  await Promise.all([run(sendCode), run(sendCode)]);
  await run(sendCode);
  expect(requests.filter(({ path }) => path.endsWith('send_verify_code'))).toHaveLength(1);
  expect(state).toMatchObject({ sending: true, timeout: 60 });
});

it('tells why no code was sent, and lets the user ask again at once', async () => {
  fakeServer({ '/qapi/verification_code': () => refusal('验证码发送过于频繁，请稍后再试') });
  const { run, state, messages } = openLogin(filled);
  await run(sendCode);
  expect(messages).toEqual(['验证码发送过于频繁，请稍后再试']);
  expect(state.sending).toBe(false);
});

it('has its settings as soon as there is a network', async () => {
  jest.useFakeTimers();
  fakeServer({});
  const { show, state } = openLogin();
  await show();
  fakeServer(cloudFunctions({ 'config.get': () => ({ object: { data: {} } }) }));
  await jest.advanceTimersByTimeAsync(2000);
  expect(state.config).not.toBeNull();
});

describe('with WeChat', () => {
  const byWechat = 'func23';
  const answer = (siteuser_id: number | null) =>
    fakeServer({
      ...server,
      '/qapi/zolapp/get_installation_detail': () => success(),
      '/qapi/wechat_app/update_or_create_appuser': () =>
        success({ installation: { siteuser_id }, installation_store: signedIn, qstore_state: {} }),
    });
  beforeEach(() => void jest.spyOn(wechat, 'authorize').mockResolvedValue({ code: 'c' }));

  it('goes back to where the user came from, and the home page hears of the change', async () => {
    jest.useFakeTimers();
    GLOBAL_LOCALS[SIGNED_OUT] = 'open';
    answer(7);
    const { run, messages, navigation, context } = openLogin();
    const done = run(byWechat);
    await jest.advanceTimersByTimeAsync(499);
    expect(messages).toEqual(['授权并登录成功']);
    expect(navigation.goBack).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    await done;
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
    expect(GLOBAL_LOCALS[ACCOUNT_CHANGED]).toBe(true);
    await expect(context.getStorage(GUIDE_SHOWN)).resolves.toBe(true);
  });

  it('asks a new user for a number, who may also go on without one', async () => {
    const requests = answer(null);
    const { run, state, messages, opened } = openLogin();
    await run(byWechat);
    expect(messages).toEqual(['授权成功，请用手机号登录注册绑定用户']);
    expect(state.mode).toBe('bindAccount');
    await run('func25');
    expect(requests.find(({ path }) => path.endsWith('account/login'))!.kwargs).toEqual({
      username: 'wx7',
      password: 'p',
    });
    expect(opened).toEqual(['app_kestrino-index']);
  });

  it.each([
    ['the user refuses', () => answer(7), '授权登录失败：用户拒绝授权'],
    ['there is no network', () => fakeServer({}), '授权登录失败：网络异常，请检查您的网络'],
  ])('says so when %s', async (_, serve, message) => {
    serve();
    jest.mocked(wechat.authorize).mockRejectedValue(new Error('用户拒绝授权'));
    const { run, state, messages } = openLogin();
    await run(byWechat);
    expect(messages).toEqual([message]);
    expect(state.mode).toBe('default');
  });
});

it.each([
  ['138', '138'],
  ['138a', '138'],
  ['+86 138 0000 0004', '13800000004'],
  ['138000000041', '13'],
  ['', ''],
])('takes the number %j as %j', async (value, username) => {
  const { run, state } = openLogin({ username: '13' });
  await run('func15', { data: { detail: { value } } });
  expect(state.username).toBe(username);
});
