import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center' },
    field: { width: pm(300) },
    save: { marginTop: pm(34) },
    saveIdle: { opacity: 0.7 },
  });
