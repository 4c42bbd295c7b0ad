import { leaveSite } from './backKey.web';
import { bench } from './bench';
import { type AppApi } from './types';

export const app: AppApi = {
  exit() {
    if (bench.phone()) bench.tell({ type: 'exit' });
    // A page may not close a window that the user opened.
    else leaveSite();
  },
};
