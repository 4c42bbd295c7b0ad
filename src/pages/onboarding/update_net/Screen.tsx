import { MenuRow, PageFrame, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

/** Where a device's way into a network begins. */
export default createPage({
  pageKey: pageKey('update_net'),
  workflowStoreOptionsFactory,
  render({ state, t, pm, bind }) {
    const isUpdate = state.mode === 'update';
    return (
      <PageFrame title={t(isUpdate ? '更换网络' : '添加设备')}>
        <ScrollView contentStyle={{ paddingVertical: pm(12) }}>
          <SettingsCard>
            <MenuRow
              icon="bluetooth"
              label={t(isUpdate ? '蓝牙换网' : '蓝牙连接')}
              hint={t('推荐：打开手机蓝牙，靠近设备即可')}
              onClick={bind('View9:onClick:func1:', { eventData: 'net_step1' })}
            />
            <MenuRow
              icon="wifi"
              label={t(isUpdate ? '热点换网' : '热点连接')}
              hint={t('蓝牙搜索不到设备时使用')}
              onClick={bind('View10:onClick:func1:', { eventData: 'net_wifi_step1' })}
            />
          </SettingsCard>
        </ScrollView>
      </PageFrame>
    );
  },
});
