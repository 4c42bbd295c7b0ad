import { OfflineView, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { HighlightBar, HighlightList } from '../HighlightList';
import { createStyles } from '../highlightStyles';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('eat_video_list'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) =>
    state.netConnectFlag ? (
      <PageFrame
        header={
          <HighlightBar
            {...{ state, s, t }}
            style={s.barInHeader}
            onDay={bind('LumappCloud1:onClick:func7:')}
            onFavourites={bind('View9:onClick:func18:')}
          />
        }
      >
        <HighlightList
          {...{ state, s, t }}
          onRefresh={bind('ScrollView1:onRefresherRefresh:handlePullRefresh:')}
          onMore={bind('ScrollView1:onScrollToLower:handleScrollToLower:')}
          onOpen={(video) => bind('View65:onClick:func20:', { eventData: video })}
          onStar={(video) => bind('View63:catchClick:func3:', { eventData: video })}
        />
      </PageFrame>
    ) : (
      <PageFrame>
        <OfflineView onRefresh={bind('View75:onClick:netOkToLoadData:')} />
      </PageFrame>
    ),
});
