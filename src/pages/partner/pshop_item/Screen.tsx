/*
 * Lists profit entries inside one card, each with its remark, amount and time. Pulling down runs
 * `func4`, which reloads the list, and scrolling to the end runs `func7` for more of it.
 */
import { EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { Text, View, ViewFor } from '#/kit/elements';
import { dateformat, priceformat } from '#/kit/formatters';
import { translateLine } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('pshop_item'),
  createStyles,
  workflowStoreOptionsFactory,
  // The heading stands outside the list, so it stays when there are no entries. `index > 0 &&
  // s.nextRow` draws a divider above every row but the first, which already has the heading's
  // border over it; the resulting `false` has no effect in a style array.
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('分润明细')}>
      <View style={s.card}>
        <Text style={s.heading}>{t('分润流水')}</Text>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:func4:')}
          onMore={bind('ScrollView1:onScrollToLower:func7:')}
          empty={<EmptyView text={t('暂无任何数据~')} />}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {({ created, data }, index) => (
              <View style={[s.row, index > 0 && s.nextRow]}>
                <View style={s.line}>
                  <Text style={s.remark}>{translateLine(data.remark, t)}</Text>
                  <Text numberOfLines={1} style={s.amount}>
                    {priceformat(data.amount, 'cnyint')}
                  </Text>
                </View>
                <Text numberOfLines={1} style={s.time}>
                  {dateformat(created)}
                </Text>
              </View>
            )}
          </ViewFor>
        </PagedList>
      </View>
    </PageFrame>
  ),
});
