import { useEffect, useRef } from 'react';

import { backKey } from '#/platform/backKey';

/** Offers the phone's back key to a component while it is mounted; answering true ends the press. */
export function useBackKey(onPress: () => boolean): void {
  const latest = useRef(onPress);
  useEffect(() => {
    latest.current = onPress;
  });
  useEffect(() => backKey.onPress(() => latest.current()), []);
}
