import { useEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';

/** From 0 to 1 when `isShown` turns true, after a delay if need be, and back when it turns false. */
export function useFade(isShown: boolean, inMs: number, outMs = 0, delayMs = 0): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  const hasShown = useRef(false);
  useEffect(() => {
    hasShown.current ||= isShown;
    if (!hasShown.current) return;
    const animation = Animated.timing(value, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? inMs : outMs,
      delay: isShown ? delayMs : 0,
      useNativeDriver: Platform.OS !== 'web',
    });
    animation.start();
    return () => animation.stop();
  }, [value, isShown, inMs, outMs, delayMs]);
  return value;
}
