import { SettingsCard, ToggleSwitch } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { MemberPage } from '../member/MemberPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('virtual_switch'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <MemberPage title={t('虚拟体验')} state={state} onRetry={bind('OfflineView1:onClick:onShow:')}>
      {({ data }) => (
        <SettingsCard>
          <View style={s.row}>
            <View style={s.tile}>
              <PivoracImage src="feeder" style={s.product} />
            </View>
            <Text style={s.name}>{t('Kestrino-One')}</Text>
            <ToggleSwitch
              value={data.virtual_play}
              bgColor="rgb(204, 204, 204)"
              activeBgColor="#FFD168"
              accessibilityLabel={t('虚拟体验')}
              onChange={bind('LumappCloud1:input:func2:')}
            />
          </View>
        </SettingsCard>
      )}
    </MemberPage>
  ),
});
