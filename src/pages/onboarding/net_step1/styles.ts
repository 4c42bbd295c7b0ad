import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    picture: { alignSelf: 'center', width: pm(240), height: pm(240), marginVertical: pm(24) },
    searching: { flexDirection: 'row', alignItems: 'center', gap: pm(8), marginVertical: pm(20) },
    searchIcon: { width: pm(18), height: pm(18) },
    searchText: { color: colors.caption, fontSize: pm(13) },
    caption: { marginTop: pm(24), color: colors.caption, fontSize: pm(12), textAlign: 'center' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
