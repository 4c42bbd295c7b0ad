import {
  CodeLine,
  FieldLine,
  PageFrame,
  PhoneLine,
  PillButton,
  StatusBarSpacer,
  TextButton,
} from '#/components';
import { LOGIN_PAGE } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { CodeFields } from '../CodeFields';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const tabs = [
  { view: 'code', text: '验证码登录', onClick: 'View11:onClick:func7:' },
  { view: 'login', text: '密码登录', onClick: 'View5:onClick:func9:' },
] as const;

const Tabs = ({ state, s, t, bind }: Page) => (
  <View style={s.tabs}>
    {tabs.map(({ view, text, onClick }) =>
      view === state.view ? (
        <View key={view} style={s.tab}>
          <Text style={[s.tabText, s.tabTextActive]}>{t(text)}</Text>
          <View style={s.tabBar} />
        </View>
      ) : (
        <View key={view} style={s.tab} onClick={bind(onClick)}>
          <Text style={s.tabText}>{t(text)}</Text>
        </View>
      ),
    )}
  </View>
);

const CodeForm = ({ state, bind }: Page) => (
  <CodeFields
    state={state}
    onPickRange={bind('Picker1:input:func14:')}
    onNumber={bind('NativeInput1:onChange:func15:')}
    onClear={bind('View18:onClick:func19:')}
    onCode={bind('NativeInput2:onChange:func16:')}
    onFocus={(eventData) => bind('NativeInput1:onFocus:func21:', { eventData })}
    onConfirm={bind('View20:onClick:func13:')}
    onSend={bind('View33:onClick:func12:')}
  />
);

const PasswordForm = ({ state, t, bind }: Page) => (
  <>
    <PhoneLine
      value={state.username}
      type="number"
      isActive={state.focus_input === 'pwd_username'}
      onChange={bind('NativeInput3:onChange:func15:')}
      onFocus={bind('NativeInput3:onFocus:func21:', { eventData: 'pwd_username' })}
      onClear={
        state.focus_input === 'pwd_username' && state.username ? bind('View27:onClick:func19:') : undefined
      }
    />
    <FieldLine
      value={state.password}
      password
      placeholder={t('请输入密码')}
      isActive={state.focus_input === 'pwd'}
      onChange={bind('NativeInput4:onChange:func17:')}
      onFocus={bind('NativeInput4:onFocus:func21:', { eventData: 'pwd' })}
      onConfirm={bind('View35:onClick:func3:')}
      after={<TextButton text={t('忘记密码')} onClick={bind('View32:onClick:func18:')} />}
    />
  </>
);

const OtherWays = ({ s, t, bind }: Page) => (
  <>
    <View style={s.caption}>
      <View style={s.captionLine} />
      <Text style={s.captionText}>{t('其他方式登录')}</Text>
      <View style={s.captionLine} />
    </View>
    <View style={s.otherWays}>
      <View accessibilityLabel={t('微信登录')} onClick={bind('View38:onClick:func23:')}>
        <PivoracImage src="login-wechat" style={s.otherWay} />
      </View>
      <PivoracImage src="login-other" style={s.otherWay} />
    </View>
  </>
);

const Agreement = ({ state: { agree }, s, t, bind }: Page) => (
  <View style={s.agreement}>
    <View
      style={s.box}
      accessibilityRole="checkbox"
      accessibilityLabel={t('我已阅读并同意')}
      accessibilityState={{ checked: agree }}
      onClick={bind('View51:onClick:func6:')}
    >
      <PivoracImage src={agree ? 'tick-on' : 'tick-off'} style={s.boxPicture} />
    </View>
    <Text style={s.agreementText}>{t('我已阅读并同意')}</Text>
    <View accessibilityRole="link" onClick={bind('View48:onClick:func26:')}>
      <Text style={[s.agreementText, s.link]}>{t('《Kestrino隐私协议》')}</Text>
    </View>
  </View>
);

interface SubmitProps {
  page: Page;
  text: string;
  height: number;
  /** Only a look: the action says what is missing. */
  isReady: boolean;
  onClick: () => unknown;
}

const Submit = ({ page: { s, t }, text, height, isReady, onClick }: SubmitProps) => (
  <PillButton
    text={t(text)}
    width={213}
    height={height}
    look={isReady ? 'strong' : 'pale'}
    style={[s.submit, isReady && s.submitReady]}
    onClick={onClick}
  />
);

function SignIn(page: Page) {
  const { state, s, t, bind } = page;
  return (
    <View style={s.panel} accessibilityRole="none" onClick={bind('View37:onClick:func66:')}>
      <Text numberOfLines={1} accessibilityRole="header" style={s.title}>
        {t('登录Kestrino，更精彩')}
      </Text>
      <Text numberOfLines={1} allowFontScaling style={s.subtitle}>
        {t('未注册的手机号将自动创建Kestrino账户')}
      </Text>
      <Tabs {...page} />
      {state.view === 'code' ? <CodeForm {...page} /> : <PasswordForm {...page} />}
      <Submit
        page={page}
        text="登录"
        height={40}
        isReady={Boolean(state.username && (state.password || state.code))}
        onClick={bind(state.view === 'code' ? 'View20:onClick:func13:' : 'View35:onClick:func3:')}
      />
      <View style={s.bottom}>
        {state.config && !state.config.data.ios_approve && <OtherWays {...page} />}
        <Agreement {...page} />
      </View>
    </View>
  );
}

function Binding(page: Page) {
  const { state, s, t, bind } = page;
  return (
    <View style={s.panel}>
      <View style={s.bindingHead}>
        <Text style={s.bindingTitle}>{t('立即绑定用户手机号')}</Text>
        <TextButton text={t('跳过')} color="#999999" onClick={bind('View41:onClick:func25:')} />
      </View>
      <PhoneLine
        value={state.username}
        onChange={bind('NativeInput5:onChange:func15:')}
        onFocus={bind('NativeInput5:onFocus:func21:', { eventData: 'pwd_username' })}
      />
      <CodeLine
        value={state.code}
        isActive={state.focus_input === 'code'}
        resend={state}
        onChange={bind('NativeInput6:onChange:func16:')}
        onFocus={bind('NativeInput6:onFocus:func21:', { eventData: 'code' })}
        onConfirm={bind('View42:onClick:func24:')}
        onSend={bind('View44:onClick:func12:')}
      />
      <Submit
        page={page}
        text="确认绑定"
        height={38}
        isReady={state.username.length === 11}
        onClick={bind('View42:onClick:func24:')}
      />
    </View>
  );
}

export default createPage({
  pageKey: LOGIN_PAGE,
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => (
    <PageFrame backgroundColor="#FFFFFF" onBackKey={page.bind('Page:onBackKey:func64:')}>
      <StatusBarSpacer />
      <ScrollView contentStyle={page.s.content}>
        {page.state.mode === 'default' ? <SignIn {...page} /> : <Binding {...page} />}
      </ScrollView>
    </PageFrame>
  ),
});
