import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { FeederRow } from '../FeederRow';
import { StepPage } from '../StepPage';

const createStyles = (pm: Pm) =>
  pageStyles({
    searching: { flexDirection: 'row', alignItems: 'center', gap: pm(8), marginVertical: pm(20) },
    icon: { width: pm(18), height: pm(18) },
    text: { color: colors.disabled, fontSize: pm(13) },
  });

export default createPage({
  pageKey: pageKey('net_step2'),
  createStyles,
  workflowStoreOptionsFactory: (context: PageContext<object>) => ({
    actions: { func2: () => pageActions(context).openPage('net_step3') },
  }),
  render: ({ s, t, bind }) => (
    <StepPage step={2} heading={t('2.搜索设备')} hint={t('整个步骤期间蓝牙保持开启')}>
      <View style={s.searching}>
        <PivoracImage src="search" style={s.icon} />
        <Text style={s.text}>{t('正在搜索附近的设备...')}</Text>
      </View>
      <FeederRow name={t('Kestrino-One')} onClick={bind('View15:onClick:func2:')} />
    </StepPage>
  ),
});
