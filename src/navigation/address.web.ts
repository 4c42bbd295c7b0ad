import { findFocusedRoute, type NavigationContainer } from '@react-navigation/native';
import { type ComponentProps } from 'react';

import { pageKeys, tabbarPaths } from '#/config/pages';
import { buildUrl } from '#/kit/urls';

import { type OpenScreens, screensBelow, screensOf } from './links';

const base = process.env.EXPO_BASE_URL ?? '';

/** The page in front with its query, for a reload: the address bar names page and record alone, since queries can be private. */
const PAGE_IN_FRONT = 'navigation.page';

function askedScreens(): OpenScreens {
  const [loading] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const saved = loading?.type === 'reload' && sessionStorage.getItem(PAGE_IN_FRONT);
  if (saved) {
    const { name, params } = JSON.parse(saved) as { name: string; params?: object };
    return screensBelow(name, params);
  }
  // Unlike other apps, the address bar knows the tabs by name, too.
  return screensOf(location.pathname.slice(base.length) + location.search, pageKeys);
}

function showAddress(screens: Parameters<typeof findFocusedRoute>[0] | undefined): void {
  const page = screens && findFocusedRoute(screens);
  // An address that no page has stays as it is, to be put right.
  if (!page || page.name === 'NotFound') return;
  const { name, params } = page.name === 'Root' ? { name: tabbarPaths[0]!, params: undefined } : page;
  sessionStorage.setItem(PAGE_IN_FRONT, JSON.stringify({ name, params }));
  const { uuid, id } = (params ?? {}) as { uuid?: string; id?: string | number };
  const address = buildUrl({ url: name === tabbarPaths[0] ? '' : name, params: { uuid, id } });
  history.replaceState(history.state, '', `${base}/${address}`);
}

/** The browser's history is the back key's, so that back means the same whichever way it is pressed. */
export function startAtAddress(): Partial<ComponentProps<typeof NavigationContainer>> {
  const initialState = askedScreens();
  showAddress(initialState);
  return {
    initialState,
    onStateChange: showAddress,
    // The tabs would else be links, to addresses that no page has.
    linking: { enabled: false, prefixes: [] },
  };
}
