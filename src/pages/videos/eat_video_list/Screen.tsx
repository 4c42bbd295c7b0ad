/*
 * Shows the member's highlights with the bar in the page header, or a retry view while
 * `netConnectFlag` is false. The retry runs `netOkToLoadData`, the same action as showing the
 * page. The card colour fills the background just as long as the list is empty.
 */
import { OfflineView, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { createPage } from '#/runtime/createPage';

import { HighlightBar, HighlightList } from '../HighlightList';
import { createStyles } from '../highlightStyles';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('eat_video_list'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) =>
    page.state.netConnectFlag ? (
      <PageFrame
        header={<HighlightBar {...page} style={page.s.barInHeader} />}
        backgroundColor={page.state.items.length ? undefined : colors.card}
      >
        <HighlightList {...page} />
      </PageFrame>
    ) : (
      <PageFrame>
        <OfflineView onRefresh={page.bind('View75:onClick:netOkToLoadData:')} />
      </PageFrame>
    ),
});
