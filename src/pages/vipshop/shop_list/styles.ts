import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    text: { maxWidth: pm(100), color: colors.secondary, fontSize: pm(14) },
  });
