/*
 * Gives title and text the same centred width of pm(280), so their left edges line up above the
 * wider picture.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    title: {
      width: pm(280),
      marginTop: pm(8),
      alignSelf: 'center',
      color: colors.text,
      fontSize: pm(18),
      fontWeight: 'bold',
    },
    text: { width: pm(280), alignSelf: 'center', color: colors.secondary, fontSize: pm(12) },
    picture: { width: pm(320), height: pm(280), alignSelf: 'center' },
  });
