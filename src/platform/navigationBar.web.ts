import { type NavigationBarApi } from './types';

/** The keys of the bench's phone stand beneath its screen, out of the app's reach, and a browser has none. */
export const navigationBar: NavigationBarApi = {
  setColor() {},
  setTranslucent() {},
  setHidden() {},
};
