import { bench } from './bench';
import { type InsetsApi } from './types';

export const insets: InsetsApi = {
  initial: () => ({ top: 0, bottom: 0, left: 0, right: 0, ...bench.phone()?.insets }),
};
