/*
 * Styles the birthday page: a heading above a centred block in which the day stands large over the
 * hint that it can be changed.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    heading: { marginTop: pm(36), color: colors.text, fontSize: pm(18), fontWeight: 'bold' },
    day: { marginBottom: pm(16), color: colors.text, fontSize: pm(30), fontWeight: 'bold' },
    change: { marginTop: pm(30), padding: pm(10), alignItems: 'center' },
    changeText: { color: colors.caption, fontSize: pm(13) },
  });
