import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    top: { backgroundColor: colors.card },
    days: { flexDirection: 'row', alignItems: 'center', padding: pm(10), gap: pm(6) },
    caption: { color: colors.secondary, fontSize: pm(11) },
    reset: { paddingVertical: pm(6), paddingLeft: pm(4) },
    list: { padding: pm(10), gap: pm(10) },
    card: { padding: pm(12), gap: pm(10), borderRadius: pm(10), backgroundColor: colors.card },
    line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: pm(10) },
    number: { flexShrink: 1, color: colors.text, fontSize: pm(12) },
    state: { color: '#FA232F', fontSize: pm(12) },
    picture: { width: pm(60), height: pm(60), borderRadius: pm(8) },
    name: { flex: 1, color: colors.text, fontSize: pm(14), fontWeight: '600' },
    amount: { color: colors.text, fontSize: pm(13), fontWeight: '600' },
    foot: { paddingTop: pm(10), borderTopWidth: 1, borderTopColor: colors.hairline },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
