/*
 * Lists the agency's withdrawals with number, state, remark, time and amount. The paged list is
 * driven by the state and calls back to reload on pulling down and to fetch more at the lower end.
 * Nothing here can be edited or opened.
 */
import { EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text, View, ViewFor } from '#/kit/elements';
import { dateformat, priceformat } from '#/kit/formatters';
import { createPage } from '#/runtime/createPage';

import { StateBadge } from '../StateBadge';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('pshop_withdraw_history'),
  createStyles,
  workflowStoreOptionsFactory,
  // A record without an id keeps its label with nothing after it, rather than the word undefined.
  // An empty remark leaves out its line, label included, so the time moves up. The amount is held
  // to one line and stands beside these facts.
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('提现记录')} backgroundColor={colors.card}>
      <PagedList
        state={state}
        onRefresh={bind('ScrollView1:onRefresherRefresh:func4:')}
        onMore={bind('ScrollView1:onScrollToLower:func5:')}
        empty={<EmptyView text={t('暂无任何数据~')} />}
        contentStyle={s.list}
      >
        <ViewFor id="ViewFor1" each={() => state.items}>
          {({ id, created, data }) => (
            <View style={s.row}>
              <View style={s.line}>
                <Text style={s.number}>{`${t('流水号: ')}${id ?? ''}`}</Text>
                <StateBadge text={data._state_display} />
              </View>
              <View style={s.line}>
                <View style={s.facts}>
                  {!!data.remark && <Text style={s.fact}>{`${t('备注: ')}${data.remark}`}</Text>}
                  <Text style={s.fact}>{`${t('提交时间: ')}${dateformat(created)}`}</Text>
                </View>
                <Text numberOfLines={1} style={s.amount}>
                  {priceformat(data.amount, 'cnyint')}
                </Text>
              </View>
            </View>
          )}
        </ViewFor>
      </PagedList>
    </PageFrame>
  ),
});
