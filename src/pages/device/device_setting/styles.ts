/*
 * Styles the settings menu and derives from them, together with the actions, the type of the page
 * object its parts receive.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * `names` takes the width that the picture leaves. `daysFew` holds nothing but a colour, so it
 * must follow `days` in a style list to win over it.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    device: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(16) },
    picture: { width: pm(28), height: pm(50) },
    names: { flex: 1, gap: pm(4) },
    name: { color: colors.text, fontSize: pm(15), fontWeight: '600' },
    model: { color: colors.caption, fontSize: pm(12) },
    news: { color: colors.red, fontSize: pm(11) },
    days: { color: colors.text, fontSize: pm(13) },
    daysFew: { color: colors.red },
    part: { alignItems: 'center', paddingVertical: pm(14) },
    partText: { color: colors.red, fontSize: pm(14) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
