import { useLayoutEffect } from 'react';
import { ActivityIndicator } from 'react-native';

import { colors } from '#/kit/colors';
import { tellNewGround } from '#/kit/gestures/secondTap';

import { useLongWait } from './useLongWait';

/** In place of what has not come yet: nothing at first, then a ring. */
export function LongWait() {
  // Whoever taps once more while they wait has not seen yet what comes instead.
  useLayoutEffect(() => tellNewGround, []);
  return useLongWait(true) && <ActivityIndicator color={colors.caption} style={{ flexGrow: 1 }} />;
}
