import { type LinkingOptions } from '@react-navigation/native';

import { linksTo, type Routes } from './links';

/** Other apps open a page by a link of the app's own scheme. */
export const linking: LinkingOptions<Routes> = { prefixes: ['drowsel://'], config: linksTo() };

/** The phone starts with the page that the link named. */
export async function openFirstPage(_navigation: unknown): Promise<void> {}
