import { useContext } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { insets } from '#/platform/insets';

/** Space that the phone's own bars take now: it changes with the phone's position, and in a split screen. */
export const useInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? insets.initial();
