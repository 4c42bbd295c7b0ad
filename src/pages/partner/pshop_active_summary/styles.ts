/*
 * Styles the scrolling body and the small centred line with the date of the figures.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    body: { flex: 1 },
    content: { gap: pm(16), paddingVertical: pm(14) },
    date: { color: colors.caption, fontSize: pm(12), textAlign: 'center' },
  });
