/*
 * Lists the materials of the type given in the page's query, one row for each. A tap on a row
 * sends the record's uuid to the action that opens its detail page, while pulling down and
 * reaching the end of the list go to the reload and more actions.
 */
import { EmptyView, MenuRow, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { View, ViewFor } from '#/kit/elements';
import { type MaterialType, materialTypes } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('files'),
  createStyles,
  workflowStoreOptionsFactory,
  // The query's type picks the title here and the filter in the actions, so the heading and the
  // rows belong together.
  render: ({ state, s, t, bind, context }) => (
    <PageFrame title={t(materialTypes[context.query.type as MaterialType])}>
      <PagedList
        state={state}
        onRefresh={bind('ScrollView1:onRefresherRefresh:onShow:')}
        onMore={bind('ScrollView1:onScrollToLower:more:')}
        empty={<EmptyView text={t('暂无数据')} />}
        contentStyle={s.list}
      >
        <ViewFor id="ViewFor1" each={() => state.items}>
          {({ uuid, data }) => (
            <View style={s.row}>
              <MenuRow
                icon="document"
                label={t(data.name)}
                arrow={false}
                onClick={bind('View3:onClick:func9:', { eventData: uuid })}
              />
            </View>
          )}
        </ViewFor>
      </PagedList>
    </PageFrame>
  ),
});
