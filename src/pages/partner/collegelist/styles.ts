/*
 * Lays out the page's logo cards and titles, and derives the type Page from these styles and the
 * page's actions. A renamed style or action type therefore shows up wherever a part of the page
 * uses it.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * The 39 by 41 logo is centred in a card of 63 by 63, which leaves 12 at each side and 11 above
 * and below.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    body: { flex: 1 },
    content: { gap: pm(12), paddingVertical: pm(24) },
    logoPlace: { alignSelf: 'center' },
    logoCard: {
      width: pm(63),
      height: pm(63),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: pm(14),
      backgroundColor: colors.card,
    },
    logo: { width: pm(39), height: pm(41) },
    title: {
      marginBottom: pm(8),
      color: colors.text,
      fontSize: pm(16),
      fontWeight: '600',
      textAlign: 'center',
    },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
