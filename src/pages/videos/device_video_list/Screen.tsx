import { PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { HighlightBar, HighlightList } from '../HighlightList';
import { createStyles } from '../highlightStyles';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('device_video_list'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('精彩视频')}>
      <HighlightBar
        {...{ state, s, t }}
        style={s.barBelowTitle}
        onDay={bind('LumappCloud1:onClick:func7:')}
        onFavourites={bind('View9:onClick:func18:')}
      />
      <HighlightList
        {...{ state, s, t }}
        onRefresh={bind('ScrollView1:onRefresherRefresh:handlePullRefresh:')}
        onMore={bind('ScrollView1:onScrollToLower:handleScrollToLower:')}
        onOpen={(video) => bind('View65:onClick:func20:', { eventData: video })}
        onStar={(video) => bind('View63:catchClick:func3:', { eventData: video })}
      />
    </PageFrame>
  ),
});
