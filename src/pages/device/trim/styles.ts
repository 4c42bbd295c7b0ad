import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    title: {
      marginTop: pm(8),
      marginHorizontal: pm(20),
      color: colors.text,
      fontSize: pm(18),
      fontWeight: 'bold',
    },
    text: { marginHorizontal: pm(20), color: colors.secondary, fontSize: pm(12) },
    picture: { width: pm(320), height: pm(280) },
  });
