import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform, type StyleProp, type ViewStyle } from 'react-native';

import { useInView } from '#/kit/inView';

export interface ShakingCtnProps {
  isShake?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const STEP_MS = 100;
const useNativeDriver = Platform.OS !== 'web';

/** From stop to stop, round and round, without a jump back to the first one. */
const loop = (value: Animated.Value, stops: number[], easing?: (time: number) => number) =>
  Animated.loop(
    Animated.sequence(
      stops.map((toValue) => Animated.timing(value, { toValue, duration: STEP_MS, easing, useNativeDriver })),
    ),
    { resetBeforeIteration: false },
  );

/** Makes its content wobble while the user can put it elsewhere. */
export function ShakingCtn({ isShake = false, containerStyle, children }: ShakingCtnProps) {
  const [{ x, y, turn }] = useState(() => ({
    x: new Animated.Value(0),
    y: new Animated.Value(0),
    turn: new Animated.Value(0),
  }));
  const isShaking = useInView() && isShake;
  useEffect(() => {
    const motions = isShaking
      ? [loop(turn, [1, -1], Easing.linear), loop(x, [1, -1, 1, 0]), loop(y, [-1, 1, -1, 0])]
      : [turn, x, y].map((value) => Animated.spring(value, { toValue: 0, useNativeDriver }));
    motions.forEach((motion) => motion.start());
    return () => motions.forEach((motion) => motion.stop());
  }, [isShaking, turn, x, y]);

  const rotate = turn.interpolate({ inputRange: [-1, 1], outputRange: ['-3deg', '3deg'] });
  return (
    <Animated.View
      style={[{ transform: [{ translateX: x }, { translateY: y }, { rotate }] }, containerStyle]}
    >
      {children}
    </Animated.View>
  );
}
