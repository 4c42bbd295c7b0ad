import { MainButton, TextField } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { createPage, type ViewOf } from '#/runtime/createPage';

import { NetworkStep } from '../NetworkStep';
import { ProgressFace } from '../ProgressFace';
import { isMissing } from '../provisioning';
import { ResultStep } from '../ResultStep';
import { StepPage } from '../StepPage';
import { workflowStoreOptionsFactory } from './actions';

const createStyles = (pm: Pm) =>
  pageStyles({
    picture: { alignSelf: 'center', width: pm(170), height: pm(170), marginVertical: pm(16) },
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(10),
      marginBottom: pm(12),
      paddingHorizontal: pm(14),
      borderRadius: pm(10),
      backgroundColor: colors.page,
    },
    icon: { width: pm(18), height: pm(18) },
    scan: { paddingVertical: pm(14) },
    words: {
      flex: 1,
      paddingVertical: pm(14),
      color: colors.secondary,
      fontSize: pm(12),
      lineHeight: pm(18),
    },
    id: { flex: 1 },
    idText: { height: pm(46), fontSize: pm(12) },
    network: { marginTop: pm(40) },
  });
type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;

const ResetStep = ({ state, s, t, bind }: Page) => (
  <StepPage
    step={1}
    heading={t('1.长按reset键3s，听到语音提醒后点击确认')}
    footer={<MainButton text={t('下一步')} onClick={bind('View2:onClick:func1:', { eventData: 1 })} />}
  >
    <PivoracImage src="feeder-back" style={s.picture} />
    <View style={s.line}>
      <PivoracImage src="tap" style={s.icon} />
      <Text style={s.words}>{t('确认已按reset键10s，听到一次“滴，滴，滴”声后松开，点击下一步')}</Text>
    </View>
    <View style={s.line}>
      <View accessibilityLabel={t('扫码')} style={s.scan} onClick={bind('View64:onClick:func17:')}>
        <PivoracImage src="scan" style={s.icon} />
      </View>
      <TextField
        value={state.device_id}
        placeholder={t('请扫码或输入设备ID(在产品包装中显示)')}
        containerStyle={s.id}
        valueInputStyle={s.idText}
        onChange={bind('LumappCloud8:input::device_id')}
      />
    </View>
  </StepPage>
);

const HotspotStep = ({ state: { currentSsid }, s, t, bind }: Page) => (
  <StepPage
    step={2}
    heading={t('2.连接设备热点')}
    hint={t('请在手机网络设置页面寻找kr开头的热点并连接该热点')}
    footer={<MainButton text={t('下一步')} onClick={bind('View46:onClick:func1:', { eventData: 2 })} />}
  >
    <View style={[s.line, s.network]}>
      <PivoracImage src="wifi" style={s.icon} />
      <Text style={s.words}>
        {currentSsid ? `${t('当前连接的热点')}[${currentSsid}]` : t('当前尚未连接任何热点')}
      </Text>
    </View>
  </StepPage>
);

function ChooseStep({ state, t, bind }: Page) {
  const submit = bind('View26:onClick:func11:');
  return (
    <NetworkStep
      state={state}
      placeholder="点击选择WIFI"
      onChoose={bind('Picker1:input:func4:')}
      onPassword={bind('NativeInput1:onChange:func5:')}
      onConfirm={submit}
      footer={<MainButton text={t('确认连接')} onClick={submit} />}
    />
  );
}

function ConnectStep({ state, t, bind }: Page) {
  const { progress, arrival } = state;
  const done = bind('View48:onClick:func9:');
  if (isMissing(state))
    return (
      <ResultStep
        result="missing"
        onRetry={bind('View81:onClick:upStep:')}
        onDone={arrival === 'told' && done}
      />
    );
  return (
    <StepPage
      step={4}
      heading={t('4.连接设备')}
      hint={t('请将路由器、设备、手机尽量靠近')}
      footer={progress === 100 && <MainButton text={t('完成')} onClick={done} />}
    >
      <ProgressFace progress={progress} caption={t(progress === 100 ? '设备配网成功' : '设备配网中')} />
    </StepPage>
  );
}

const steps = [ResetStep, HotspotStep, ChooseStep, ConnectStep];

/** Brings a feeder home through its own hotspot. */
export default createPage({
  pageKey: pageKey('net_wifi_step1'),
  createStyles,
  workflowStoreOptionsFactory,
  render(page) {
    const Step = steps[page.state.step - 1]!;
    return <Step {...page} />;
  },
});
