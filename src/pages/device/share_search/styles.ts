/*
 * Holds the styles of the search page and the type its parts take. Page is derived from the
 * actions factory and createStyles, so it follows a change to either; the factory is imported as a
 * type alone, which adds no import at run time.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      width: '100%',
      gap: pm(7),
      paddingLeft: pm(10),
      paddingRight: pm(7),
    },
    results: { gap: pm(12), paddingVertical: pm(12) },
    member: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(12) },
    name: { flex: 1, color: colors.text, fontSize: pm(14) },
    nobody: { marginTop: pm(40), color: colors.caption, fontSize: pm(13), textAlign: 'center' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
