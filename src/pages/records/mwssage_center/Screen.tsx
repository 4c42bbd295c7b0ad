/*
 * Draws the message centre: three tabs with unread badges above a paged list. The current tab
 * decides both which messages the store holds and which function from cards draws them. Service
 * messages split further, as an invitation offers two answers in place of a link to its details.
 * Taps on a message go through bind to the actions, with the whole message as eventData.
 */
import { BarButton, EmptyView, PagedList, PageFrame, TabBar } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { type Message, translateLine } from '#/records';
import { createPage } from '#/runtime/createPage';

import { isInvitation, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The literal ids matter: they index cards and build count keys such as type1_count, so "as const"
 * keeps them from widening to string.
 */
const tabs = [
  { id: '1', name: '服务消息' },
  { id: '2', name: '活动消息' },
  { id: '3', name: '设备消息' },
] as const;

/**
 * Nothing is shown for zero or a missing count; 99 stays 99 and 100 becomes 99+.
 */
const badgeOf = (count = 0) => (count > 99 ? '99+' : count > 0 ? String(count) : undefined);

interface CardProps {
  page: Page;
  message: Message;
}

function answers({ page: { s, t, bind }, message }: CardProps) {
  // An empty device_uuid marks an invitation that has been dealt with; it arrives with the list,
  // which is loaded again after an answer.
  if (!message.data.device_uuid) {
    return (
      <View style={[s.footer, s.answers]}>
        <PivoracImage src="check" color="#999999" style={s.answerIcon} />
        <Text style={s.answered}>{t('已处理')}</Text>
      </View>
    );
  }
  return (
    <View style={[s.footer, s.answers]}>
      <View style={s.answer} onClick={bind('View30:onClick:refuseInvite:', { eventData: message })}>
        <PivoracImage src="close" style={s.answerIcon} />
        <Text style={s.answerText}>{t('拒绝')}</Text>
      </View>
      <View style={[s.answer, s.agree]} onClick={bind('View31:onClick:agreeInvite:', { eventData: message })}>
        <PivoracImage src="check" style={s.answerIcon} />
        <Text style={s.answerText}>{t('同意')}</Text>
      </View>
    </View>
  );
}

function serviceCard({ page, message }: CardProps) {
  const { s, t, bind } = page;
  const { name, summary, is_read } = message.data;
  // Undefined for an invitation, which has two uses: the card does not react to a tap, and the
  // footer below shows the answers.
  const open = isInvitation(message)
    ? undefined
    : bind('View20:onClick:openMessage:', { eventData: message });
  return (
    <View style={s.card} onClick={open}>
      <View style={s.head}>
        <View>
          <PivoracImage src="message" style={s.icon} />
          {!is_read && <View style={s.dot} accessibilityLabel={t('未读')} />}
        </View>
        <Text numberOfLines={1} style={s.name}>
          {t(name)}
        </Text>
        <Text style={s.time}>{dateformat(message.created, 'time')}</Text>
      </View>
      <Text numberOfLines={2} style={s.summary}>
        {translateLine(summary, t)}
      </Text>
      {open ? (
        <View style={s.footer}>
          <Text style={s.more}>{t('查看详情')}</Text>
          <PivoracImage src="row-arrow" style={s.arrow} />
        </View>
      ) : (
        answers({ page, message })
      )}
    </View>
  );
}

/**
 * The 2930 and 1300 in fop are also the aspect ratio of the banner style, so the two should change
 * together.
 */
const activityCard = ({ page: { s, t, bind }, message }: CardProps) => (
  <>
    <Text style={s.date}>{dateformat(message.created, 'datetime')}</Text>
    <View style={s.card} onClick={bind('View40:onClick:openMessage:', { eventData: message })}>
      <PivoracImage src={message.data.image} fop="e,2930,1300" style={s.banner} />
      <Text numberOfLines={2} style={s.summary}>
        {t(message.data.summary)}
      </Text>
    </View>
  </>
);

/**
 * deviceDot comes after dot in the array, so its offsets replace those meant for the small icon.
 */
const deviceEntry = ({ page: { s, t, bind }, message }: CardProps) => (
  <View style={[s.card, s.device]} onClick={bind('View50:onClick:openMessage:', { eventData: message })}>
    <PivoracImage src="feeder" contentFit="contain" style={s.devicePicture} />
    <Text numberOfLines={2} style={s.name}>
      {t(message.data.name)}
    </Text>
    <PivoracImage src="row-arrow" style={s.deviceArrow} />
    {!message.data.is_read && <View style={[s.dot, s.deviceDot]} accessibilityLabel={t('未读')} />}
  </View>
);

/**
 * Keyed by tab. chooseTab empties the items in the same patch that changes the tab, so the former
 * tab's messages are not drawn by the new tab's card.
 */
const cards = { '1': serviceCard, '2': activityCard, '3': deviceEntry };

export default createPage({
  pageKey: pageKey('mwssage_center'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame
        title={t('消息中心')}
        right={
          <BarButton
            icon="clean"
            accessibilityLabel={t('全部已读')}
            onClick={bind('View6:onClick:readAll:')}
          />
        }
      >
        <View style={s.tabs}>
          <TabBar
            tabs={tabs.map(({ id, name }) => ({
              id,
              name: t(name),
              badge: badgeOf(state.counts[`type${id}_count`]),
            }))}
            value={state.tab}
            onChange={bind('View10:onClick:chooseTab:')}
          />
        </View>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:refresh:')}
          onMore={bind('ScrollView1:onScrollToLower:more:')}
          empty={<EmptyView text={t('暂无消息')} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor2" each={() => state.items}>
            {(message) => cards[state.tab]({ page, message })}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
