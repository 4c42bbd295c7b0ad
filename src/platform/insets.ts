import { initialWindowMetrics } from 'react-native-safe-area-context';

import { type InsetsApi } from './types';

export const insets: InsetsApi = {
  initial: () => initialWindowMetrics?.insets ?? { top: 0, bottom: 0, left: 0, right: 0 },
};
