import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    top: { backgroundColor: colors.card },
    member: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(12) },
    who: { flex: 1, gap: pm(4) },
    name: { color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    level: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    levelName: { color: colors.secondary, fontSize: pm(12) },
    centre: { flexDirection: 'row', alignItems: 'center' },
    centreText: { color: colors.secondary, fontSize: pm(12) },
    arrow: { width: pm(12), height: pm(12) },
    list: { alignItems: 'center', paddingTop: pm(12), gap: pm(10) },
    card: { width: pm(300), borderRadius: pm(10), overflow: 'hidden' },
    slot: { flexDirection: 'row', alignItems: 'flex-end', padding: pm(14), gap: pm(10) },
    plan: { flex: 1, gap: pm(4) },
    planName: { color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    price: { color: colors.text, fontSize: pm(13) },
    remark: { color: colors.secondary, fontSize: pm(11) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
