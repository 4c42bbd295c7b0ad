import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    source: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(12) },
    names: { flex: 1, gap: pm(4) },
    name: { color: colors.text, fontSize: pm(15), fontWeight: '600' },
    since: { color: colors.caption, fontSize: pm(12) },
  });
