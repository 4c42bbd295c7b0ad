/*
 * Shows the order counters above a paged list of device orders, with a floating button to add one.
 * `Summary` and `orderCard` both take the page object; the first reads `state.summary`, the second
 * draws a single record. Pulling down runs `func4`, which reloads list and counters, while
 * scrolling to the end runs `func5` for the list alone.
 */
import { EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { type DeviceOrder } from '#/records';
import { createPage } from '#/runtime/createPage';

import { Fact } from '../Fact';
import { FLOATING_ROOM, FloatingButton } from '../FloatingButton';
import { StateBadge } from '../StateBadge';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

function Summary({ state: { summary }, s, t, bind }: Page) {
  // Null means not loaded and shows a dash. The callers turn a count missing from a loaded summary
  // into 0, so the two cases stay apart. The translated unit is trimmed, which leaves just the one
  // space written before it.
  const count = (label: string, value: number | null, unit: string) => (
    <Text style={s.label}>
      {t(label)}
      <Text style={s.count}>{value ?? '–'}</Text>
      {` ${t(unit, value ?? undefined).trim()}`}
    </Text>
  );
  return (
    <View style={s.summary}>
      <View style={s.head}>
        <Text style={s.title}>{t('本周期下单记录')}</Text>
        <View style={s.link} onClick={bind('View23:onClick:func8:')}>
          <Text style={s.linkText}>{t('查看设备激活情况')}</Text>
          <PivoracImage src="row-arrow" style={s.arrow} />
        </View>
      </View>
      <View style={s.head}>
        {count('下单次数：', summary && (summary.order_quantity ?? 0), '次')}
        {count('共：', summary && (summary.device_quantity ?? 0), '台')}
      </View>
    </View>
  );
}

/**
 * Missing quantities count as 0, and the unbound number is a difference: 10 ordered and 4 bound
 * give 6. `created` is cut to its first ten characters, the date part, without converting it to
 * another time zone.
 */
function orderCard({ s, t }: Page, { created, data }: DeviceOrder) {
  const { code, _state_display, quantity, bind_quantity, remark } = data;
  return (
    <View style={s.card}>
      <View style={[s.head, s.cardHead]}>
        <Text style={s.title}>{t('订货记录')}</Text>
        <StateBadge text={_state_display} />
      </View>
      <Fact label={t('订单号')} value={code} />
      <Fact label={t('创建时间')} value={created.slice(0, 10)} />
      <Fact label={t('产品数量')} value={quantity ?? 0} />
      <Fact label={t('已绑定')} value={bind_quantity ?? 0} />
      <Fact label={t('未绑定')} value={(quantity ?? 0) - (bind_quantity ?? 0)} />
      <Fact label={t('备注')} value={remark} />
    </View>
  );
}

export default createPage({
  pageKey: pageKey('pshop_order_list'),
  createStyles,
  workflowStoreOptionsFactory,
  // `endSpace` keeps room after the last card for the floating button. The button itself waits for
  // `state.ready`, so no order can be added from here before that.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('订单列表')}>
        <Summary {...page} />
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:func4:')}
          onMore={bind('ScrollView1:onScrollToLower:func5:')}
          empty={<EmptyView text={t('暂无任何数据~')} />}
          contentStyle={s.list}
          endSpace={FLOATING_ROOM}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(order) => orderCard(page, order)}
          </ViewFor>
        </PagedList>
        {state.ready && <FloatingButton text={t('添加订单')} onClick={bind('View7:onClick:func6:')} />}
      </PageFrame>
    );
  },
});
