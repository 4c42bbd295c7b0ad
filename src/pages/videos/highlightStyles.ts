/*
 * Holds the styles of the shared highlight bar and list, with sizes passed through `pm`. The bar
 * has a common style and two additions, one for a place in the page header and one for a place
 * below the title.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * In a row, the list's padding, the time, two gaps and the star take 20 + 36 + 6 + 6 + 50 = 118
 * units, and the card gets the rest through `flex`. `state` and `corner` are positioned
 * absolutely, so they lie over the poster without moving it.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: pm(14),
    },
    barInHeader: { flex: 1 },
    barBelowTitle: { paddingBottom: pm(4), backgroundColor: colors.card },
    favourites: { flexDirection: 'row', alignItems: 'center', gap: pm(5), paddingVertical: pm(6) },
    barIcon: { width: pm(16), height: pm(16) },
    barText: { color: colors.text, fontSize: pm(13) },

    rows: { padding: pm(10), gap: pm(10) },
    row: { flexDirection: 'row', alignItems: 'flex-end', gap: pm(6) },
    time: {
      alignSelf: 'flex-start',
      width: pm(36),
      paddingTop: pm(10),
      color: colors.text,
      fontSize: pm(13),
    },
    card: {
      flex: 1,
      gap: pm(8),
      padding: pm(10),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    summary: { color: colors.text, fontSize: pm(13) },
    state: {
      position: 'absolute',
      top: pm(6),
      right: pm(6),
      paddingHorizontal: pm(7),
      borderRadius: pm(10),
      backgroundColor: colors.yellow,
    },
    stateText: { color: colors.text, fontSize: pm(11), lineHeight: pm(20) },
    corner: {
      position: 'absolute',
      right: pm(4),
      bottom: pm(4),
      padding: pm(4),
      borderRadius: pm(10),
      backgroundColor: '#00000080',
    },
    cornerIcon: { width: pm(10), height: pm(10) },
    star: { alignItems: 'center', gap: pm(2), width: pm(50), paddingVertical: pm(10) },
    starIcon: { width: pm(20), height: pm(20) },
    starText: { color: colors.secondary, fontSize: pm(10) },
  });

/**
 * Derived from the function, so a style that is renamed here fails to compile where it is used.
 */
export type Styles = ReturnType<typeof createStyles>;
