import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingVertical: pm(12) },
    notes: { padding: pm(16), gap: pm(10) },
    heading: { color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    text: { color: colors.secondary, fontSize: pm(13), lineHeight: pm(21) },
    update: { marginTop: pm(30) },
  });
