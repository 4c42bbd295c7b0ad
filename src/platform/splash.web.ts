import { bench } from './bench';
import { type SplashApi } from './types';

export const splash: SplashApi = {
  hold: () => bench.tell({ type: 'splash', shown: true }),
  hide: () => bench.tell({ type: 'splash', shown: false }),
};
