import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1 },
    content: { paddingHorizontal: pm(10), paddingVertical: pm(12), gap: pm(12) },
    card: { padding: pm(14), gap: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    text: { height: pm(126), fontSize: pm(13), lineHeight: pm(21) },
    label: { color: colors.text, fontSize: pm(13) },
    mobile: { height: pm(24), fontSize: pm(14) },
  });
