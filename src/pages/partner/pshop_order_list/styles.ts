/*
 * Styles the counters card and the order cards, which share `head`: it spreads its children to
 * both edges, and `title` may shrink, so a long translation wraps instead of pushing its neighbor
 * out. `cardHead` adds the space below that an order card needs. `list` has no vertical padding,
 * as the margin around the summary already separates it from the first card.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    summary: {
      gap: pm(10),
      margin: pm(10),
      padding: pm(14),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: pm(8) },
    title: { flexShrink: 1, color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    link: { flexDirection: 'row', alignItems: 'center', gap: pm(2) },
    linkText: { color: colors.secondary, fontSize: pm(12), lineHeight: pm(24) },
    arrow: { width: pm(14), height: pm(14) },
    label: { color: colors.secondary, fontSize: pm(12) },
    count: { color: colors.text, fontSize: pm(18), fontWeight: 'bold' },

    list: { gap: pm(10), paddingHorizontal: pm(10) },
    cardHead: { marginBottom: pm(6) },
    card: { padding: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
