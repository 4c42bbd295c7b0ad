import { type WindowSize } from './types';

/** `Dimensions` would take what a phone's keyboard leaves of the window for all of it. */
export const windowSize: WindowSize = () => {
  const { clientWidth, clientHeight } = document.documentElement;
  return { width: clientWidth, height: clientHeight };
};
