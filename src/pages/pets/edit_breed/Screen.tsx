import { PageFrame } from '#/components';
import { LetterCatalogue } from '#/components/LetterCatalogue';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('edit_breed'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <PageFrame title={t('品种')}>
      <LetterCatalogue groups={state.items} onChoose={bind('View3:onClick:func6:')} />
    </PageFrame>
  ),
});
