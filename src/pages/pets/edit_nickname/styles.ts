/*
 * Sizes the nickname field and its button, which idle fades.
 */
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    field: { width: pm(300) },
    save: { marginTop: pm(34) },
    idle: { opacity: 0.7 },
  });
