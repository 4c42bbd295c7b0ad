import { useLayoutEffect, useState } from 'react';

import { appConfigBase } from '#/config/app';
import { globalEvents } from '#/kit/events';
import { disableSaveLog, enableSaveLog } from '#/kit/logs';
import { navigationBar } from '#/platform/navigationBar';

import { ok } from './result';

/**
 * Pages change the tab bar, the stack's headers and the debug console by events. The views that render these hold the
 * last value, so an event that no view hears is lost.
 */
const SCREEN_OPTIONS = 'EVENT_SET_SCREEN_OPTIONS_MAP';
const BADGE = 'EVENT_SET_TABBAR_BADGE';
const STYLE = 'EVENT_SET_TABBAR_STYLE';
const ITEM = 'EVENT_SET_TABBAR_ITEM';
const TABBAR = 'useTabbar.enable';
const QCONSOLE = 'useQconsole.enable';

export type ScreenOptionsMap = Record<string, object>;
export interface TabBarStyle {
  selectedColor?: string;
  color?: string;
  backgroundColor?: string;
}
export interface TabBarItem {
  index: number;
  text?: string;
}
interface Badge {
  index?: number;
  text?: string;
}

/** The stack may still be opening the page whose options these are. */
const SCREEN_OPTIONS_DELAY_MS = 100;

export function setScreenOptionsMap(options: ScreenOptionsMap) {
  setTimeout(() => globalEvents.emit(SCREEN_OPTIONS, options), SCREEN_OPTIONS_DELAY_MS);
  return ok('setScreenOptionsMap');
}

export const setTabbarBadges = (badge: Badge) => globalEvents.emit(BADGE, badge);
export const setTabbarStyle = (style: TabBarStyle) => globalEvents.emit(STYLE, style);

export function setTabBarBadge({ index, text }: Badge) {
  setTabbarBadges({ index, text });
  return ok('setTabBarBadge');
}

export function removeTabBarBadge({ index }: Badge) {
  setTabbarBadges({ index, text: '' });
  return ok('removeTabBarBadge');
}

export function setTabBarStyle(style: TabBarStyle) {
  setTabbarStyle(style);
  if (style.backgroundColor) navigationBar.setColor(style.backgroundColor);
  return ok('setTabBarStyle');
}

export function setTabBarItem(item: TabBarItem) {
  globalEvents.emit(ITEM, item);
  return ok('setTabBarItem');
}

export const showTabBar = () => globalEvents.emit(TABBAR, true);
export const hideTabBar = () => globalEvents.emit(TABBAR, false);

/** While the debug console shows, the app's log is kept. */
export function showQconsole(): void {
  enableSaveLog();
  globalEvents.emit(QCONSOLE, true);
}
export function hideQconsole(): void {
  disableSaveLog();
  globalEvents.emit(QCONSOLE, false);
}

function useHeld<Value, Payload>(
  event: string,
  initial: Value,
  next: (held: Value, payload: Payload) => Value,
) {
  const [value, setValue] = useState(initial);
  // A layout effect hears what the first page sends while it is mounting.
  useLayoutEffect(
    () => globalEvents.on(event, (payload: Payload) => setValue((held) => next(held, payload))),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [event],
  );
  return value;
}

/** Screen options by route name. */
export const useScreenOptionsMap = () =>
  useHeld(SCREEN_OPTIONS, {} as ScreenOptionsMap, (held, options: ScreenOptionsMap) => ({
    ...held,
    ...options,
  }));

/** Badge texts by position of the tab; an empty text is no badge. */
export const useTabbarBadges = () =>
  useHeld(BADGE, {} as Record<number, string>, (held, { index = 0, text = '' }: Badge) => ({
    ...held,
    [index]: text,
  }));

export const useTabbarStyle = () =>
  useHeld(STYLE, undefined as TabBarStyle | undefined, (_, style: TabBarStyle) => style);

/** Tab items by position; positions never set are empty. */
export const useTabBarItems = () =>
  useHeld(ITEM, [] as (TabBarItem | undefined)[], (held, item: TabBarItem) => {
    const items = [...held];
    items[item.index] = item;
    return items;
  });

export const useTabbar = (): [boolean] => [
  useHeld(TABBAR, appConfigBase.tabbarEnable, (_, shown: boolean) => shown),
];

export const useQconsole = (initial = false): [boolean] => [
  useHeld(QCONSOLE, initial, (_, shown: boolean) => shown),
];
