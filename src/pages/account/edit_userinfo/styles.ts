import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) => pageStyles({ content: { paddingVertical: pm(12) } });
