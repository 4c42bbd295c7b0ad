/*
 * Checks that the page lists of the config and the table of screens agree, and how a lazy screen
 * behaves while its code loads, fails and loads again. The lazy tests use a fake navigation and a
 * loader that counts its calls.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';

import { LOGIN_PAGE, ownPages, pageKeys, tabbarPaths } from '#/config/pages';
import { fakeNavigation } from '#/test/fakeNavigation';

import { lazyScreen } from './lazyScreen';
import { PageScreens, screenOf, simplePages } from './PageScreens';

it('has a screen for every page that the app renders itself, and for no web page', () => {
  // The right side isn't sorted here, so ownPages must itself be in order.
  expect(Object.keys(PageScreens).sort()).toEqual(ownPages);
  expect(ownPages).toContain(LOGIN_PAGE);
});

it('opens every page of the bundle on top of the tabs, but for the tabs themselves', () => {
  // Sorted lists are compared, so a page that is both a tab and a simple page would fail as a
  // duplicate.
  expect([...simplePages, ...tabbarPaths].sort()).toEqual([...pageKeys].sort());
  expect(pageKeys.map(screenOf).every(Boolean)).toBe(true);
});

describe('a lazy screen', () => {
  const props = { route: { key: '1', name: 'app_kestrino-live' }, navigation: fakeNavigation() };
  const page = { default: () => <Text>the page</Text> };

  beforeEach(() => void jest.spyOn(console, 'error').mockImplementation(() => {}));
  afterEach(() => jest.restoreAllMocks());

  it('loads its code when it first opens, and then shows at once', async () => {
    const load = jest.fn(async () => page);
    const Screen = lazyScreen('app_kestrino-live', load);
    expect(load).not.toHaveBeenCalled();
    const { unmount } = render(<Screen {...props} />);
    // The page's code is still pending here: the back arrow belongs to the placeholder.
    fireEvent.click(screen.getByLabelText('返回'));
    expect(props.navigation.goBack).toHaveBeenCalled();
    await screen.findByText('the page');
    unmount();
    render(<Screen {...props} />);
    screen.getByText('the page');
    expect(load).toHaveBeenCalledTimes(1);
  });

  it('tells when its code cannot be had, with the page’s title, and tries again when asked', async () => {
    // The first call rejects, later ones deliver the page.
    const load = jest.fn(async () => page).mockRejectedValueOnce(new Error('offline'));
    const Screen = lazyScreen('app_kestrino-live', load);
    render(<Screen {...props} />);
    await screen.findByText('网络异常');
    screen.getByText('互动页面');
    // The async act lets the second load settle before the page is looked for.
    await act(async () => void fireEvent.click(screen.getByText('刷新')));
    screen.getByText('the page');
  });
});
