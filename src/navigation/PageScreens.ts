import {
  LOGIN_PAGE,
  type OwnSlug,
  pageKey,
  pageKeys,
  type PageSlug,
  tabbarPaths,
  webPages,
} from '#/config/pages';
import { accountPages } from '#/pages/account';
import { devicePages } from '#/pages/device';
import { feedingPages } from '#/pages/feeding';
import Home from '#/pages/home/Screen';
import { livePages } from '#/pages/live';
import { memoPages } from '#/pages/memos';
import { onboardingPages } from '#/pages/onboarding';
import { partnerPages } from '#/pages/partner';
import { petPages } from '#/pages/pets';
import { recordPages } from '#/pages/records';
import { videoPages } from '#/pages/videos';
import { shopPages } from '#/pages/vipshop';

import { lazyScreen, type LoadScreen, type Screen } from './lazyScreen';
import { plainPage } from './plainPage';

/** All pages that the app renders itself, but for home and the sign-in page: each feature lists its own. */
const pages: Record<Exclude<OwnSlug, 'index'>, LoadScreen> = {
  ...accountPages,
  ...devicePages,
  ...feedingPages,
  ...livePages,
  ...memoPages,
  ...onboardingPages,
  ...partnerPages,
  ...petPages,
  ...recordPages,
  ...videoPages,
  ...shopPages,
};

/** The screen of every page that the app renders itself, by page key. */
export const PageScreens: Record<string, Screen> = {
  ...Object.fromEntries(
    Object.entries(pages).map(([slug, load]) => {
      const key = pageKey(slug as PageSlug);
      return [key, lazyScreen(key, load)];
    }),
  ),
  // Every start needs it, so it comes with the app instead of being fetched.
  [pageKey('index')]: Home,
  [LOGIN_PAGE]: lazyScreen(LOGIN_PAGE, () => import('#/pages/account/login/Screen')),
};

const webScreen = (key: string) =>
  lazyScreen(key, async () => ({
    default: (await import('#/web/PageScreenFactory')).PageScreenFactory(key),
  }));

const otherScreens: Record<string, Screen> = {
  Modal: plainPage('Modal'),
  charge: lazyScreen('charge', () => import('#/pages/vipshop/charge/Screen')),
  'plugin-barcode': lazyScreen('plugin-barcode', () => import('#/pages/tools/barcode/Screen')),
  'plugin-lexical': lazyScreen('plugin-lexical', () => import('#/pages/tools/lexical/Screen')),
  'plugin-webrtc': lazyScreen('plugin-webrtc', () => import('#/web/WebRTCScreen')),
  ...Object.fromEntries(webPages.map((key) => [key, webScreen(key)])),
};

export const screenOf = (key: string): Screen => PageScreens[key] ?? otherScreens[key]!;

/** The pages that open on top of the tabs. */
export const simplePages = pageKeys.filter((key) => !tabbarPaths.includes(key));
