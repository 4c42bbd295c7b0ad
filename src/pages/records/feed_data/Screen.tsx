/*
 * Draws one day of feeding: a card with a day picker and three sums, then a timeline of entries
 * that asks for more at its end. A chosen day goes through `selectDay` into `state.date`. The sums
 * and the entries arrive separately, so the card checks for itself whether its sums belong to that
 * day. The explanation is opened from the bar and closed from its button or mask, through one and
 * the same `toggleTip`.
 */
import {
  BarButton,
  DayPicker,
  EmptyView,
  PagedList,
  PageFrame,
  PillButton,
  PosterTile,
  TextButton,
} from '#/components';
import { pageKey } from '#/config/pages';
import { Modal, PivoracImage, ShadowView, Text, View, ViewFor } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { type LogEntry, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * Looked up by the `type` of an entry. `Partial` makes the result possibly undefined, so a row has
 * to manage without icon and name when a type is not listed.
 */
const kinds: Partial<Record<string, { icon: string; name: string }>> = {
  eat: { icon: 'paw', name: '宠物进食' },
  '1': { icon: 'mode-manual', name: '手动出粮' },
  '2': { icon: 'mode-manual', name: '一键出粮' },
  '3': { icon: 'mode-timer', name: '定时出粮' },
  '4': { icon: 'mode-buffet', name: '自助餐出粮' },
};

/**
 * The last sums stay in the state while those of another day load, so they count only if their
 * `date` is the shown one. With sums of 2027-03-07 and a `date` of 2027-03-05, each figure is a
 * dash; a value missing from matching sums becomes 0. The picker takes its counts from the last
 * sums either way.
 */
function Totals({ state: { date, totals }, s, t, bind }: Page) {
  const known = totals?.date === date ? totals : null;
  const total = (value: number | null | undefined, unit: string, label: string) => (
    <View style={s.total}>
      <Text style={s.figure}>
        {known ? (value ?? 0) : '–'}
        <Text style={s.unit}>{t(unit)}</Text>
      </Text>
      <Text style={s.totalLabel}>{t(label)}</Text>
    </View>
  );
  return (
    <ShadowView containerStyle={s.card}>
      <View style={s.totalsCard}>
        <View style={s.totalsHead}>
          <DayPicker
            value={date}
            counts={totals?.aggs}
            cancelText={t('取消')}
            onChange={bind('Pivorac274506:onClick:selectDay:')}
          />
          <TextButton text={t('更多数据')} onClick={bind('View15:onClick:openMore:')} />
        </View>
        <View style={s.totals}>
          {total(known?.aggs?.sum__weight, '克', '今日进食')}
          {total(known?.weekAvg, '克', '7天平均进食')}
          {total(known?.aggs?.count, '次', '进食次数')}
        </View>
      </View>
    </ShadowView>
  );
}

/**
 * The time is cut out of the text, without any conversion between time zones:
 * `2027-03-07T08:58:00.000` gives `08:58`. The line towards the next icon is left out at the last
 * loaded entry and appears once a further page follows it. Without a poster there is no tile, and
 * so nothing to tap for the video.
 */
function logRow({ state, s, t, bind }: Page, entry: LogEntry, index: number) {
  const { created, type, weight, poster, duration, video_uuid } = entry;
  const kind = kinds[type];
  return (
    <View style={s.entry}>
      <Text style={s.time}>{created.slice(11, 16)}</Text>
      <View style={s.timeline}>
        <PivoracImage src={kind?.icon} style={s.kind} />
        {index < state.items.length - 1 && <View style={s.line} />}
      </View>
      <View style={s.happening}>
        <View style={s.facts}>
          <Text numberOfLines={1} style={s.name}>
            {kind && t(kind.name)}
          </Text>
          <Text style={s.weight}>{`${weight ?? 0}${t('克')}`}</Text>
        </View>
        {!!poster && (
          <PosterTile
            poster={poster}
            duration={duration}
            width={100}
            accessibilityLabel={`${t('播放')} ${created.slice(11, 16)}`}
            onClick={bind('View22:onClick:openFeedVideo:', { eventData: video_uuid })}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The picture comes first and is positioned absolutely, so the texts and the button lie over it.
 */
const Tip = ({ state, s, t, bind }: Page) => (
  <Modal value={state.showTip} maskClosable onValueChange={bind('Modal2:input:toggleTip:')}>
    <View style={s.tip}>
      <PivoracImage src="stats-tip" style={s.tipPicture} />
      <View style={s.tipTexts}>
        <Text style={s.tipTitle}>{t('数据说明')}</Text>
        <Text style={s.tipText}>{t('今日进食：所选日期里宠物吃掉的克数')}</Text>
        <Text style={s.tipText}>{t('7天平均进食：截至所选日期的七天里，每天的平均克数')}</Text>
        <Text style={s.tipText}>{t('进食次数：所选日期里宠物来吃的次数')}</Text>
      </View>
      <PillButton
        text={t('我知道了')}
        width={208}
        height={43}
        style={s.tipButton}
        onClick={bind('View31:onClick:toggleTip:')}
      />
    </View>
  </Modal>
);

export default createPage({
  pageKey: pageKey('feed_data'),
  createStyles,
  workflowStoreOptionsFactory,
  // The background is drawn before the frame, whose two colours are transparent to let it show
  // through.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <View style={s.page}>
        <PivoracImage src="page-background" style={s.background} />
        <PageFrame
          title={t('进食数据')}
          barColor="transparent"
          backgroundColor="transparent"
          right={
            <BarButton
              icon="info"
              accessibilityLabel={t('数据说明')}
              onClick={bind('View5:onClick:toggleTip:')}
            />
          }
        >
          <PagedList
            state={state}
            onRefresh={bind('ScrollView1:onRefresherRefresh:handlePullRefresh:')}
            onMore={bind('ScrollView1:onScrollToLower:handleScrollToLower:')}
            header={<Totals {...page} />}
            empty={<EmptyView picture="empty-bowl" text={t('暂无无进食记录，喵～')} />}
            contentStyle={[s.card, s.log]}
          >
            <ViewFor id="ViewFor1" each={() => state.items}>
              {(entry, index) => logRow(page, entry, index)}
            </ViewFor>
          </PagedList>
          <Tip {...page} />
        </PageFrame>
      </View>
    );
  },
});
