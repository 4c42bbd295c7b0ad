import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { width: pm(300), alignSelf: 'center', paddingBottom: pm(20), gap: pm(10) },
    profile: {
      flexDirection: 'row',
      alignItems: 'center',
      height: pm(50),
      gap: pm(12),
      marginTop: pm(24),
      marginBottom: pm(14),
      marginHorizontal: pm(14),
    },
    name: { flexShrink: 1, color: colors.text, fontSize: pm(17), fontWeight: 'bold' },
    signIn: { flexDirection: 'row', alignItems: 'center', marginTop: pm(4) },
    signInText: { color: colors.caption, fontSize: pm(12) },
    arrow: { width: pm(12), height: pm(12) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
