import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    scroll: { flex: 1 },
    head: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(10) },
    plan: { flex: 1, gap: pm(6) },
    name: { color: colors.text, fontSize: pm(16), fontWeight: 'bold' },
    price: { color: colors.text, fontSize: pm(20), fontWeight: 'bold' },
    badge: { width: pm(44), height: pm(44) },
    period: { paddingHorizontal: pm(14), paddingBottom: pm(14), color: colors.secondary, fontSize: pm(12) },
    band: { height: pm(8), backgroundColor: colors.page },
    heading: {
      padding: pm(14),
      paddingBottom: pm(6),
      color: colors.text,
      fontSize: pm(14),
      fontWeight: 'bold',
    },
    description: { width: pm(300), alignSelf: 'center', paddingHorizontal: pm(4), paddingBottom: pm(14) },
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: pm(14),
      paddingVertical: pm(8),
      gap: pm(10),
      borderTopWidth: 1,
      borderTopColor: colors.hairline,
    },
    total: { flex: 1, color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
