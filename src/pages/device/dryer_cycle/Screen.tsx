import { PillButton, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { CycleRows } from '../desiccant';
import { DevicePage } from '../devicePage/DevicePage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('dryer_cycle'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <DevicePage
      title={t('更换周期')}
      state={state}
      onRetry={bind('EmptyView1:onClick:onShow:')}
      foot={<PillButton text={t('保存')} width={270} style={s.save} onClick={bind('View9:onClick:func2:')} />}
    >
      {() => (
        <SettingsCard>
          <CycleRows
            value={state.cycle ?? state.device_member!.data.dryer_config}
            choose={(cycle) => bind('View4:onClick:func4:', { eventData: cycle })}
          />
        </SettingsCard>
      )}
    </DevicePage>
  ),
});
