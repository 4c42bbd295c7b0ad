import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    list: { gap: pm(10), padding: pm(10) },

    card: { gap: pm(8), padding: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    head: { flexDirection: 'row', alignItems: 'center', gap: pm(8) },
    picture: { width: pm(28), height: pm(28), borderRadius: pm(14) },
    title: { flex: 1, color: colors.secondary, fontSize: pm(13) },
    state: {
      paddingHorizontal: pm(14),
      borderRadius: pm(13),
      overflow: 'hidden',
      color: colors.text,
      backgroundColor: colors.yellow,
      fontSize: pm(12),
      lineHeight: pm(26),
    },
    finish: { padding: pm(6), margin: -pm(6) },
    finished: { color: colors.caption, backgroundColor: colors.page },
    dates: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
    figure: { color: colors.text, fontSize: pm(24), fontWeight: 'bold' },
    unit: { color: colors.secondary, fontSize: pm(12) },
    foot: { flexDirection: 'row', alignItems: 'flex-start', gap: pm(8) },
    time: {
      paddingHorizontal: pm(8),
      borderRadius: pm(9),
      overflow: 'hidden',
      color: colors.secondary,
      backgroundColor: colors.page,
      fontSize: pm(11),
      lineHeight: pm(18),
    },
    remark: { flex: 1, color: colors.secondary, fontSize: pm(12), lineHeight: pm(18) },

    nothing: { flexDirection: 'row', marginTop: pm(4) },
    nothingText: { color: colors.text, fontSize: pm(14), lineHeight: pm(40), fontWeight: 'bold' },
    link: { paddingHorizontal: pm(4), color: '#D79A00', textDecorationLine: 'underline' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
