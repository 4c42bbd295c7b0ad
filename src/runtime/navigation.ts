import { CommonActions, StackActions, type NavigationAction } from '@react-navigation/native';

import { tabbarPaths } from '#/config/pages';
import { globalEvents } from '#/kit/events';
import { getUrlParams } from '#/kit/urls';

/** What pages use of their screen's navigation. */
export interface NavigationHandle {
  dispatch(action: NavigationAction): void;
  goBack(): void;
  canGoBack(): boolean;
  isFocused(): boolean;
  addListener(event: string, listener: (event: { preventDefault(): void }) => void): () => void;
}

export interface LinkOptions {
  /** Puts the page in place of the current one. */
  redirectTo?: boolean;
  /** Closes the current page, and returns to that one where it is open further down. */
  popTo?: boolean;
  /** Closes all other pages: what they know goes with them. */
  reLaunch?: boolean;
}

/**
 * For the navigator, which tells screens of one page apart by it: each record, and each other query, has a screen of its
 * own. So what a page has begun for one feeder is never finished for another. Links have texts where pages give numbers.
 */
export const screenId = ({ params }: { params?: object }): string =>
  JSON.stringify(
    Object.entries(params ?? {}).sort(([a], [b]) => (a < b ? -1 : 1)),
    (_, value: unknown) => (typeof value === 'number' ? String(value) : value),
  );

/** Opens a page by its key. */
export function openScreen(
  navigation: NavigationHandle,
  name: string,
  params: object,
  options: LinkOptions = {},
): void {
  if (options.reLaunch) {
    navigation.dispatch(CommonActions.reset({ routes: [{ name, params }] }));
  } else if (tabbarPaths.includes(name)) {
    // Showing a tab closes the pages above it.
    navigation.dispatch(StackActions.popTo('Root', { screen: name, params }));
  } else if (options.redirectTo) {
    navigation.dispatch(StackActions.replace(name, params));
  } else if (options.popTo) {
    navigation.dispatch(StackActions.popTo(name, params));
  } else {
    // A page that is open with this very query is returned to.
    navigation.dispatch(CommonActions.navigate(name, params, { pop: true }));
  }
}

/** Opens a page by its link: the page key, then "?" and the query. */
export function goToHref(navigation: NavigationHandle, href: string, options?: LinkOptions): void {
  console.log('跳转到链接', href, options);
  const [name, query] = href.split('?');
  if (name) openScreen(navigation, name, getUrlParams(`?${query ?? ''}`), options);
}

export const SCAN_EVENT = 'zolapp:plugin-barcode:scanned';

let lastScanId = 0;
export const getNextScanId = () => ++lastScanId;

export interface ScanEvent {
  type?: string;
  data?: string;
  scanId: number;
}

/** Opens the scanner and waits for its code; without a result when it is closed before it has read one. */
export function scanCode(navigation: NavigationHandle, options?: unknown) {
  console.log('scanCode:call', options);
  const scanId = getNextScanId();
  const result = new Promise<{ errMsg: string; result?: string; scanType?: string }>((resolve) => {
    const settle = (value: { errMsg: string; result?: string; scanType?: string }) => {
      stopScan();
      stopFocus();
      resolve(value);
    };
    const stopScan = globalEvents.on(SCAN_EVENT, (event: ScanEvent) => {
      console.log('scanCode:scanned', event);
      if (event.scanId !== scanId) return;
      settle({ errMsg: 'scanCode:ok', result: event.data, scanType: event.type });
    });
    // The scanner announces its code before it closes.
    const stopFocus = navigation.addListener('focus', () => settle({ errMsg: 'scanCode:fail closed' }));
  });
  navigation.dispatch(CommonActions.navigate('plugin-barcode', { scanId }));
  return result;
}
