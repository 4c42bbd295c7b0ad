/*
 * Lays out the cards from which a way of feeding is chosen: a picture, the words and an arrow in
 * one row.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * The words take the width that the picture and arrow, both of fixed size, leave free in the card.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    cards: { alignItems: 'center', paddingVertical: pm(14), gap: pm(12) },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      width: pm(300),
      padding: pm(14),
      gap: pm(12),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    picture: { width: pm(64), height: pm(64) },
    words: { flex: 1, gap: pm(6) },
    title: { color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    hint: { color: colors.caption, fontSize: pm(11) },
    arrow: { width: pm(16), height: pm(16) },
  });
