import { FieldSheet, MenuRow, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('base_setting'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <DevicePage title={t('基本设置')} state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
      {({ data: { name } }) => (
        <>
          <SettingsCard>
            <MenuRow
              icon="rename"
              label={t('设备名称')}
              value={name}
              onClick={bind('View10:onClick:func6:')}
            />
            <MenuRow icon="language" label={t('设备语言')} value={t('中文')} arrow={false} />
          </SettingsCard>
          <FieldSheet
            visible={state.pop_name}
            title={t('请输入设备名称')}
            value={state.edit_name}
            placeholder={name}
            tip={state.inputTip && t(state.inputTip)}
            confirmText={t('确认')}
            onChange={bind('LumappCloud2:input:func10:')}
            onClear={bind('View18:onClick:func8:')}
            onCancel={bind('View14:onClick:func7:')}
            onConfirm={bind('View13:onClick:func9:')}
          />
        </>
      )}
    </DevicePage>
  ),
});
