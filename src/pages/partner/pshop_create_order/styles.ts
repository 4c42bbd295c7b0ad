/*
 * Gives the order form its styles, with lengths passed through `pm`, and derives the `Page` type
 * that the screen's helper functions take.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * The remove button's click sits on the padded View: a 20-unit icon with 8 on each side makes a
 * target of 36 units.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingVertical: pm(12) },
    line: { flexDirection: 'row', alignItems: 'center', gap: pm(10), padding: pm(14) },
    picture: { width: pm(50), height: pm(50), borderRadius: pm(6), backgroundColor: colors.page },
    product: { flex: 1, gap: pm(6) },
    name: { color: colors.text, fontSize: pm(13) },
    remove: { padding: pm(8) },
    removeIcon: { width: pm(20), height: pm(20) },
    remark: { width: pm(190), height: pm(30), fontSize: pm(13), textAlign: 'right' },
    submit: { marginTop: pm(34) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
