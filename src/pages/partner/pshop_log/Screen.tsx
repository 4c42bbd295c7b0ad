/*
 * Shows one month of profit entries of the type that the page was opened for, with a tab for each
 * month on offer. The tab bar is bound to `tab` and `func4`, which restarts the list. Title and
 * request filter both get the type through `typeOf`, so they agree.
 */
import { EmptyView, PagedList, PageFrame, TabBar } from '#/components';
import { pageKey } from '#/config/pages';
import { Text, View, ViewFor } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { type ProfitType, translateLine } from '#/records';
import { createPage } from '#/runtime/createPage';

import { months, typeOf, workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

const titles: Record<ProfitType, string> = {
  device: '设备激活明细',
  vip: '会员办理明细',
  eb: '电商激励明细',
};

export default createPage({
  pageKey: pageKey('pshop_log'),
  createStyles,
  workflowStoreOptionsFactory,
  // Tab ids look like `2025-01`: slicing from index 5 leaves `01`, and `Number` drops the zero, so
  // the text to translate is `1月`.
  render: ({ state, s, t, bind, context }) => (
    <PageFrame title={t(titles[typeOf(context)])}>
      <View style={s.tabs}>
        <TabBar
          tabs={months().map((id) => ({ id, name: t(`${Number(id.slice(5))}月`) }))}
          value={state.tab}
          onChange={bind('LumappCloud1:input:func4:tab')}
        />
      </View>
      <PagedList
        state={state}
        onRefresh={bind('ScrollView1:onRefresherRefresh:onShow:')}
        onMore={bind('ScrollView1:onScrollToLower:func5:')}
        empty={<EmptyView text={t('暂无数据')} />}
        contentStyle={s.list}
      >
        <ViewFor id="ViewFor1" each={() => state.items}>
          {({ created, data }) => (
            <View style={s.row}>
              <Text style={s.time}>{dateformat(created)}</Text>
              <Text numberOfLines={1} style={s.remark}>
                {translateLine(data.remark, t)}
              </Text>
            </View>
          )}
        </ViewFor>
      </PagedList>
    </PageFrame>
  ),
});
