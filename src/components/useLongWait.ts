/*
 * Turns true only once a wait has lasted 400 ms, and false again when it ends; shorter waits never
 * show.
 */
import { useEffect, useState } from 'react';

/** A shorter wait needs no sign. */
const LONG_WAIT_MS = 400;

export function useLongWait(isWaiting: boolean): boolean {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setLong(true), LONG_WAIT_MS);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isWaiting]);
  return isLong;
}
