/*
 * Styles the head and the scrolling body of a message.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * name takes the free width, which pushes time to the right edge. body fills the height under the
 * head; content pads what scrolls inside it, and its 14 at the sides enters into the article width
 * set in Screen.tsx.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(8),
      paddingHorizontal: pm(14),
      paddingVertical: pm(12),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
    },
    icon: { width: pm(18), height: pm(18) },
    name: { flex: 1, color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    time: { color: colors.caption, fontSize: pm(11) },
    body: { flex: 1 },
    content: { paddingHorizontal: pm(14), paddingVertical: pm(8) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
