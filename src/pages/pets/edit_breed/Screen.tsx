/*
 * Lists the breeds by initial, with the common ones in a group before the letters. A tap hands the
 * chosen breed to func6, which saves it, and a failed load can be repeated through onShow.
 */
import { PageFrame } from '#/components';
import { LetterCatalogue } from '#/components/LetterCatalogue';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { groupByInitial } from '#/records/initials';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('edit_breed'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <PageFrame title={t('品种')}>
      <LoadedView state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
        {({ objects }) => {
          // Common breeds appear twice, here and under their letter, because the grouping by
          // initial gets the full list. With no breeds at all the group is left out too, so no
          // heading stands alone.
          const common = { groupId: '常见品种', items: objects.filter(({ data }) => data.common) };
          return (
            <LetterCatalogue
              groups={objects.length ? [common, ...groupByInitial(objects, t)] : []}
              onChoose={bind('View3:onClick:func6:')}
            />
          );
        }}
      </LoadedView>
    </PageFrame>
  ),
});
