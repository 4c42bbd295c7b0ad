/*
 * Draws the messages of a device as a paged list, with one card for each day. The cards are
 * grouped from all of `state.items` when drawn, so a further page can lengthen the last card
 * instead of opening a second one for the same day. Pulling down and reaching the end run
 * `refresh` and `more`, the names in the `bind` strings.
 */
import { EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { chinaDay } from '#/records';
import { createPage } from '#/runtime/createPage';

import { byDay } from '../days';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('device_messagedetail'),
  createStyles,
  workflowStoreOptionsFactory,
  // The day cut from `created` must have the form that `chinaDay()` gives, or no heading would
  // turn into the word for today.
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('消息详情')}>
      <PagedList
        state={state}
        onRefresh={bind('ScrollView1:onRefresherRefresh:refresh:')}
        onMore={bind('ScrollView1:onScrollToLower:more:')}
        empty={<EmptyView text={t('暂无消息')} />}
        contentStyle={s.list}
      >
        <ViewFor id="ViewFor1" each={() => byDay(state.items, ({ created }) => created)} keyField="day">
          {({ day, items }) => (
            <>
              <Text style={s.day}>{day === chinaDay() ? t('今天') : day}</Text>
              <View style={s.card}>
                {items.map(({ id, created, data }) => (
                  <View key={id} style={s.message}>
                    <Text style={s.time}>{dateformat(created, 'time')}</Text>
                    <PivoracImage src="message" style={s.icon} />
                    <Text numberOfLines={2} style={s.summary}>
                      {t(data.summary)}
                    </Text>
                  </View>
                ))}
              </View>
            </>
          )}
        </ViewFor>
      </PagedList>
    </PageFrame>
  ),
});
