import { type ComponentProps } from 'react';

import { DayPicker, EmptyView, PagedList, PosterTile } from '#/components';
import { type Handler, NativeButton, PivoracImage, type TapEvent, Text, View, ViewFor } from '#/kit/elements';
import { translateLine, type Video } from '#/records';

import { type HighlightState } from './highlights';
import { type Styles } from './highlightStyles';

interface Shown {
  state: HighlightState;
  s: Styles;
  t: (text: string) => string;
}

interface HighlightBarProps extends Shown {
  style: ComponentProps<typeof View>['style'];
  onDay: (day: string) => unknown;
  onFavourites: Handler<TapEvent>;
}

/** Day and favourites, above the list. */
export const HighlightBar = ({ state, s, t, style, onDay, onFavourites }: HighlightBarProps) => (
  <View style={[s.bar, style]}>
    <DayPicker value={state.date} counts={state.aggs} onChange={onDay} />
    <NativeButton style={s.favourites} onClick={onFavourites}>
      <PivoracImage src="star-off" style={s.barIcon} />
      <Text style={s.barText}>{t('收藏')}</Text>
    </NativeButton>
  </View>
);

const unfinished: Record<string, string> = {
  to_comment: '待提交',
  commenting: '生成中',
  uploading: '生成中',
};

interface RowProps extends Omit<Shown, 'state'> {
  video: Video;
  onOpen: Handler<TapEvent>;
  onStar: Handler<TapEvent>;
}

function highlightRow({ s, t, video: { data }, onOpen, onStar }: RowProps) {
  const state = unfinished[data.state];
  return (
    <View style={s.row}>
      <Text style={s.time}>{data.start_time.slice(11, 16)}</Text>
      <NativeButton style={s.card} onClick={onOpen}>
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
      <NativeButton style={s.star} accessibilityState={{ selected: data.is_collect }} onClick={onStar}>
        <PivoracImage src={data.is_collect ? 'star-on' : 'star-off'} style={s.starIcon} />
        <Text numberOfLines={1} style={s.starText}>
          {t('收藏')}
        </Text>
      </NativeButton>
    </View>
  );
}

interface HighlightListProps extends Shown {
  onRefresh: () => unknown;
  onMore: () => unknown;
  /** The same handler each time for the same video. */
  onOpen: (video: Video) => Handler<TapEvent>;
  onStar: (video: Video) => Handler<TapEvent>;
}

/** The highlights of the chosen day, newest first. */
export const HighlightList = ({ state, s, t, onRefresh, onMore, onOpen, onStar }: HighlightListProps) => (
  <PagedList
    state={state}
    onRefresh={onRefresh}
    onMore={onMore}
    empty={<EmptyView picture="empty-videos" text={t('暂无精彩视频,等等再来看吧~')} />}
    contentStyle={s.rows}
  >
    <ViewFor id="ViewFor1" each={() => state.items}>
      {(video) => highlightRow({ s, t, video, onOpen: onOpen(video), onStar: onStar(video) })}
    </ViewFor>
  </PagedList>
);
