/*
 * Builds a page with a frame, a title and one line of text, or whatever `renderContent` returns.
 * The result has the shape of a module with a default export.
 */
import { type ReactNode } from 'react';

import { pageKey, type PageSlug } from '#/config/pages';
import { Text } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { createPage } from '#/runtime/createPage';

import { PageFrame } from './PageFrame';

/** A page that keeps its place for what is to come. */
export const placeholderPage = (
  slug: PageSlug,
  title = '测试自定义标题',
  renderContent: (view: { t: (text: string) => string; pm: Pm }) => ReactNode = ({ t, pm }) => (
    <Text numberOfLines={1} style={{ padding: pm(16) }}>
      {t('这是一个文本组件')}
    </Text>
  ),
) => ({
  default: createPage({
    pageKey: pageKey(slug),
    workflowStoreOptionsFactory: () => ({ actions: {} }),
    // The title is translated here at render time, so callers pass the untranslated text.
    render: (page) => <PageFrame title={page.t(title)}>{renderContent(page)}</PageFrame>,
  }),
});
