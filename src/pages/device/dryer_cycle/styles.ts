/*
 * Centres the save button, with space above and below it.
 */
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) => pageStyles({ save: { alignSelf: 'center', marginVertical: pm(20) } });
