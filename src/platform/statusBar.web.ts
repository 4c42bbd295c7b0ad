import { bench } from './bench';
import { type StatusBarApi } from './types';

export const statusBar: StatusBarApi = {
  set: (content, color) => bench.tell({ type: 'status-bar', content, color }),
  setHidden: (hidden) => bench.tell({ type: 'status-bar-hidden', hidden }),
};
