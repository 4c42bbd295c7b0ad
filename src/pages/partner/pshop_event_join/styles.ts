/*
 * Styles the totals and the cards of joined events. In a `total` row the label's `flex: 1` takes
 * the spare width and pushes value and unit to the right, while baseline alignment keeps their
 * different font sizes on one line of writing.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    head: { paddingTop: pm(8), backgroundColor: colors.card },
    total: {
      flexDirection: 'row',
      alignItems: 'baseline',
      gap: pm(4),
      paddingHorizontal: pm(14),
      paddingVertical: pm(8),
    },
    label: { flex: 1, color: colors.text, fontSize: pm(13) },
    value: { color: colors.text, fontSize: pm(16), fontWeight: '600' },
    unit: { color: colors.caption, fontSize: pm(12) },
    list: { gap: pm(10), padding: pm(10) },
    benefit: { color: colors.secondary, fontSize: pm(11) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
