import { useEffect, useRef, useState } from 'react';
import { type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/kit/elements';
import { clock } from '#/kit/formatters';

export interface CountdownProps {
  /** Seconds to count down from; another value starts anew. */
  value: number;
  style?: StyleProp<TextStyle>;
  /** One second after it has come to 0. */
  over?: () => unknown;
}

/** Counts down by the clock, also behind other pages: a timer that comes late skips what it has missed. */
export function Countdown({ value, style, over }: CountdownProps) {
  const [left, setLeft] = useState(value);
  const latestOver = useRef(over);
  useEffect(() => {
    latestOver.current = over;
  });

  useEffect(() => {
    const startedAt = Date.now();
    setLeft(value);
    const timer = setInterval(() => {
      const rest = value - Math.round((Date.now() - startedAt) / 1000);
      setLeft(Math.max(0, rest));
      if (rest >= 0) return;
      clearInterval(timer);
      latestOver.current?.();
    }, 1000);
    return () => clearInterval(timer);
  }, [value]);

  return <Text style={style}>{clock(left)}</Text>;
}
Countdown.displayName = 'Pivorac179992';
