import { useEffect, useRef, useState } from 'react';
import { type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/kit/elements';
import { clock } from '#/kit/formatters';
import { twoDigits } from '#/records';

interface Look {
  /** "second": the seconds alone; "all": the fields that are switched on. Without it a clock, `29:59`. */
  type?: 'second' | 'all';
  showHour?: boolean;
  showMinute?: boolean;
  showSecond?: boolean;
  total_before?: string;
  hour_after?: string;
  minute_after?: string;
  second_after?: string;
  second_before_text?: string;
  second_after_text?: string;
}

export interface CountdownProps extends Look {
  /** Seconds to count down from; another value starts anew. */
  value: number;
  style?: StyleProp<TextStyle>;
  /** Told the seconds left, after each step. */
  tick?: (left: number) => unknown;
  /** One second after it has come to 0. */
  over?: () => unknown;
}

function written(left: number, look: Look): string {
  const { type, total_before = '', second_before_text = '', second_after_text = '' } = look;
  if (!type) return clock(left);
  if (type === 'second') return `${second_before_text}${left}${second_after_text}`;
  const field = (isShown: boolean | undefined, count: number, after = '') =>
    isShown ? twoDigits(Math.floor(count)) + after : '';
  return (
    total_before +
    field(look.showHour, left / 3600, look.hour_after) +
    field(look.showMinute, (left / 60) % 60, look.minute_after) +
    field(look.showSecond, left % 60, look.second_after)
  );
}

/** Counts down by the clock, also behind other pages: a timer that comes late skips what it has missed. */
export function Countdown({ value, style, tick, over, ...look }: CountdownProps) {
  const [left, setLeft] = useState(value);
  const latest = useRef({ tick, over });
  useEffect(() => {
    latest.current = { tick, over };
  });

  useEffect(() => {
    const startedAt = Date.now();
    let told = value;
    setLeft(value);
    const timer = setInterval(() => {
      const rest = value - Math.round((Date.now() - startedAt) / 1000);
      setLeft(Math.max(0, rest));
      // After a late step, the next one may bring the same second.
      if (rest === told) return;
      told = rest;
      if (rest >= 0) return void latest.current.tick?.(rest);
      clearInterval(timer);
      latest.current.over?.();
    }, 1000);
    return () => clearInterval(timer);
  }, [value]);

  return <Text style={style}>{written(left, look)}</Text>;
}
Countdown.displayName = 'Pivorac179992';
