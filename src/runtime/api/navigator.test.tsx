import { act, renderHook } from '@testing-library/react';
import { useEffect } from 'react';

import { getIsSaveLog } from '#/kit/logs';
import { navigationBar } from '#/platform/navigationBar';

import {
  hideQconsole,
  hideTabBar,
  removeTabBarBadge,
  setScreenOptionsMap,
  setTabBarBadge,
  setTabBarItem,
  setTabBarStyle,
  showQconsole,
  showTabBar,
  useQconsole,
  useScreenOptionsMap,
  useTabbar,
  useTabbarBadges,
  useTabBarItems,
  useTabbarStyle,
} from './navigator';

it('changes the badges, texts and looks of the tabs', () => {
  const setColor = jest.spyOn(navigationBar, 'setColor').mockImplementation(() => {});
  const { result } = renderHook(() => [useTabbarBadges(), useTabBarItems(), useTabbarStyle()]);
  act(() => {
    setTabBarBadge({ text: '3' });
    setTabBarBadge({ index: 1, text: '5' });
    removeTabBarBadge({ index: 1 });
    setTabBarItem({ index: 2, text: '我' });
    setTabBarStyle({ backgroundColor: '#fff' });
    setTabBarStyle({ color: '#000' });
  });
  expect(result.current).toEqual([
    { 0: '3', 1: '' },
    [undefined, undefined, { index: 2, text: '我' }],
    { color: '#000' },
  ]);
  expect(setColor.mock.calls).toEqual([['#fff']]);
});

it('hears a page that hides the tab bar while both are mounting', () => {
  const { result } = renderHook(() => {
    useEffect(hideTabBar, []);
    return useTabbar();
  });
  expect(result.current).toEqual([false]);
  act(showTabBar);
  expect(result.current).toEqual([true]);
});

it('sets the options of a screen a moment later, whole', () => {
  jest.useFakeTimers();
  const { result } = renderHook(useScreenOptionsMap);
  expect(setScreenOptionsMap({ live: { gestureEnabled: false, title: 'a' }, other: {} })).toEqual({
    errMsg: 'setScreenOptionsMap:ok',
  });
  expect(result.current).toEqual({});
  setScreenOptionsMap({ live: { gestureEnabled: true } });
  act(() => void jest.advanceTimersByTime(100));
  expect(result.current).toEqual({ live: { gestureEnabled: true }, other: {} });
  jest.useRealTimers();
});

it('keeps the log while the debug console shows', () => {
  const { result } = renderHook(() => useQconsole());
  act(showQconsole);
  expect([result.current, getIsSaveLog()]).toEqual([[true], true]);
  act(hideQconsole);
  expect([result.current, getIsSaveLog()]).toEqual([[false], false]);
});
