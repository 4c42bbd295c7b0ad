/*
 * Styles the member's page as one centred column: the profile row, the dark level card with its
 * golden balance bar, and the cards for devices and menu. The type Page is derived from these
 * styles and the page's actions, so a part that uses a style name or state field that is gone
 * fails the type check.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { columnWidth, pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * Used for the level text and the balance bar. The screen repeats the value for the vip icon, so
 * the two have to change together.
 */
const GOLD = '#FFE3A0';

/**
 * Some sizes depend on each other. In the column of 300, the balance bar has a margin of 8 at each
 * side and is 284 wide. Its minHeight of 40 sits on the balance part, so the bar keeps that height
 * when no withdrawal is drawn. The padding of 4 around "more" widens its tap area, and the
 * negative right margin takes it back, so the arrow still ends at the head's inset of 14. Menu
 * entries are columnWidth(4) wide and have no gap between them, as a gap would push the fourth to
 * the next row.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { width: pm(300), alignSelf: 'center', paddingBottom: pm(20), gap: pm(12) },

    profile: { flexDirection: 'row', alignItems: 'center', gap: pm(12), padding: pm(4), marginTop: pm(4) },
    names: { flex: 1, gap: pm(3) },
    name: { color: colors.text, fontSize: pm(17), fontWeight: 'bold' },
    agency: { color: colors.secondary, fontSize: pm(12) },
    settings: { padding: pm(8) },
    settingsIcon: { width: pm(20), height: pm(20) },

    level: { borderRadius: pm(12), backgroundColor: '#33302B' },
    levelRow: { flexDirection: 'row', alignItems: 'center', gap: pm(7), padding: pm(14), paddingBottom: 0 },
    levelIcon: { width: pm(18), height: pm(18) },
    levelText: { color: GOLD, fontSize: pm(15), fontWeight: 'bold' },
    slogan: { paddingHorizontal: pm(14), paddingVertical: pm(8), color: '#CFC6B4', fontSize: pm(11) },
    balance: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(8),
      margin: pm(8),
      marginTop: pm(2),
      paddingLeft: pm(10),
      borderRadius: pm(8),
      backgroundColor: GOLD,
    },
    pool: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: pm(8), minHeight: pm(40) },
    balanceLabel: { color: '#5C4A22', fontSize: pm(12) },
    balanceValue: { flexShrink: 1, color: '#33302B', fontSize: pm(18), fontWeight: 'bold' },
    withdraw: { paddingHorizontal: pm(12), paddingVertical: pm(11) },
    withdrawText: { color: '#5C4A22', fontSize: pm(13), fontWeight: 'bold' },

    card: { paddingVertical: pm(12), borderRadius: pm(10), backgroundColor: colors.card },
    cardHead: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: pm(14),
    },
    cardTitle: { color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    more: { flexDirection: 'row', alignItems: 'center', gap: pm(2), padding: pm(4), marginRight: -pm(4) },
    moreText: { color: colors.caption, fontSize: pm(11) },
    moreArrow: { width: pm(12), height: pm(12) },

    counters: { flexDirection: 'row', marginTop: pm(6), paddingVertical: pm(6) },
    counter: { flex: 1, alignItems: 'center', gap: pm(2), paddingHorizontal: pm(2) },
    count: { color: colors.text, fontSize: pm(18), fontWeight: 'bold' },
    countLabel: { color: colors.secondary, fontSize: pm(11), textAlign: 'center' },

    menu: { flexDirection: 'row', flexWrap: 'wrap', marginTop: pm(4) },
    entry: {
      width: columnWidth(4),
      alignItems: 'center',
      gap: pm(6),
      paddingVertical: pm(10),
      paddingHorizontal: pm(2),
    },
    entryIcon: { width: pm(38), height: pm(38) },
    entryText: { color: colors.text, fontSize: pm(11), textAlign: 'center' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
