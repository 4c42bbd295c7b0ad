/*
 * Draws the two parts that the highlight pages share: a bar to pick a day or open the favourites,
 * and the paged list of videos. Neither keeps state of its own: both read the page's `state` and
 * send taps through `bind`, whose strings name actions such as `func7` for a chosen day and
 * `func20` for a tapped video. The tapped video travels along as `eventData`, so the action needs
 * no lookup by position.
 */
import { type ComponentProps } from 'react';

import { DayPicker, EmptyView, PagedList, PosterTile } from '#/components';
import { NativeButton, PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { translateLine, type Video } from '#/records';
import { type PageView } from '#/runtime/createPage';

import { type HighlightActions, type HighlightState } from './highlights';
import { type Styles } from './highlightStyles';

type Page = Pick<PageView<HighlightState, Styles, HighlightActions>, 'state' | 's' | 't' | 'bind'>;

interface HighlightBarProps extends Page {
  style: ComponentProps<typeof View>['style'];
}

/** Day and favourites, above the list. */
export const HighlightBar = ({ state, s, t, bind, style }: HighlightBarProps) => (
  <View style={[s.bar, style]}>
    <DayPicker value={state.date} counts={state.aggs} onChange={bind('LumappCloud1:onClick:func7:')} />
    <NativeButton style={s.favourites} onClick={bind('View9:onClick:func18:')}>
      <PivoracImage src="star-off" style={s.barIcon} />
      <Text style={s.barText}>{t('收藏')}</Text>
    </NativeButton>
  </View>
);

/**
 * A state without an entry gives undefined and so no badge: `finish` shows none, while
 * `commenting` and `uploading` read alike.
 */
const unfinished: Record<string, string> = {
  to_comment: '待提交',
  commenting: '生成中',
  uploading: '生成中',
};

/**
 * Called as a plain function, not rendered as a component, so it should not use hooks. The card
 * and the star are siblings, which keeps a tap on the star apart from opening the video.
 */
function highlightRow({ s, t, bind }: Page, video: Video) {
  const { data } = video;
  const state = unfinished[data.state];
  // Characters 11 to 15 of the start time are hour and minute: `2027-02-28T10:00:00.000` shows as
  // `10:00`. The text is cut, not converted to the phone's time zone.
  return (
    <View style={s.row}>
      <Text style={s.time}>{data.start_time.slice(11, 16)}</Text>
      <NativeButton style={s.card} onClick={bind('View65:onClick:func20:', { eventData: video })}>
        <Text numberOfLines={2} style={s.summary}>
          {translateLine(data.summary, t)}
        </Text>
        <PosterTile poster={data.poster} duration={data.duration} width={182}>
          {!!state && (
            <View style={s.state}>
              <Text style={s.stateText}>{t(state)}</Text>
            </View>
          )}
          <View style={s.corner}>
            <PivoracImage src="play" style={s.cornerIcon} />
          </View>
        </PosterTile>
      </NativeButton>
      <NativeButton
        style={s.star}
        accessibilityLabel={`${t('收藏', 'add')} ${data.start_time.slice(11, 16)}`}
        accessibilityState={{ selected: data.is_collect }}
        onClick={bind('View63:catchClick:func3:', { eventData: video })}
      >
        <PivoracImage src={data.is_collect ? 'star-on' : 'star-off'} style={s.starIcon} />
        <Text numberOfLines={1} style={s.starText}>
          {t('收藏', 'add')}
        </Text>
      </NativeButton>
    </View>
  );
}

/** The highlights of the chosen day, newest first. */
export const HighlightList = (page: Page) => (
  <PagedList
    state={page.state}
    onRefresh={page.bind('ScrollView1:onRefresherRefresh:handlePullRefresh:')}
    onMore={page.bind('ScrollView1:onScrollToLower:handleScrollToLower:')}
    empty={<EmptyView picture="empty-videos" text={page.t('暂无精彩视频,等等再来看吧~')} />}
    contentStyle={page.s.rows}
  >
    <ViewFor id="ViewFor1" each={() => page.state.items}>
      {(video) => highlightRow(page, video)}
    </ViewFor>
  </PagedList>
);
