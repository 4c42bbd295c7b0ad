/*
 * Holds the sizes and colours of the feeding page, and the type that its parts take. `Page` is
 * derived from the two factories, so a new action or style reaches the parts without a type
 * written by hand. The actions are imported as a type only, which leaves no import of them at run
 * time.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * `card` serves both the sums and the log, which adds `log` to it. In an entry, `happening` takes
 * the width that the time and the icon leave, while `line` fills the height below the icon, at
 * least `pm(20)`, and so leads to the next one. `tipTexts` starts `pm(84)` down to keep the top of
 * the picture free. The left margin of `tipButton` goes with the width of 208 set in the screen:
 * 26 + 208 + 26 = 260, the width of `tip`.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1, backgroundColor: colors.page },
    background: { position: 'absolute', top: 0, left: 0, width: '100%', aspectRatio: 320 / 693 },

    card: { marginHorizontal: pm(10), marginVertical: pm(6), borderRadius: pm(10) },
    totalsCard: {
      paddingHorizontal: pm(14),
      paddingTop: pm(6),
      paddingBottom: pm(16),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    totalsHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    totals: { flexDirection: 'row', marginTop: pm(8) },
    total: { flex: 1 },
    figure: {
      color: colors.text,
      fontFamily: 'HarmonyOS_Sans_Condensed_Medium',
      fontSize: pm(28),
      lineHeight: pm(34),
    },
    unit: { fontSize: pm(12) },
    totalLabel: { marginTop: pm(2), color: colors.caption, fontSize: pm(11) },

    log: { paddingHorizontal: pm(14), paddingVertical: pm(14), backgroundColor: colors.card },
    entry: { flexDirection: 'row', gap: pm(10) },
    time: { width: pm(38), color: colors.secondary, fontSize: pm(12), lineHeight: pm(22) },
    timeline: { alignItems: 'center' },
    kind: { width: pm(22), height: pm(22) },
    line: { flex: 1, width: 1, minHeight: pm(20), marginVertical: pm(3), backgroundColor: '#E0E0E0' },
    happening: { flex: 1, gap: pm(6), paddingBottom: pm(16) },
    facts: { flexDirection: 'row', alignItems: 'center', gap: pm(8) },
    name: { flex: 1, color: colors.text, fontSize: pm(13), lineHeight: pm(22) },
    weight: { color: colors.text, fontSize: pm(13), fontWeight: '600' },

    tip: { width: pm(260), height: pm(266) },
    tipPicture: { position: 'absolute', width: '100%', height: '100%' },
    tipTexts: {
      flex: 1,
      justifyContent: 'center',
      gap: pm(4),
      paddingTop: pm(84),
      paddingHorizontal: pm(22),
    },
    tipTitle: { color: colors.text, fontSize: pm(14), fontWeight: 'bold', textAlign: 'center' },
    tipText: { color: colors.secondary, fontSize: pm(10), lineHeight: pm(14) },
    tipButton: { marginTop: pm(6), marginBottom: pm(20), marginLeft: pm(26) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
