import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    shadow: { alignSelf: 'center' },
    card: {
      width: pm(300),
      paddingHorizontal: pm(14),
      paddingVertical: pm(16),
      borderWidth: 1,
      borderColor: colors.card,
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    cardChosen: { borderColor: colors.yellow, backgroundColor: '#FFFCF5' },
    head: { flexDirection: 'row', alignItems: 'center', height: pm(28), gap: pm(8) },
    icon: { width: pm(28), height: pm(28) },
    title: { flex: 1, color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    description: { marginTop: pm(10), color: colors.caption, fontSize: pm(11), lineHeight: pm(17) },
    settings: {
      width: pm(68),
      height: pm(27),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: pm(14),
      backgroundColor: '#F3F3F3',
    },
    settingsText: { color: colors.secondary, fontSize: pm(11) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
