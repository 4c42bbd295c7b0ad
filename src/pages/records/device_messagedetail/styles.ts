/*
 * Sizes the day headings, the cards and their rows, with lengths passed through `pm`. The time and
 * the icon have fixed widths and `summary` takes the rest, so all summaries begin at the same
 * distance.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    list: { paddingHorizontal: pm(10) },
    day: { paddingVertical: pm(12), color: colors.caption, fontSize: pm(12), textAlign: 'center' },
    card: { paddingHorizontal: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    message: { flexDirection: 'row', gap: pm(10), paddingVertical: pm(12) },
    time: { width: pm(36), color: colors.secondary, fontSize: pm(12), lineHeight: pm(18) },
    icon: { width: pm(16), height: pm(16), marginTop: pm(1) },
    summary: { flex: 1, color: colors.text, fontSize: pm(13), lineHeight: pm(18) },
  });
