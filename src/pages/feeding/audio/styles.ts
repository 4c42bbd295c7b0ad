/*
 * Gives the clip page its sizes and colours, covering the list, the swiped delete button, the
 * recorder and the rows of choices. The same file joins these styles with the page's actions into
 * the one type that the parts of the page take, so a style or action that is renamed shows up
 * there as a type error.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * Lengths go through the given scale, while hairlines stay at 1 and percentages follow the parent.
 * Some numbers depend on each other: the list's bottom padding of 110 covers the add button's 94
 * plus its distance of 10, with 6 to spare, and the icon's radius is half its width, which makes
 * it round.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    // The last clip can be scrolled clear of the button over the list.
    list: { flexGrow: 1, paddingBottom: pm(110) },
    clip: {
      flexDirection: 'row',
      alignItems: 'center',
      height: pm(43),
      gap: pm(10),
      paddingHorizontal: pm(14),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
      backgroundColor: colors.card,
    },
    icon: { width: pm(28), height: pm(28), borderRadius: pm(14) },
    name: { flex: 1, color: colors.text, fontSize: pm(14) },
    tick: { height: '100%', justifyContent: 'center', paddingHorizontal: pm(6) },
    drag: { width: pm(18), height: pm(18) },
    swipedDelete: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.red },
    swipedDeleteText: { color: colors.card, fontSize: pm(13) },

    add: { position: 'absolute', bottom: pm(10), alignSelf: 'center', width: pm(94), height: pm(94) },
    addPicture: { width: '100%', height: '100%' },

    recorder: { height: pm(190), alignItems: 'center', justifyContent: 'center', gap: pm(16) },
    recorderText: { color: colors.secondary, fontSize: pm(14) },
    count: { flexDirection: 'row', alignItems: 'center', gap: pm(10) },
    countText: { minWidth: pm(50), color: colors.text, fontSize: pm(20), textAlign: 'center' },
    wave: { width: pm(20), height: pm(20) },
    recordButton: { width: pm(79), height: pm(79), alignItems: 'center', justifyContent: 'center' },
    ring: { position: 'absolute', top: 0, left: 0 },
    recordIcon: { width: pm(56), height: pm(56) },

    choice: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: pm(50),
      gap: pm(8),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
    },
    choiceText: { color: colors.text, fontSize: pm(14) },
    idle: { color: colors.disabled },
    playing: { color: colors.caption, fontSize: pm(12) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
