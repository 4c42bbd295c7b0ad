/*
 * Holds the styles of the sharer cards and of the foot, and derives the Page type from them and
 * the actions.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * With flex 1 the two buttons in the foot share its width equally; cancel follows button in the
 * style list and changes just the background.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    sharer: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(12) },
    names: { flex: 1, gap: pm(4) },
    name: { color: colors.text, fontSize: pm(14), fontWeight: '600' },
    since: { color: colors.caption, fontSize: pm(11) },
    answers: { flexDirection: 'row', gap: pm(12) },
    button: { flex: 1 },
    cancel: { backgroundColor: colors.hairline },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
