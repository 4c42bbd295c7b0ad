import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { columnWidth, pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { padding: pm(10) },
    panel: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      minHeight: pm(90),
      paddingVertical: pm(8),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    kind: { width: columnWidth(5), alignItems: 'center', paddingVertical: pm(8) },
    picture: { width: pm(40), height: pm(40), borderRadius: pm(20) },
    name: { marginTop: pm(6), color: colors.text, fontSize: pm(11), textAlign: 'center' },
  });
