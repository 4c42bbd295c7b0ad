import {
  getActionFromState,
  getPathFromState,
  getStateFromPath,
  type LinkingOptions,
  type NavigationContainerRef,
} from '@react-navigation/native';

import { tabbarPaths } from '#/config/pages';

import { linksTo, type Routes } from './links';

const base = process.env.EXPO_BASE_URL ?? '';
const [home, ...otherTabs] = tabbarPaths;

const config = linksTo({
  [home!]: { path: '', alias: [home!] },
  ...Object.fromEntries(otherTabs.map((key) => [key, key])),
});

/** The page in front with its query, for the time after a reload: the address bar names the page alone. */
const PAGE_IN_FRONT = 'navigation.page';

function askedPage(): string {
  const { pathname, search } = window.location;
  const isReload = window.history.state !== null;
  return (isReload && window.sessionStorage.getItem(PAGE_IN_FRONT)) || pathname.slice(base.length) + search;
}
const firstPage = askedPage();

/**
 * Each page is an entry of the browser's history. The app begins with home alone, whatever the address, and then
 * opens the page that was asked for, so that there is an entry to go back to.
 */
export const linking: LinkingOptions<Routes> = {
  prefixes: [],
  getStateFromPath: () => undefined,
  getPathFromState(state) {
    const page = getPathFromState(state, config);
    window.sessionStorage.setItem(PAGE_IN_FRONT, page);
    return base + page.split('?')[0];
  },
};

/** A reload in the middle of the app leaves the entries of the pages beneath; they are gone back over. */
function leaveOldEntries(): Promise<void> {
  const { depth = 0 } = (window.history.state ?? {}) as { depth?: number };
  if (!depth) return Promise.resolve();
  return new Promise((resolve) => {
    window.addEventListener('popstate', () => resolve(), { once: true });
    window.history.go(-depth);
  });
}

export async function openFirstPage(navigation: NavigationContainerRef<Routes>): Promise<void> {
  await leaveOldEntries();
  const state = getStateFromPath(firstPage, config);
  const action = state && getActionFromState(state, config);
  if (action) navigation.dispatch(action);
}
