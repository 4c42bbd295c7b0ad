/*
 * Builds a style table in which lengths go through pm while weights and flex factors stay plain
 * numbers; in a source row, names takes the width that its fixed neighbours leave.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    search: {
      flexDirection: 'row',
      alignItems: 'center',
      height: pm(50),
      paddingHorizontal: pm(14),
      gap: pm(8),
    },
    searchIcon: { width: pm(18), height: pm(18) },
    /** Like the hint in a field, which waits behind it. */
    searchText: { color: colors.disabled, fontSize: pm(14) },
    source: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(12) },
    names: { flex: 1, gap: pm(4) },
    name: { color: colors.text, fontSize: pm(15), fontWeight: '600' },
    since: { color: colors.caption, fontSize: pm(12) },
  });
