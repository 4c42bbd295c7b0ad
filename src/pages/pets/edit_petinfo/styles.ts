import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flexGrow: 1, alignItems: 'center', paddingVertical: pm(12) },
    picture: { width: pm(40), height: pm(40), borderRadius: pm(20) },
    button: { marginTop: pm(34) },
    delete: { backgroundColor: colors.card },
    idle: { opacity: 0.7 },
    option: {
      alignItems: 'center',
      paddingVertical: pm(16),
      borderTopWidth: 1,
      borderTopColor: colors.hairline,
    },
    progress: { backgroundColor: colors.card },
    optionText: { color: colors.text, fontSize: pm(14) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
