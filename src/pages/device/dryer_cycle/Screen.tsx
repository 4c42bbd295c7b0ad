/*
 * Lets the user pick how often the desiccant is replaced and save that from a button in the page's
 * foot.
 */
import { MainButton, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { CycleRows } from '../desiccant';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('dryer_cycle'),
  workflowStoreOptionsFactory,
  // A choice marks its row before it is saved: `state.cycle` wins over the stored `dryer_config`
  // as soon as it is not null.
  render: ({ state, t, bind }) => (
    <DevicePage
      title={t('更换周期')}
      state={state}
      onRetry={bind('EmptyView1:onClick:onShow:')}
      foot={<MainButton text={t('保存')} onClick={bind('View9:onClick:func2:')} />}
    >
      {(_, { data }) => (
        <SettingsCard>
          <CycleRows
            value={state.cycle ?? data.dryer_config}
            choose={(cycle) => bind('View4:onClick:func4:', { eventData: cycle })}
          />
        </SettingsCard>
      )}
    </DevicePage>
  ),
});
