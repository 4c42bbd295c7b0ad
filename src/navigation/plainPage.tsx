import { type ReactNode } from 'react';

import { PageFrame } from '#/components/PageFrame';
import { getHeaderStylesByRouteName, getTitleByRouteName } from '#/config/pages';
import { createPage, type ScreenProps } from '#/runtime/createPage';

/** A screen with the title of its page, a way back, and little else. */
export function plainPage(pageKey: string, draw?: () => ReactNode): (props: ScreenProps) => ReactNode {
  const title = getTitleByRouteName(pageKey);
  const hasStackHeader = getHeaderStylesByRouteName(pageKey).headerShown !== false;
  return createPage({
    pageKey,
    workflowStoreOptionsFactory: () => ({ actions: {} }),
    render: ({ t }) => (
      <PageFrame title={hasStackHeader ? undefined : t(title)} backgroundColor="#F8F8F8">
        {draw?.()}
      </PageFrame>
    ),
  });
}
