/**
 * Loads a live screen on demand, when its function is called.
 */
export const livePages = {
  live: () => import('./live/Screen'),
  live_fullscreen: () => import('./live_fullscreen/Screen'),
};
