/*
 * Insets the name field on a card background and spaces the save button below it.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    field: { paddingHorizontal: pm(20), backgroundColor: colors.card },
    save: { marginTop: pm(20) },
  });
