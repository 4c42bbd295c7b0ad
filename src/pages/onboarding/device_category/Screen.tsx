import { PageFrame } from '#/components';
import { LetterCatalogue } from '#/components/LetterCatalogue';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { groupByInitial } from '#/records/initials';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('device_category'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <PageFrame title={t('设备分类')}>
      <LoadedView state={state} onRetry={bind('View1:onClick:onShow:')}>
        {({ objects }) => (
          <LetterCatalogue groups={groupByInitial(objects, t)} onChoose={bind('View3:onClick:func6:')} />
        )}
      </LoadedView>
    </PageFrame>
  ),
});
