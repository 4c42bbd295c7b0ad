import {
  findFocusedRoute,
  getPathFromState,
  getStateFromPath,
  type NavigationContainer,
  type NavigationState,
} from '@react-navigation/native';
import { type ComponentProps } from 'react';

import { tabbarPaths } from '#/config/pages';

import { linksTo, type Routes } from './links';

const base = process.env.EXPO_BASE_URL ?? '';
const [home, ...otherTabs] = tabbarPaths;

const config = linksTo({
  [home!]: { path: '', alias: [home!] },
  ...Object.fromEntries(otherTabs.map((key) => [key, key])),
});

/** The page in front with its query, for a reload: the address bar names the page alone, since queries can be private. */
const PAGE_IN_FRONT = 'navigation.page';

function askedPage(): string {
  const [loading] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const lastPage = loading?.type === 'reload' && sessionStorage.getItem(PAGE_IN_FRONT);
  return lastPage || location.pathname.slice(base.length) + location.search;
}

function showAddress(state: Parameters<typeof getPathFromState>[0] | undefined): void {
  // An address that no page has stays as it is, to be put right.
  if (!state || findFocusedRoute(state)?.name === 'NotFound') return;
  const page = getPathFromState(state, config);
  sessionStorage.setItem(PAGE_IN_FRONT, page);
  history.replaceState(history.state, '', base + page.split('?')[0]);
}

/** The browser's history is the back key's, so that back means the same whichever way it is pressed. */
export function startAtAddress(): Partial<ComponentProps<typeof NavigationContainer<Routes>>> {
  const initialState = getStateFromPath(askedPage(), config);
  showAddress(initialState);
  return { initialState, onStateChange: (state?: Readonly<NavigationState>) => showAddress(state) };
}
