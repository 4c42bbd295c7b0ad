import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    search: { flexDirection: 'row', marginHorizontal: pm(10), marginVertical: pm(10) },
    waiting: { paddingTop: pm(20) },
    heading: { paddingHorizontal: pm(14), color: colors.caption, fontSize: pm(12), lineHeight: pm(36) },
  });
