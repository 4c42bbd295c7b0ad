/*
 * Passes the lengths of the bowl page through pm, so that sizes, gaps and line heights follow one
 * conversion, while flex factors stay plain numbers.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * content may grow, so a short page still fills the scroll view. tipText takes flex 1 beside the
 * fixed picture, so its long text wraps inside the tip.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flexGrow: 1, alignItems: 'center', paddingTop: pm(24), paddingBottom: pm(10) },
    instruction: {
      width: pm(172),
      color: colors.text,
      fontSize: pm(16),
      lineHeight: pm(24),
      fontWeight: 'bold',
      textAlign: 'center',
    },
    picture: { width: pm(180), height: pm(180), marginVertical: pm(16) },
    reading: { flexDirection: 'row', alignItems: 'center', minHeight: pm(40), gap: pm(6) },
    text: { color: colors.secondary, fontSize: pm(13) },
    grams: { color: colors.text, fontSize: pm(24), fontWeight: 'bold' },
    more: { marginLeft: pm(8) },
    tip: {
      flexDirection: 'row',
      width: pm(290),
      marginTop: pm(8),
      padding: pm(12),
      gap: pm(8),
      borderRadius: pm(10),
      backgroundColor: '#FFF8E3',
    },
    tipPicture: { width: pm(16), height: pm(16) },
    tipText: { flex: 1, color: colors.secondary, fontSize: pm(11), lineHeight: pm(17) },
  });
