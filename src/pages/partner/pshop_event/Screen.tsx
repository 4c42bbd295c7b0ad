/*
 * Draws the events page: a swiper of banners as the list's header, then a card for each event with
 * its summary and dates. Banners and cards run the same action with the event's uuid, so both lead
 * to the same detail page. Pulling to refresh runs `onShow`, which loads the banners anew along
 * with the list.
 */
import { EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, Swiper, Text, ViewFor } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { createPage } from '#/runtime/createPage';

import { EventCard } from '../EventCard';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * Banners come from a request of their own, and the list is not filtered against them, so an event
 * can appear in both places.
 */
const Banners = ({ state, s, t, bind }: Page) => (
  <Swiper
    data={state.banners}
    autoplay={3000}
    loop
    showPagination
    style={s.banners}
    renderItem={({ uuid, data }) => (
      <PivoracImage
        src={data.banner_image}
        fop="e,640,320"
        accessibilityLabel={t(data.name)}
        style={s.banner}
        onClick={bind('View2:onClick:func7:', { eventData: uuid })}
      />
    )}
  />
);

export default createPage({
  pageKey: pageKey('pshop_event'),
  createStyles,
  workflowStoreOptionsFactory,
  // Each card formats the start and end dates separately and joins them with a translated '至'
  // between spaces, in that order.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('活动资讯')} barColor={colors.yellow}>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:onShow:')}
          onMore={bind('ScrollView1:onScrollToLower:func5:')}
          header={<Banners {...page} />}
          empty={<EmptyView text={t('暂无数据')} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(event) => (
              <EventCard event={event} onClick={bind('View9:onClick:func7:', { eventData: event.uuid })}>
                <Text numberOfLines={2} style={s.summary}>
                  {t(event.data.summary)}
                </Text>
                <Text style={s.dates}>
                  {[event.data.start_date, event.data.end_date]
                    .map((date) => dateformat(date, 'date'))
                    .join(` ${t('至')} `)}
                </Text>
              </EventCard>
            )}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
