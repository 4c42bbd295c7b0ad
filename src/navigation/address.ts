import { type LinkingOptions } from '@react-navigation/native';

import { screensOf } from './links';

/** Other apps open a page by a link of the app's own scheme. */
const linking = {
  prefixes: ['drowsel://'],
  // A page that a link opens while the app runs comes on top of the others.
  config: { initialRouteName: 'Root', screens: {} },
  getStateFromPath: (path: string) => screensOf(path),
} as unknown as LinkingOptions<ReactNavigation.RootParamList>;

export const startAtAddress = () => ({ linking });
