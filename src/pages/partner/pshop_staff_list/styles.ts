/*
 * Lays out a staff row: the picture first, then a column with name and role above the date.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * The texts column takes the width the picture leaves. Within it the name may shrink and the role
 * may not, so a long name is cut short while the role stays whole.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    list: { backgroundColor: colors.card },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(12),
      paddingHorizontal: pm(16),
      paddingVertical: pm(12),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
    },
    texts: { flex: 1, gap: pm(4) },
    head: { flexDirection: 'row', alignItems: 'center', gap: pm(8) },
    name: { flexShrink: 1, color: colors.text, fontSize: pm(14), fontWeight: '600' },
    role: {
      flexShrink: 0,
      paddingHorizontal: pm(6),
      borderRadius: pm(4),
      overflow: 'hidden',
      color: colors.text,
      backgroundColor: colors.yellow,
      fontSize: pm(10),
      lineHeight: pm(18),
    },
    date: { color: colors.caption, fontSize: pm(12) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
