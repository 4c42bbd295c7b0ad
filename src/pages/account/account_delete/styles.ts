/*
 * Builds the styles of the deletion page, with all sizes scaled by pm.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * closing is laid over text on the screen: it replaces the colour and adds bold, while font size
 * and line height still come from text.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1 },
    content: { paddingHorizontal: pm(20), paddingVertical: pm(16), gap: pm(12) },
    text: { color: colors.secondary, fontSize: pm(13), lineHeight: pm(21) },
    points: { paddingLeft: pm(14), gap: pm(6) },
    point: { color: colors.secondary, fontSize: pm(12), lineHeight: pm(19) },
    closing: { color: colors.text, fontWeight: 'bold' },
    label: { marginTop: pm(8), color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    field: {
      paddingHorizontal: pm(14),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    input: { height: pm(44), fontSize: pm(14) },
  });
