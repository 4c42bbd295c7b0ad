import { type NavigationContainer } from '@react-navigation/native';
import { type ComponentProps } from 'react';

import { linksTo, type Routes } from './links';

/** Other apps open a page by a link of the app's own scheme. */
export const startAtAddress = (): Partial<ComponentProps<typeof NavigationContainer<Routes>>> => ({
  linking: { prefixes: ['drowsel://'], config: linksTo() },
});
