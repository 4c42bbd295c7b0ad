import { type LinkingOptions } from '@react-navigation/native';

import { simplePages } from './PageScreens';

export type Routes = Record<string, object | undefined>;
export type Links = NonNullable<LinkingOptions<Routes>['config']>;

/** Addresses of the screens. Whatever is opened by its address has the tabs beneath it, so that back works. */
export const linksTo = (tabs: Links['screens'] = {}): Links => ({
  initialRouteName: 'Root',
  screens: {
    Root: { path: '', alias: ['one', 'two'], screens: tabs },
    ...Object.fromEntries(simplePages.map((key) => [key, key])),
    Modal: 'modal',
    NotFound: '*',
  } as Links['screens'],
});
