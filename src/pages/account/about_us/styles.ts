/*
 * Builds the styles of the version page from pm sizes, and derives from them and the actions the
 * Page type that Screen.tsx and its Menu take.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * content and foot both have flexGrow, so on a short page the foot fills the space left and its
 * link sits at the bottom. newer holds only a colour: it is listed after newest, overrides that
 * colour and keeps the font size.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flexGrow: 1, alignItems: 'center', paddingTop: pm(46), paddingBottom: pm(16) },
    logoBox: {
      width: pm(72),
      height: pm(72),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: pm(16),
      backgroundColor: colors.card,
    },
    logo: { width: pm(48), height: pm(48) },
    app: { alignItems: 'center', marginTop: pm(12), marginBottom: pm(30), paddingHorizontal: pm(20) },
    name: { color: colors.text, fontSize: pm(17), fontWeight: 'bold' },
    version: { marginTop: pm(4), color: colors.caption, fontSize: pm(12) },
    newest: { color: colors.text, fontSize: pm(13) },
    newer: { color: colors.red },
    foot: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: pm(30) },
    link: { padding: pm(8), color: colors.secondary, fontSize: pm(12) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
