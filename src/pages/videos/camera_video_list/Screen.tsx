/*
 * Shows the member's own recordings as tiles, finished ones playable and the others as a
 * placeholder. The actions load the whole list on show and on pull, so reaching the end has
 * nothing more to fetch.
 */
import { EmptyView, PagedList, PageFrame, PosterTile } from '#/components';
import { pageKey } from '#/config/pages';
import { Text, View, ViewFor } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { createStyles, TILE_WIDTH } from '../tiles';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('camera_video_list'),
  createStyles,
  workflowStoreOptionsFactory,
  // The actions let through just `uploading` and `finish`, so the placeholder branch stands for
  // `uploading`. A finished tile is labelled with its start to the minute,
  // `2027-02-28T10:00:00.000` becoming `2027-02-28 10:00`, or with a general word when it has no
  // start time.
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('录像', 'list')}>
      <PagedList
        state={state}
        onRefresh={bind('ScrollView1:onRefresherRefresh:onShow:')}
        onMore={() => {}}
        empty={<EmptyView picture="empty-videos" text={t('暂无录像视频')} />}
        contentStyle={s.tiles}
      >
        <ViewFor id="ViewFor1" each={() => state.items}>
          {(video) =>
            video.data.state === 'finish' ? (
              <PosterTile
                poster={video.data.poster}
                duration={video.data.duration}
                width={TILE_WIDTH}
                accessibilityLabel={video.data.start_time?.slice(0, 16).replace('T', ' ') || t('录像')}
                onClick={bind('View1:onClick:func2:', { eventData: video })}
              />
            ) : (
              <View style={s.unfinished}>
                <Text style={s.unfinishedText}>{t('正在生成中')}</Text>
              </View>
            )
          }
        </ViewFor>
      </PagedList>
    </PageFrame>
  ),
});
