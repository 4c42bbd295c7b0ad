import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flexGrow: 1, padding: pm(10), gap: pm(10) },
    heading: { paddingVertical: pm(6), color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    card: { padding: pm(14), gap: pm(6), borderRadius: pm(10), backgroundColor: colors.card },
    device: { color: colors.text, fontSize: pm(15), fontWeight: '600' },
    level: { color: '#B07A00', fontSize: pm(13) },
    end: { color: colors.secondary, fontSize: pm(12) },
  });
