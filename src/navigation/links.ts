import { tabbarPaths } from '#/config/pages';
import { getUrlParams } from '#/kit/urls';

import { simplePages } from './PageScreens';

/** Screens as a navigator starts with them. */
export interface OpenScreens {
  routes: { name: string; params?: object; state?: OpenScreens }[];
}

const TABS = { name: 'Root' };

/** A screen with the tabs beneath it, so that back works; a tab among the others. */
export function screensBelow(name: string, params?: object): OpenScreens {
  const page = { name, params };
  return tabbarPaths.includes(name)
    ? { routes: [{ ...TABS, state: { routes: [page] } }] }
    : { routes: [TABS, page] };
}

function readQuery(query: string): Record<string, string> | undefined {
  try {
    return query ? getUrlParams(`?${query}`) : undefined;
  } catch {
    return undefined;
  }
}

/** What a link opens: the key of a page that stands on top of the tabs, and its query. */
export function screensOf(link: string, pages = simplePages): OpenScreens {
  const [path = '', query = ''] = link.split('?');
  const name = path.replace(/^\/+|\/+$/g, '');
  if (['', 'one', 'two'].includes(name)) return { routes: [TABS] };
  if (name === 'modal') return screensBelow('Modal');
  return pages.includes(name) ? screensBelow(name, readQuery(query)) : screensBelow('NotFound');
}
