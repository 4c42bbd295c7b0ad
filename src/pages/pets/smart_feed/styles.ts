/*
 * Styles the plan page, where plan takes the room that the heading leaves, so the list scrolls
 * while the heading stays. The heading gets its height from the line height.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    plan: { flex: 1 },
    heading: {
      width: pm(300),
      alignSelf: 'center',
      paddingLeft: pm(4),
      color: colors.text,
      fontSize: pm(14),
      lineHeight: pm(44),
      fontWeight: 'bold',
    },
    content: { paddingBottom: pm(14) },
    end: { flexDirection: 'row', alignItems: 'center' },
    grams: { color: colors.text, fontSize: pm(14) },
    tick: { paddingLeft: pm(12), paddingVertical: pm(8) },
  });
