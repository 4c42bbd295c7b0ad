/*
 * Puts the shared highlight bar and list under a page title for one device; the actions decide
 * whose videos they show, and `render` passes its whole argument on.
 */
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
  render: (page) => (
    <PageFrame title={page.t('精彩视频')}>
      <HighlightBar {...page} style={page.s.barBelowTitle} />
      <HighlightList {...page} />
    </PageFrame>
  ),
});
