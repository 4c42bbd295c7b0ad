import { MainButton } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { FeederRow } from '../FeederRow';
import { NetworkStep } from '../NetworkStep';
import { ProgressFace } from '../ProgressFace';
import { isMissing } from '../provisioning';
import { ResultStep } from '../ResultStep';
import { StepPage } from '../StepPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const ResetStep = ({ s, t, bind }: Page) => (
  <StepPage
    step={1}
    heading={t('1.重置设备')}
    hint={t('长按reset键5秒，听到语音提醒后点击下一步')}
    footer={<MainButton text={t('下一步')} onClick={bind('View4:onClick:nextStep:', { eventData: 1 })} />}
  >
    <PivoracImage src="feeder-back" style={s.picture} />
  </StepPage>
);

const searchTexts = {
  running: '正在搜索附近的设备...',
  off: '请开启蓝牙',
  over: '点击设备进行连接',
};

const SearchStep = ({ state, s, t, bind }: Page) => (
  <StepPage
    step={2}
    heading={t('2.搜索设备')}
    hint={t('整个步骤期间蓝牙保持开启')}
    footer={
      state.search === 'over' && (
        <MainButton text={t('重新搜索')} onClick={bind('View51:onClick:searchDevice:')} />
      )
    }
  >
    <View style={s.searching}>
      <PivoracImage src="bluetooth" style={s.searchIcon} />
      <Text style={s.searchText}>
        {t(
          state.search === 'over' && !state.deviceList.length ? '未能搜索到设备' : searchTexts[state.search],
        )}
      </Text>
    </View>
    {state.deviceList.map((feeder) => (
      <FeederRow
        key={feeder.name}
        name={t(feeder.name)}
        onClick={bind('View21:onClick:connect:', { eventData: feeder })}
      />
    ))}
  </StepPage>
);

function ChooseStep({ state, t, bind }: Page) {
  const submit = bind('View31:onClick:nextStep:', { eventData: 3 });
  return (
    <NetworkStep
      state={state}
      placeholder="请选择要连接的网络"
      onChoose={bind('Picker2:input:func4:')}
      onPassword={bind('NativeInput3:onChange:func5:')}
      onConfirm={submit}
      footer={
        <MainButton
          text={t('下一步')}
          look={state.ssid && state.password ? 'strong' : 'pale'}
          onClick={submit}
        />
      }
    />
  );
}

function ConnectStep({ state, s, t, bind }: Page) {
  const retry = bind('View81:onClick:upStep:');
  const done = bind('View41:onClick:linkSuccessBack:');
  if (state.linkStatus === 'fail') return <ResultStep result="failed" onRetry={retry} />;
  if (isMissing(state))
    return <ResultStep result="missing" onRetry={retry} onDone={state.arrival === 'told' && done} />;
  if (state.progress === 100) return <ResultStep result="home" onDone={done} />;
  return (
    <StepPage step={4} heading={t('4.连接设备')} hint={t('请将路由器、设备、手机尽量靠近')}>
      <ProgressFace progress={state.progress} caption={t('设备连接中')} />
      <Text style={s.caption}>{t('设备正在连接网络，请耐心等待')}</Text>
    </StepPage>
  );
}

const steps = [ResetStep, SearchStep, ChooseStep, ConnectStep];

export default createPage({
  pageKey: pageKey('net_step1'),
  createStyles,
  workflowStoreOptionsFactory,
  render(page) {
    const Step = steps[page.state.step - 1]!;
    return <Step {...page} />;
  },
});
