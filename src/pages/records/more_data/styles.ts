/*
 * Lays out the row of pets, the card with the month's average and the wrapped grid of meals.
 * Lengths pass through pm, so they scale together, while flex factors and font weights stay plain.
 * The chosen variants of a pet and its picture are separate entries.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * petChosen has no radius or background of its own and needs pet beneath it for both. Picture
 * radii are at least half the side, 14 for 27 and 17 for 34, which makes circles. The meals leave
 * the gap between columns to space-between and fix just the one between rows. The grams label is
 * out of the flow, 6 from the top and right of its parent; its alpha E6 is 230 of 255, so about a
 * tenth of what lies below shows through.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    pets: { flexGrow: 0 },
    petsContent: { alignItems: 'center', gap: pm(8), height: pm(56), paddingHorizontal: pm(12) },
    pet: { padding: pm(2), borderRadius: pm(22), backgroundColor: colors.card },
    petChosen: { flexDirection: 'row', alignItems: 'center', padding: pm(4), paddingRight: pm(12) },
    petPicture: { width: pm(27), height: pm(27), borderRadius: pm(14) },
    petPictureChosen: { width: pm(34), height: pm(34), borderRadius: pm(17), backgroundColor: colors.yellow },
    petName: { maxWidth: pm(110), marginLeft: pm(7), color: colors.text, fontSize: pm(13) },

    data: { flex: 1 },
    content: { paddingHorizontal: pm(10), paddingBottom: pm(20) },
    month: { padding: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    monthHead: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: pm(6) },
    monthButton: { flexDirection: 'row', alignItems: 'center', gap: pm(4), paddingRight: pm(14) },
    monthName: { color: colors.text, fontSize: pm(16), fontWeight: '600' },
    monthArrow: { width: pm(14), height: pm(14) },
    average: { color: colors.text, fontSize: pm(18), fontWeight: 'bold', textAlign: 'right' },
    averageLabel: { marginTop: pm(2), color: colors.caption, fontSize: pm(11) },

    heading: { marginTop: pm(16), color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    day: { marginVertical: pm(10), color: colors.secondary, fontSize: pm(12) },
    meals: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: pm(10) },
    grams: {
      position: 'absolute',
      top: pm(6),
      right: pm(6),
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(4),
      paddingRight: pm(8),
      borderRadius: pm(10),
      backgroundColor: '#FFFFFFE6',
    },
    eater: { width: pm(20), height: pm(20), borderRadius: pm(10) },
    gramsText: { color: colors.text, fontSize: pm(11) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
