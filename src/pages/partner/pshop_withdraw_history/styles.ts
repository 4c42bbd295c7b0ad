/*
 * Lays out a withdrawal as two lines with content at both ends.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * The facts take the free width, so a long remark wraps and leaves the amount its room. The number
 * may shrink to make way for the state badge.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    list: { borderTopWidth: 1, borderTopColor: colors.hairline },
    row: {
      gap: pm(6),
      marginHorizontal: pm(14),
      paddingVertical: pm(12),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
    },
    line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: pm(12) },
    number: { flexShrink: 1, color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    facts: { flex: 1, gap: pm(2) },
    fact: { color: colors.secondary, fontSize: pm(12) },
    amount: { color: colors.text, fontSize: pm(16), fontWeight: 'bold' },
  });
