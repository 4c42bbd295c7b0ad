import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    news: { color: colors.red, fontSize: pm(11) },
    signOut: { backgroundColor: colors.hairline },
  });
