import { NavigationBar } from 'expo-navigation-bar';
import { processColor } from 'react-native';

import { type NavigationBarApi } from './types';

function isLight(color: string): boolean {
  const argb = processColor(color);
  if (typeof argb !== 'number') return true;
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((shift) => (argb >> shift) & 0xff);
  return 0.299 * red + 0.587 * green + 0.114 * blue > 127;
}

/** The bar lies over the app and lets it show through. A colour only decides about its keys: on a light one they are dark. */
export const navigationBar: NavigationBarApi = {
  setColor: (color) => NavigationBar.setStyle(isLight(color) ? 'dark' : 'light'),
  setTranslucent: () => NavigationBar.setStyle('auto'),
  setHidden: (hidden) => NavigationBar.setHidden(hidden),
};
