import { type ReactNode } from 'react';

import { ComNavBar } from '#/components/ComNavBar';
import { PageFrame } from '#/components/PageFrame';
import { getHeaderStylesByRouteName, getTitleByRouteName, tabbarPaths } from '#/config/pages';
import { createPage, type ScreenProps } from '#/runtime/createPage';

/** Whether a page has a title bar of its own: tabs have no way back, and above some pages the navigator shows a header. */
export const hasTitleBar = (pageKey: string) =>
  !tabbarPaths.includes(pageKey) && getHeaderStylesByRouteName(pageKey).headerShown === false;

/** A screen with the title of its page, a way back, and little else. */
export function plainPage(
  pageKey: string,
  renderContent?: () => ReactNode,
): (props: ScreenProps) => ReactNode {
  const title = getTitleByRouteName(pageKey);
  return createPage({
    pageKey,
    workflowStoreOptionsFactory: () => ({ actions: {} }),
    render: ({ t }) => (
      <PageFrame {...(hasTitleBar(pageKey) && { title: t(title) })}>
        {tabbarPaths.includes(pageKey) && <ComNavBar title={title} />}
        {renderContent?.()}
      </PageFrame>
    ),
  });
}
