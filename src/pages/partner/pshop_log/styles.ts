/*
 * Styles the month tabs and the log's rows. The rows have their own background, so the list's
 * hairline color shows through the gap of 1 between them and serves as the divider.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    tabs: { backgroundColor: colors.card },
    list: { gap: 1, backgroundColor: colors.hairline },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: pm(12),
      paddingHorizontal: pm(14),
      paddingVertical: pm(14),
      backgroundColor: colors.card,
    },
    time: { flexShrink: 0, color: colors.caption, fontSize: pm(12) },
    remark: { flexShrink: 1, color: colors.text, fontSize: pm(13) },
  });
