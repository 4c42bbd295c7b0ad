/*
 * Styles the figures card, where `earned` and `counted` share a line at 3 to 2. Before scaling,
 * 300 less the card's padding of 28 and the gap of 8 leaves 264, split into 158.4 and 105.6.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { width: pm(300), alignSelf: 'center', paddingVertical: pm(12), gap: pm(12) },
    card: { padding: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    heading: { marginBottom: pm(4), color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    line: { flexDirection: 'row', alignItems: 'center', gap: pm(8), paddingVertical: pm(8) },
    earned: { flex: 3, gap: pm(2) },
    counted: { flex: 2, gap: pm(2) },
    label: { color: colors.secondary, fontSize: pm(11) },
    value: { color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    unit: { color: colors.caption, fontSize: pm(11), fontWeight: 'normal' },
  });
