/*
 * Styles the row with the days left, from the picture to the reset button.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * `gap` is an empty stretch that pushes the button to the far end. `daysOver` changes the colour
 * alone and relies on `days` for the rest.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    status: { flexDirection: 'row', alignItems: 'center', padding: pm(14), gap: pm(6) },
    picture: { width: pm(48), height: pm(48), marginRight: pm(6) },
    text: { color: colors.text, fontSize: pm(13) },
    days: { color: colors.text, fontSize: pm(22), fontWeight: 'bold' },
    daysOver: { color: '#FF3737' },
    warning: { width: pm(16), height: pm(16) },
    gap: { flex: 1 },
  });
