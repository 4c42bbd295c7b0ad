/*
 * Styles the tab bar, the three kinds of message card and the footer of an invitation. The card
 * entry is a shared base, with device laid over it for a row; answers likewise changes footer.
 * Where combined entries set the same property, their order in the style array decides.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * answers raises the footer from 38 to 46, which leaves about 9 above and below the buttons of 28.
 * Their radius of 14 is half that height and gives round ends. dot hangs 2 outside the corner of
 * its parent, while deviceDot moves it 8 inside the row. The card hides its overflow so that the
 * banner's corners follow its radius. The banner's height comes from its ratio: 2930 / 1300 is
 * about 2.25, so a width of 300 gives about 133.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    tabs: { backgroundColor: colors.card },
    list: { padding: pm(10), gap: pm(10) },

    card: { borderRadius: pm(10), overflow: 'hidden', backgroundColor: colors.card },
    head: { flexDirection: 'row', alignItems: 'center', gap: pm(8), padding: pm(12), paddingBottom: pm(8) },
    icon: { width: pm(18), height: pm(18) },
    dot: {
      position: 'absolute',
      top: -pm(2),
      right: -pm(2),
      width: pm(7),
      height: pm(7),
      borderRadius: pm(4),
      backgroundColor: colors.red,
    },
    name: { flex: 1, color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    time: { color: colors.caption, fontSize: pm(11) },
    summary: {
      paddingHorizontal: pm(12),
      paddingBottom: pm(12),
      color: colors.secondary,
      fontSize: pm(12),
      lineHeight: pm(18),
    },
    footer: {
      flexDirection: 'row',
      alignItems: 'center',
      marginHorizontal: pm(12),
      height: pm(38),
      borderTopWidth: 1,
      borderTopColor: colors.hairline,
    },
    more: { flex: 1, color: colors.caption, fontSize: pm(12) },
    arrow: { width: pm(14), height: pm(14) },

    answers: { justifyContent: 'flex-end', gap: pm(10), height: pm(46) },
    answer: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(4),
      height: pm(28),
      paddingHorizontal: pm(14),
      borderRadius: pm(14),
      backgroundColor: colors.page,
    },
    agree: { backgroundColor: colors.yellow },
    answerIcon: { width: pm(12), height: pm(12) },
    answerText: { color: colors.text, fontSize: pm(12) },
    answered: { color: colors.caption, fontSize: pm(12) },

    date: { paddingVertical: pm(8), color: colors.caption, fontSize: pm(11), textAlign: 'center' },
    banner: { width: '100%', aspectRatio: 2930 / 1300, marginBottom: pm(10) },

    device: { flexDirection: 'row', alignItems: 'center', gap: pm(12), padding: pm(12) },
    devicePicture: { width: pm(36), height: pm(50) },
    deviceArrow: {
      width: pm(20),
      height: pm(20),
      borderRadius: pm(10),
      backgroundColor: colors.page,
    },
    deviceDot: { top: pm(8), right: pm(8) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
