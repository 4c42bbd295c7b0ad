import barlowCondensed from '@expo-google-fonts/barlow-condensed/500Medium/BarlowCondensed_500Medium.ttf';

import icon0 from '../../assets/images/tabs/icon-0.png';
import icon1 from '../../assets/images/tabs/icon-1.png';
import icon2 from '../../assets/images/tabs/icon-2.png';
import iconSelected0 from '../../assets/images/tabs/icon-selected-0.png';
import iconSelected1 from '../../assets/images/tabs/icon-selected-1.png';
import iconSelected2 from '../../assets/images/tabs/icon-selected-2.png';

/** Icons of the tab bar, by the keys that its configuration names. */
export const appStatics: Record<string, typeof icon0 | undefined> = {
  'icon-0.png': icon0,
  'icon-1.png': icon1,
  'icon-2.png': icon2,
  'icon-selected-0.png': iconSelected0,
  'icon-selected-1.png': iconSelected1,
  'icon-selected-2.png': iconSelected2,
};

/** Fonts that are loaded before the first page shows, by family name. */
export const resourcesFontMap = { HarmonyOS_Sans_Condensed_Medium: barlowCondensed };
