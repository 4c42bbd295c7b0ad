import { PageFrame, PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { NetworkPicker } from '../NetworkFields';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('bt_net_config_debugapp'),
  workflowStoreOptionsFactory,
  render: ({ state, t, pm, bind }) => (
    <PageFrame title={t('蓝牙配网调试')}>
      <ScrollView contentStyle={{ gap: pm(16), padding: pm(16) }}>
        <View style={{ flexDirection: 'row', gap: pm(12) }}>
          <PillButton text={t('扫描设备')} style={{ flex: 1 }} onClick={bind('View1:onClick:func1:')} />
          <PillButton text={t('加载wifi列表')} style={{ flex: 1 }} onClick={bind('View2:onClick:func5:')} />
        </View>
        <NetworkPicker
          state={state}
          placeholder="请选择要连接的网络"
          onChoose={bind('Picker1:input:func4:')}
        />
      </ScrollView>
    </PageFrame>
  ),
});
