/*
 * Lays out the stock-in page: a centred line in which the count stands out, a large picture and a
 * hint card.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * The hint text takes the width beside the fixed box, so a long hint wraps inside the card.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    scroll: { flex: 1 },
    rest: { paddingTop: pm(14), color: colors.text, fontSize: pm(14), textAlign: 'center' },
    count: { color: '#DD6B10', fontSize: pm(20), fontWeight: 'bold' },
    picture: { width: pm(320), height: pm(320) },
    hint: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(14),
      marginHorizontal: pm(16),
      padding: pm(14),
      borderRadius: pm(10),
      backgroundColor: colors.page,
    },
    box: { width: pm(40), height: pm(50) },
    hintText: { flex: 1, color: colors.secondary, fontSize: pm(12), lineHeight: pm(18) },
  });
