/*
 * Draws hairlines between the rows: the list's background shows through gaps of 1.
 */
import { colors } from '#/kit/colors';
import { pageStyles } from '#/kit/styles';

export const createStyles = () =>
  pageStyles({
    list: { gap: 1, backgroundColor: colors.hairline },
    row: { backgroundColor: colors.card },
  });
