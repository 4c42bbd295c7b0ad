/*
 * Shows the joined events in a paged list, under totals for the chosen tab. `Head` goes in as the
 * list's header and `joinedEvent` draws each row; both take the page object and so share its
 * state, styles and translation. The tab bar is bound to `tab` and `func1`, which restarts the
 * list.
 */
import { EmptyView, MenuRow, PagedList, PageFrame, PercentBar, TabBar } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text, View, ViewFor } from '#/kit/elements';
import { priceformat } from '#/kit/formatters';
import { type JoinedEvent } from '#/records';
import { createPage } from '#/runtime/createPage';

import { EventCard } from '../EventCard';
import { type State, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The ids go to the server unchanged, as the `state` whose events are wanted; the names are
 * translated at render time.
 */
const tabs: { id: State['tab']; name: string }[] = [
  { id: 'doing', name: '正在参与' },
  { id: 'done', name: '已经参与过的活动' },
];

/**
 * A null value stands for sums that are not there yet: the row keeps its label but shows neither
 * number nor unit. A unit that translates to a blank is left out as well.
 */
const total = ({ s, t }: Page, label: string, value: string | number | null, unit: string) => (
  <View style={s.total}>
    <Text style={s.label}>{t(label)}</Text>
    <Text style={s.value}>{value}</Text>
    {value !== null && !!unit.trim() && <Text style={s.unit}>{unit}</Text>}
  </View>
);

function Head(page: Page) {
  const { state, s, t, bind } = page;
  const { aggs } = state;
  // Null while there are no sums, 0 when the loaded sums lack the quantity, else the quantity
  // itself. The unit below is translated with 0 in the null case, but `total` hides it then.
  const devices = aggs && (aggs.sum__device_quantity ?? 0);
  return (
    <View style={s.head}>
      <MenuRow label={t('活动资讯')} onClick={bind('View1:onClick:openEvents:')} />
      {total(page, '活动期间累计额外收益', aggs && priceformat(aggs.sum__benifit, 'cnyint'), t('元', '¥'))}
      {total(page, '活动期间总下单量', devices, t('台', devices ?? 0))}
      <TabBar
        tabs={tabs.map(({ id, name }) => ({ id, name: t(name) }))}
        shortLine
        value={state.tab}
        onChange={bind('LumappCloud1:input:func1:tab')}
      />
    </View>
  );
}

function joinedEvent({ s, t }: Page, { data }: JoinedEvent) {
  const { benifit, device_quantity, active_device_quantity, pshop_event_uuid__toone: event } = data;
  // Avoids dividing by zero: an event without devices gets 0. With 3 active out of 12 devices the
  // bar gets 3 / 12 * 100 = 25.
  const percent = device_quantity > 0 ? (active_device_quantity / device_quantity) * 100 : 0;
  return (
    <EventCard event={event} foot={<PercentBar value={percent} />}>
      <Text style={s.benefit}>{`${t('额外收益：')}${priceformat(benifit, 'cnyint')} ${t('元', '¥')}`}</Text>
    </EventCard>
  );
}

export default createPage({
  pageKey: pageKey('pshop_event_join'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('活动数据')} barColor={colors.yellow}>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:onShow:')}
          onMore={bind('ScrollView1:onScrollToLower:more:')}
          header={<Head {...page} />}
          empty={<EmptyView text={t('暂无数据')} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(joined) => joinedEvent(page, joined)}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
