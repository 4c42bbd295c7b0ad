import { bench } from './bench';
import { type NavigationBarApi } from './types';

/** The bench's keys stay in reach whatever the app asks: its user has no screen edge to swipe them back from. */
export const navigationBar: NavigationBarApi = {
  setColor: (color) => bench.tell({ type: 'navigation-bar', color }),
  setTranslucent: () => bench.tell({ type: 'navigation-bar', color: 'transparent' }),
  setHidden: (hidden) => bench.tell({ type: 'navigation-bar-hidden', hidden }),
};
