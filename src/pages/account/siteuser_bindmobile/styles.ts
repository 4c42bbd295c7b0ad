import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingHorizontal: pm(25), paddingVertical: pm(28) },
    label: { color: colors.caption, fontSize: pm(13) },
    mobile: { marginTop: pm(10), color: colors.text, fontSize: pm(24), fontWeight: 'bold' },
    warning: { marginTop: pm(16), color: colors.secondary, fontSize: pm(12), textAlign: 'center' },
    next: { marginTop: pm(40) },
  });
