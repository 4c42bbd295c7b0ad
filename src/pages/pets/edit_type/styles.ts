import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    cards: { gap: pm(14) },
    row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: pm(20) },
    label: { flex: 1, color: colors.card, fontSize: pm(18), fontWeight: 'bold' },
    ring: {
      width: pm(16),
      height: pm(16),
      borderWidth: 1,
      borderColor: colors.card,
      borderRadius: pm(8),
      alignItems: 'center',
      justifyContent: 'center',
    },
    chosen: { backgroundColor: colors.card },
    tick: { width: pm(10), height: pm(10) },
  });
