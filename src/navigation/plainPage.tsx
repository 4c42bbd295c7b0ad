import { type ReactNode } from 'react';

import { ComNavBar } from '#/components/ComNavBar';
import { PageFrame } from '#/components/PageFrame';
import { getHeaderStylesByRouteName, getTitleByRouteName } from '#/config/pages';
import { createPage, type ScreenProps } from '#/runtime/createPage';

/** A screen with the title of its page, a way back, and little else. */
export function plainPage(pageKey: string, draw?: () => ReactNode): (props: ScreenProps) => ReactNode {
  const hasStackHeader = getHeaderStylesByRouteName(pageKey).headerShown !== false;
  return createPage({
    pageKey,
    workflowStoreOptionsFactory: () => ({ actions: {} }),
    render: () => (
      <PageFrame>
        {!hasStackHeader && <ComNavBar title={getTitleByRouteName(pageKey)} />}
        {draw?.()}
      </PageFrame>
    ),
  });
}
