import { ActivityIndicator } from 'react-native';

import { colors } from '#/kit/colors';

import { useLongWait } from './useLongWait';

/** In place of what has not come yet: nothing at first, then a ring. */
export function LongWait() {
  return useLongWait(true) && <ActivityIndicator color={colors.caption} style={{ flexGrow: 1 }} />;
}
