/*
 * Styles the search bar, the two selectors and the device rows, and derives the `Page` type for
 * the screen's parts. Lengths go through `pm`, except the line under a row, whose width stays 1.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * The two selectors share the width equally. Their text may shrink, so a long choice is cut off
 * before it can push the arrow out. In a row, the facts take what the picture leaves free.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    search: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingTop: pm(10),
      paddingHorizontal: pm(12),
    },
    selectors: { flexDirection: 'row' },
    selector: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: pm(4),
      height: pm(42),
      paddingHorizontal: pm(8),
    },
    selectorText: { flexShrink: 1, color: colors.text, fontSize: pm(12) },
    dropDown: { width: pm(12), height: pm(12) },

    list: { backgroundColor: colors.card },
    row: {
      flexDirection: 'row',
      gap: pm(12),
      paddingHorizontal: pm(16),
      paddingVertical: pm(12),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
    },
    picture: { width: pm(72), height: pm(72), borderRadius: pm(6), backgroundColor: colors.page },
    facts: { flex: 1, gap: pm(2) },
    deviceId: { color: colors.text, fontSize: pm(14), fontWeight: '600' },
    fact: { color: colors.secondary, fontSize: pm(12) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
