/*
 * Styles the card of profit entries, which fills the height between its margins. In a `line` the
 * remark takes the width that the amount leaves, so the amounts align at the right edge. Dividers
 * are 1 wide without `pm`, so they do not scale with the other lengths.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    card: {
      flex: 1,
      width: pm(300),
      alignSelf: 'center',
      marginVertical: pm(10),
      paddingHorizontal: pm(14),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    heading: {
      paddingVertical: pm(12),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
      color: colors.text,
      fontSize: pm(15),
      fontWeight: 'bold',
    },
    row: { gap: pm(4), paddingVertical: pm(11) },
    nextRow: { borderTopWidth: 1, borderTopColor: colors.hairline },
    line: { flexDirection: 'row', gap: pm(12) },
    remark: { flex: 1, color: colors.text, fontSize: pm(13) },
    amount: { color: colors.text, fontSize: pm(13), fontWeight: 'bold', textAlign: 'right' },
    time: { color: colors.caption, fontSize: pm(11) },
  });
