import { useEffect, useState } from 'react';

const SETTLE_MS = 300;

/**
 * Whether what a part of the screen shows by this value has stood for a moment. Before that no tap there should count: it is
 * the second half of a double tap, and meant for what stood there before. `initial` is a value that needs no such time.
 */
export function useSettled<Value>(value: Value, initial?: Value): boolean {
  const [settled, setSettled] = useState(initial);
  const isSettled = settled === value;
  useEffect(() => {
    if (isSettled) return;
    const timer = setTimeout(() => setSettled(value), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [value, isSettled]);
  return isSettled;
}
