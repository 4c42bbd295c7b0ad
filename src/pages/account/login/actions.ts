import { Keyboard } from 'react-native';

import { type ValueEvent } from '#/kit/elements';
import { type AppConfig, codeDigits, isMobile, isUnanswered, phoneDigits } from '#/records';
import { MAYBE_CHANGED } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { resendCountdown, resendState, type ResendState } from '#/runtime/resendCountdown';
import { type StoreAction } from '#/runtime/store';
import { askAgain } from '#/runtime/timers';
import { OFFLINE } from '#/services/api';

import { privacyAddress } from '../appRelease';

type FieldName = 'code_username' | 'code' | 'pwd_username' | 'pwd';

export interface State extends ResendState {
  /** "bindAccount": a WeChat user gives a phone number. */
  mode: 'default' | 'bindAccount';
  /** Form of the default mode: by code, or by password. */
  view: 'code' | 'login';
  username: string;
  password: string;
  code: string;
  agree: boolean;
  /** Position of the country code that shows; it is never sent. */
  range: number;
  config: AppConfig | null;
  focus_input: FieldName | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    goBackSaying,
    keep,
    openPage,
    post,
    reportRefusal,
    request,
    set,
    singleFlight,
    toast,
    toggle,
    withLoading,
  } = pageActions(context);
  const startCountdown = resendCountdown(context);

  const onCreateState = (): State => ({
    ...resendState,
    mode: 'default',
    view: 'code',
    username: '',
    password: '',
    code: '',
    agree: false,
    range: 0,
    config: null,
    focus_input: null,
  });

  /** Without the settings nobody can sign in by WeChat. */
  async function onShow(action: Action) {
    const reply = await request('config.get');
    if (reply.status !== 'error') action.patch({ config: reply.object });
    else if (isUnanswered(reply) && !action.state.config) void askAgain(context, () => onShow(action));
  }

  /** `refusal` is all that the user learns when the server says no. Where nobody answers, a code may have served. */
  async function signIn(path: string, credentials: object, refusal: string) {
    const reply = await post<{ siteuser_token: string }>(path, credentials);
    const login = reply.status === 'error' ? reply : await context.loginByToken(reply.siteuser_token);
    if ('code' in credentials && login.error) return void alert('提示', MAYBE_CHANGED);
    if (reply.status === 'error') return toast(isUnanswered(reply) ? reply.message! : refusal);
    if (reportRefusal(login)) return;
    openPage('index');
  }

  const codeLogin = singleFlight(async ({ state: { agree, username: mobile, code } }: Action) => {
    if (!agree) return toast('请先阅读并同意协议');
    if (!isMobile(mobile)) return toast('您的手机号输入有误');
    if (!code) return toast('请填写验证码');
    await withLoading(async () => {
      // Without a network the code stays unused.
      const check = await request('member.check_mobile_get_pwd', { mobile });
      if (isUnanswered(check) && check.message === OFFLINE) return toast(OFFLINE);
      await signIn('capi_company_account/login_with_mobile', { code, mobile }, '输入的验证码有误');
    });
  });

  const passwordLogin = singleFlight(async ({ state: { agree, username, password } }: Action) => {
    if (!agree) return toast('请先阅读并同意协议');
    if (!username) return toast('请填写用户名/手机号');
    if (!password) return toast('请填写密码');
    await withLoading(() => signIn('capi_company_account/login', { password, username }, '账号与密码不匹配'));
  });

  const sendVerifyCode = singleFlight(async ({ state: { username: mobile, sending } }: Action) => {
    if (!isMobile(mobile)) return toast('手机号输入有误');
    if (sending) return;
    const reply = await withLoading(async () => {
      await request('member.check_mobile_get_pwd', { mobile });
      return post('verification_code/send_verify_code', { mobile });
    });
    if (!reportRefusal(reply)) startCountdown();
  });

  const wechatAuthorize = singleFlight(async ({ patch }: Action) => {
    const { status, message = '', installation } = await context.app.ZolappBridge.getAppUser();
    if (status !== 'success')
      return alert(
        '提示',
        [context.t('授权登录失败'), context.t(message)].filter(Boolean).join(context.t('：')),
      );
    if (!installation?.siteuser_id) {
      void alert('提示', '授权成功，请用手机号登录注册绑定用户');
      return patch({ mode: 'bindAccount' });
    }
    await goBackSaying('授权并登录成功', 500);
  });

  /** The WeChat user gets an account without a phone number. */
  const skipBinding = singleFlight(async (action: Action) => {
    const reply = await request('member.login_by_nothing');
    if (reportRefusal(reply)) return;
    const { username, password } = reply;
    action.patch({
      username,
      password,
      agree: true,
    });
    await passwordLogin(action);
  });

  function confirmBinding(action: Action) {
    action.patch({ agree: true });
    return codeLogin(action);
  }

  function setPhone({ state, patch }: Action, { data }: ActionPayload<ValueEvent<string>>) {
    const username = phoneDigits(data.detail.value);
    // One with too many, cut to its length, would be somebody else's. Whoever comes by WeChat has no limit.
    if (username.length <= 11 || state.mode === 'bindAccount') patch({ username });
  }

  function setCode({ patch }: Action, { data }: ActionPayload<ValueEvent<string>>) {
    patch({ code: codeDigits(data.detail.value) });
  }

  function setFocusInput({ patch }: Action, { context: { eventData } }: ActionPayload<unknown, FieldName>) {
    patch({ focus_input: eventData });
  }

  const openForgotPassword = () => openPage('forget_pwd');

  const openPrivacyPolicy = ({ state }: Action) =>
    context.app.ZolappBridge.openBrowserAsync({ url: privacyAddress(state.config) });

  const exitApp = () => context.app.ZolappBridge.exitApp();

  return {
    actions: {
      onCreateState,
      onShow,
      func3: passwordLogin,
      func6: toggle('state.agree'),
      func7: set({ 'state.view': 'code', 'state.password': '' }),
      func9: set({ 'state.view': 'login', 'state.code': '' }),
      func12: sendVerifyCode,
      func13: codeLogin,
      func14: keep('state.range'),
      func15: setPhone,
      func16: setCode,
      func17: keep('state.password'),
      func18: openForgotPassword,
      func19: set({ 'state.username': '' }),
      func21: setFocusInput,
      func23: wechatAuthorize,
      func24: confirmBinding,
      func25: skipBinding,
      func26: openPrivacyPolicy,
      func64: exitApp,
      func66: () => Keyboard.dismiss(),
    },
  };
}
