/*
 * Centres the content with some space above and below, and derives from that and the workflow the
 * type of the page's parts.
 */
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingVertical: pm(12) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
