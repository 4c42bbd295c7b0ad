import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/** Long enough to soften a picture's arrival, short enough not to be waited for. */
export const PICTURE_MS = 150;

const ENTER_MS = 220;
const LEAVE_MS = 160;

/**
 * Something that shows and goes by moving: `progress` runs from 0 to 1 and back, and `isDrawn` stays true until the
 * way back has ended.
 */
export function usePresence(isShown: boolean): { progress: Animated.Value; isDrawn: boolean } {
  const progress = useRef(new Animated.Value(0)).current;
  const [isDrawn, setDrawn] = useState(isShown);
  if (isShown && !isDrawn) setDrawn(true);

  useEffect(() => {
    if (!isDrawn) return;
    const motion = Animated.timing(progress, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? ENTER_MS : LEAVE_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => finished && !isShown && setDrawn(false));
    return () => motion.stop();
  }, [isShown, isDrawn, progress]);

  return { progress, isDrawn };
}
