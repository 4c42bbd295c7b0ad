/*
 * Turns lengths passed through `pm` into the page's named styles. `Page` is derived from this
 * factory and the store options, so a renamed style surfaces as a type error in the parts that use
 * it.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    banners: { width: pm(320), height: pm(160) },
    banner: { width: '100%', height: '100%' },
    list: { gap: pm(10), padding: pm(10) },
    summary: { color: colors.secondary, fontSize: pm(11), lineHeight: pm(15) },
    dates: { color: colors.caption, fontSize: pm(11) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
