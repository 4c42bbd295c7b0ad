import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    step: { alignItems: 'center', gap: pm(10), paddingHorizontal: pm(20), paddingVertical: pm(8) },
    picture: { width: pm(180), height: pm(150) },
    text: { color: colors.text, fontSize: pm(14), textAlign: 'center' },
    start: { alignSelf: 'center', marginVertical: pm(20) },
  });
