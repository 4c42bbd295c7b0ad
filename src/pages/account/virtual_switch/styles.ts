import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      padding: pm(14),
      gap: pm(12),
    },
    tile: {
      width: pm(48),
      height: pm(48),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: pm(4),
      backgroundColor: '#F0F0F0',
    },
    product: { width: pm(26), height: pm(39) },
    name: { flex: 1, color: colors.text, fontSize: pm(14) },
  });
