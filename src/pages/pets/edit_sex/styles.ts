import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    cards: { gap: pm(14) },
    // Between the sign and the animals of the picture.
    label: {
      width: pm(60),
      marginVertical: 'auto',
      marginLeft: pm(87),
      color: colors.text,
      fontSize: pm(12),
      lineHeight: pm(16),
      fontWeight: 'bold',
    },
    mark: {
      position: 'absolute',
      top: pm(8),
      right: pm(8),
      width: pm(18),
      height: pm(18),
      borderRadius: pm(9),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.card,
    },
    tick: { width: pm(10), height: pm(10) },
  });
