import { OfflineView, PageFrame } from '#/components';
import { LetterCatalogue } from '#/components/LetterCatalogue';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('device_category'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <PageFrame title={t('设备分类')}>
      {state.isOffline ? (
        <OfflineView onRefresh={bind('View1:onClick:func1:')} />
      ) : (
        <LetterCatalogue groups={state.items} onChoose={bind('View3:onClick:func6:')} />
      )}
    </PageFrame>
  ),
});
