import { BarButton, EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { chinaDay, DAY, type Memo, momentOf } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const daysLeft = (start: string) => Math.ceil((momentOf(start) - Date.now()) / DAY);

/** The kind of memo, and whom it is about. */
function titleOf({ data }: Memo, t: Page['t']): string {
  const names = (data.pet_uuids__manytomany ?? []).map((pet) => pet?.data.name).join(' ');
  return [t(data.category_uuid__toone?.data.name ?? ''), names].filter(Boolean).join(t(':'));
}

/** A text in which the parts that match stand large. */
const withFigures = (text: string, s: Page['s']) =>
  text.split(/(-?\d+)/).map((part, index) => (
    <Text key={index} style={index % 2 ? s.figure : s.unit}>
      {part}
    </Text>
  ));

function dateOf(start: string, t: Page['t']): string {
  const [year, month, day] = start.slice(0, 10).split('-').map(Number) as [number, number, number];
  const isLater = year > Number(chinaDay().slice(0, 4));
  return t(isLater ? 'YYYY年M月D日' : 'M月D日')
    .replace('YYYY', String(year))
    .replace('M', String(month))
    .replace('D', String(day));
}

function memoRow({ s, t, bind }: Page, memo: Memo) {
  const { start_time, remark, is_finish, category_uuid__toone: category } = memo.data;
  const days = daysLeft(start_time);
  return (
    <View
      style={s.card}
      pressedStyle={null}
      accessibilityRole="none"
      accessibilityLabel={titleOf(memo, t)}
      focusable
      onLongPress={bind('View12:onLongPress:remove:', { eventData: memo })}
    >
      <View style={s.head}>
        <PivoracImage src={category?.data.image} fop="e,300,300" style={s.picture} />
        <Text numberOfLines={1} style={s.title}>
          {titleOf(memo, t)}
        </Text>
        {is_finish ? (
          <Text style={[s.state, s.finished]}>{t('已完成')}</Text>
        ) : (
          <View
            style={s.finish}
            accessibilityLabel={`${t('完成')} ${titleOf(memo, t)}`}
            onClick={bind('View18:onClick:finish:', { eventData: memo })}
          >
            <Text style={s.state}>{t('完成')}</Text>
          </View>
        )}
      </View>
      <View style={s.dates}>
        <Text>{withFigures(dateOf(start_time, t), s)}</Text>
        <Text>{withFigures(t('剩余N天', days).replace('N', String(days)), s)}</Text>
      </View>
      <View style={s.foot}>
        <Text style={s.time}>{start_time.slice(11, 16)}</Text>
        <Text style={s.remark}>{remark}</Text>
      </View>
    </View>
  );
}

const Nothing = ({ s, t, bind }: Page) => (
  <EmptyView>
    <View style={s.nothing}>
      <Text style={s.nothingText}>{t('快去')}</Text>
      <View onClick={bind('View40:onClick:add:')}>
        <Text style={[s.nothingText, s.link]}>{t('添加')}</Text>
      </View>
      <Text style={s.nothingText}>{t('提醒吧')}</Text>
    </View>
  </EmptyView>
);

export default createPage({
  pageKey: pageKey('memorandum_list'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame
        title={t('备忘录')}
        right={
          <BarButton icon="add" accessibilityLabel={t('新建备忘录')} onClick={bind('View5:onClick:add:')} />
        }
      >
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:refresh:')}
          onMore={bind('ScrollView1:onScrollToLower:more:')}
          empty={<Nothing {...page} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(memo) => memoRow(page, memo)}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
