import { type BackKeyApi } from './types';

const listeners: (() => boolean)[] = [];

export const listen: BackKeyApi['onPress'] = (listener) => {
  listeners.push(listener);
  return () => {
    const place = listeners.lastIndexOf(listener);
    if (place >= 0) listeners.splice(place, 1);
  };
};

/** Asks the listeners, the latest first; tells whether anybody took the press. */
export const press = () => [...listeners].reverse().some((listener) => listener());
