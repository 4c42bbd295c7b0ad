/*
 * Shows the favourites as tiles that open the player. A favourite is a record of its own that
 * points to a video, so the tile is drawn from the related video, while the tap hands over the
 * favourite itself.
 */
import { EmptyView, PagedList, PageFrame, PosterTile } from '#/components';
import { pageKey } from '#/config/pages';
import { ViewFor } from '#/kit/elements';
import { translateLine } from '#/records';
import { createPage } from '#/runtime/createPage';

import { createStyles, TILE_WIDTH } from '../tiles';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('collect_video'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => {
    // A favourite may come without its video, and then there is nothing to draw. `PagedList` gets
    // the same filtered items as `ViewFor`, so that both go by what is really shown.
    const items = state.items.filter(({ data }) => data.video_uuid__toone);
    return (
      <PageFrame title={t('收藏')}>
        <PagedList
          state={{ ...state, items }}
          onRefresh={bind('ScrollView1:onRefresherRefresh:handlePullRefresh:')}
          onMore={bind('ScrollView1:onScrollToLower:handleScrollToLower:')}
          empty={<EmptyView picture="empty-videos" text={t('暂无收藏,快去看看精彩视频吧')} />}
          contentStyle={s.tiles}
        >
          <ViewFor id="ViewFor1" each={() => items}>
            {(favourite) => {
              // The assertion holds because the filter above dropped the favourites without a
              // video.
              const { data } = favourite.data.video_uuid__toone!;
              return (
                <PosterTile
                  poster={data.poster}
                  duration={data.duration}
                  width={TILE_WIDTH}
                  accessibilityLabel={translateLine(data.summary, t)}
                  onClick={bind('View1:onClick:func4:', { eventData: favourite })}
                />
              );
            }}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
