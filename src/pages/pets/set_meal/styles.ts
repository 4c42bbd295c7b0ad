/*
 * Styles the one scrolled area, which grows to fill the page.
 */
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flexGrow: 1, alignItems: 'center', paddingTop: pm(12), paddingBottom: pm(10) },
  });
