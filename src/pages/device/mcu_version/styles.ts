/*
 * Builds the styles of the mcu page from the scale `pm`; `popup` sets the width and surface of the
 * box, `box` its inner spacing.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    box: { padding: pm(14), gap: pm(10) },
    title: { color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    text: { color: colors.secondary, fontSize: pm(12), lineHeight: pm(19) },
    idle: { opacity: 0.5 },
    popup: { width: pm(260), borderRadius: pm(10), backgroundColor: colors.card },
  });
