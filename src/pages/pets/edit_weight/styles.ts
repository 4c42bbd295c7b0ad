import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    weight: {
      flexDirection: 'row',
      alignItems: 'baseline',
      minHeight: pm(54),
      marginVertical: pm(36),
      gap: pm(4),
    },
    number: { color: colors.text, fontSize: pm(44), lineHeight: pm(54), fontWeight: 'bold' },
    unit: { color: colors.text, fontSize: pm(14) },
    breed: { alignItems: 'center', marginTop: pm(28), marginHorizontal: pm(20), gap: pm(4) },
    breedText: { color: colors.caption, fontSize: pm(13), textAlign: 'center' },
    range: { color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
  });
