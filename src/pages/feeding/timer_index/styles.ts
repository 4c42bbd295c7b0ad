import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1 },
    // The last card can be scrolled clear of the button over the list.
    content: { paddingHorizontal: pm(10), paddingBottom: pm(100) },

    totals: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: pm(14),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    totalsShadow: { marginBottom: pm(6) },
    total: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: pm(10) },
    totalIcon: { width: pm(20), height: pm(20) },
    totalLabel: { color: colors.caption, fontSize: pm(11) },
    totalValue: { marginTop: pm(2), color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    totalsRule: { width: 1, height: pm(24), backgroundColor: colors.hairline },

    entry: { flexDirection: 'row', gap: pm(10) },
    timeline: { width: pm(20), alignItems: 'center' },
    line: { flex: 1, width: 1, backgroundColor: '#E0E0E0' },
    noLine: { backgroundColor: 'transparent' },
    mark: { width: pm(20), height: pm(20), marginVertical: pm(3) },
    shadow: { flex: 1, marginVertical: pm(6) },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    facts: { flex: 1, paddingLeft: pm(16), paddingVertical: pm(12) },
    text: { color: colors.text },
    textOff: { color: colors.disabled },
    time: { fontSize: pm(24), lineHeight: pm(30), fontWeight: 'bold' },
    details: { flexDirection: 'row', marginTop: pm(2), gap: pm(12) },
    detail: { flexShrink: 0, fontSize: pm(12), lineHeight: pm(18) },
    week: { flexShrink: 1 },
    control: { paddingLeft: pm(12), paddingRight: pm(16), paddingVertical: pm(20) },

    assist: { marginTop: pm(12) },

    add: { position: 'absolute', bottom: pm(10), alignSelf: 'center', width: pm(94), height: pm(94) },
    addPicture: { width: '100%', height: '100%' },
    addIdle: { opacity: 0.4 },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
