/*
 * Styles the centred column of contract cards, their head line and the button at the lower right.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * The code may shrink, so a long one makes room for the badge beside it. Padding of 14 leaves 272
 * of the 300 for a card's content.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    list: { width: pm(300), alignSelf: 'center', gap: pm(10), paddingTop: pm(10) },
    card: { padding: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: pm(8),
      marginBottom: pm(6),
    },
    code: { flexShrink: 1, color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    open: { alignSelf: 'flex-end', marginTop: pm(8), paddingHorizontal: pm(14) },
  });
