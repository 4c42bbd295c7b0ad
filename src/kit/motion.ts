import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/** Long enough to soften a picture's arrival, short enough not to be waited for. */
export const PICTURE_MS = 150;

const ENTER_MS = 220;
const LEAVE_MS = 160;

/**
 * Something that shows and goes by moving: `progress` runs from 0 to 1 and back, and `isRendered` stays true until the
 * way back has ended.
 */
export function usePresence(isShown: boolean): { progress: Animated.Value; isRendered: boolean } {
  const progress = useRef(new Animated.Value(0)).current;
  const [isRendered, setRendered] = useState(isShown);
  if (isShown && !isRendered) setRendered(true);

  useEffect(() => {
    if (!isRendered) return;
    const motion = Animated.timing(progress, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? ENTER_MS : LEAVE_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => finished && !isShown && setRendered(false));
    return () => motion.stop();
  }, [isShown, isRendered, progress]);

  return { progress, isRendered };
}
