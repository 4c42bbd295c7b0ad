import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';

import { pageApi } from '#/runtime/api';
import { goToHref } from '#/runtime/navigation';
import { handles } from '#/test/standInPages';

import { Navigation } from './Navigation';
import { setNavbarTitle } from '#/web/titles';

jest.mock('./PageScreens', () => ({
  ...jest.requireActual<object>('./PageScreens'),
  screenOf: jest.requireActual<{ screenOf: unknown }>('#/test/standInPages').screenOf,
}));

const HOME = 'app_kestrino-index';
const VIDEOS = 'app_kestrino-eat_video_list';
const MINE = 'app_kestrino-dcenter';
const LIVE = 'app_kestrino-live';
const LOGIN = 'feature-login';

/** Lets a slide begin, run and end. */
function settle() {
  // Four steps make 800 ms, against 150 ms for a slide. Each has its own act, so that timers set
  // by the effects of one step run in the next.
  for (let step = 0; step < 4; step++) act(() => void jest.advanceTimersByTime(200));
}

/**
 * The address must be set before rendering, since it is read once, on the first render. The type
 * 'reload' makes the start prefer the page saved in session storage.
 */
function start(address = '/', type = 'navigate') {
  performance.getEntriesByType = () => [{ type }] as unknown as PerformanceEntryList;
  history.replaceState(null, '', address);
  render(<Navigation />);
  settle();
}

/** The page in front, as its stand-in shows it. */
const front = () =>
  screen
    .queryAllByText(/^\S+ \{.*\}$/)
    .map((element) => element.textContent!)
    .find((text) => handles[text.split(' ')[0]!]!.isFocused());

function open(from: string, href: string, options?: { redirectTo?: boolean }) {
  act(() => goToHref(handles[from]!, href, options));
  settle();
}

function pressBack() {
  fireEvent.keyDown(document.body, { key: 'Escape' });
  fireEvent.keyUp(document.body, { key: 'Escape' });
  settle();
}

/**
 * The result of the change is dropped: were act handed a promise, it would turn asynchronous and
 * need awaiting.
 */
const send = (change: () => unknown) => {
  act(() => void change());
  settle();
};
/** Labels of the tabs, each behind its badge; the navigator renders an icon once for either state of its tab. */
const tabs = () =>
  screen.getAllByRole('tab', { hidden: true }).map((tab) => tab.textContent.replace(/^(.)\1/, '$1'));

beforeEach(() => {
  jest.useFakeTimers();
  // The page in front is saved here on navigation, and would otherwise reach the next test.
  sessionStorage.clear();
  jest.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

describe('addresses', () => {
  it.each([
    ['/', `${HOME} {}`, '/'],
    [`/${LIVE}?uuid=a%20b`, `${LIVE} {"uuid":"a b"}`, `/${LIVE}?uuid=a%20b`],
    [`/${MINE}`, `${MINE} {}`, `/${MINE}`],
    [`/${HOME}`, `${HOME} {}`, '/'],
    ['/one', `${HOME} {}`, '/'],
    ['/modal', 'Modal {}', '/Modal'],
  ])('%s opens %s', (address, page, shownAddress) => {
    start(address);
    expect(front()).toBe(page);
    expect(location.pathname + location.search).toBe(shownAddress);
  });

  it('has home beneath a page that was opened by its address', () => {
    start(`/${LIVE}?uuid=1`);
    pressBack();
    expect(front()).toBe(`${HOME} {}`);
    expect(location.pathname).toBe('/');
  });

  it('show page and record; the rest of the query stays for a reload, and only for that', () => {
    start();
    open(HOME, `${LIVE}?uuid=1&pageInfo=2`);
    const shown = location.pathname + location.search;
    expect(shown).toBe(`/${LIVE}?uuid=1`);
    // Unmounts the first navigator but leaves session storage, which holds pageInfo; the address
    // has uuid alone.
    cleanup();
    start(shown, 'reload');
    expect(front()).toBe(`${LIVE} {"uuid":"1","pageInfo":"2"}`);
    cleanup();
    // The saved page is still there, but a plain visit goes by the address, so pageInfo is gone.
    start(shown);
    expect(front()).toBe(`${LIVE} {"uuid":"1"}`);
  });

  it('tells when no page has the address, and leads home for good', () => {
    start('/nowhere');
    expect(location.pathname).toBe('/nowhere');
    fireEvent.click(screen.getByText('Go to home screen!'));
    settle();
    expect(front()).toBe(`${HOME} {}`);
    // Root was popped to, not pushed, so there is nothing left to go back to.
    pressBack();
    expect(front()).toBe(`${HOME} {}`);
  });
});

describe('opening pages', () => {
  it('returns to a page that is open further down', () => {
    start();
    open(HOME, LOGIN);
    open(LOGIN, 'app_kestrino-forget_pwd');
    // The stack is home, sign-in, forgotten password; this drops the last instead of adding a
    // second sign-in, so one step back reaches home.
    open('app_kestrino-forget_pwd', LOGIN);
    expect(front()).toBe(`${LOGIN} {}`);
    pressBack();
    expect(front()).toBe(`${HOME} {}`);
  });

  it('gives each record a screen of its own', () => {
    start();
    open(HOME, `${LIVE}?uuid=a`);
    open(LIVE, `${LIVE}?uuid=b`);
    expect(location.search).toBe('?uuid=b');
    pressBack();
    expect(location.search).toBe('?uuid=a');
  });

  it('leaves out a replaced page on the way back', () => {
    start();
    open(HOME, LIVE);
    open(LIVE, LOGIN, { redirectTo: true });
    pressBack();
    expect(front()).toBe(`${HOME} {}`);
  });

  it.each([{}, { redirectTo: true }])('closes the pages above a tab that is opened with %j', (options) => {
    start();
    open(HOME, LIVE);
    // The live page is closed with or without redirectTo, so back leads from this tab to the first
    // one.
    open(LIVE, `${MINE}?a=1`, options);
    expect(front()).toBe(`${MINE} {"a":"1"}`);
    pressBack();
    expect(front()).toBe(`${HOME} {}`);
  });
});

describe('tab bar', () => {
  it('shows badges by tab, and hides and returns on the same tab', () => {
    start(`/${VIDEOS}`);
    send(() => pageApi.setTabBarBadge({ index: 1, text: '3' }));
    // Without an index the badge goes to the first tab.
    send(() => pageApi.setTabBarBadge({ text: '7' }));
    expect(tabs()).toEqual(['7首页', '3精彩视频', '我的']);
    send(() => pageApi.removeTabBarBadge({ index: 1 }));
    expect(tabs()).toEqual(['7首页', '精彩视频', '我的']);
    send(pageApi.hideTabBar);
    expect(screen.queryByRole('tab', { hidden: true })).toBeNull();
    send(pageApi.showTabBar);
    expect(front()).toBe(`${VIDEOS} {}`);
    expect(tabs()).toHaveLength(3);
  });

  it('takes labels and colours from pages', () => {
    start();
    const colours = () => ['首页', '我'].map((label) => getComputedStyle(screen.getByText(label)).color);
    send(() => pageApi.setTabBarItem({ index: 2, text: '我' }));
    // An empty text leaves the label as it was.
    send(() => pageApi.setTabBarItem({ index: 1, text: '' }));
    expect(tabs()).toEqual(['首页', '精彩视频', '我']);
    send(() => pageApi.setTabBarStyle({ selectedColor: 'rgb(1, 2, 3)' }));
    expect(colours()).toEqual(['rgb(1, 2, 3)', 'rgb(97, 97, 97)']);
    // Each call replaces the whole style: the selected colour set before is lost and falls back to
    // its default.
    send(() => pageApi.setTabBarStyle({ color: 'rgb(4, 5, 6)' }));
    expect(colours()).toEqual(['rgb(43, 43, 43)', 'rgb(4, 5, 6)']);
  });
});

it('titles a page with a header, until its web page names itself otherwise', () => {
  start('/app_kestrino-list');
  expect(screen.getByRole('heading').textContent).toBe('列表页');
  send(() => setNavbarTitle({ key: 'app_kestrino-list', value: '新闻' }));
  expect(screen.getByRole('heading').textContent).toBe('新闻');
  send(() => setNavbarTitle({ key: 'app_kestrino-list', value: null }));
  expect(screen.getByRole('heading').textContent).toBe('列表页');
  // These options are spread last, so they win over the page's own header settings.
  send(() => pageApi.setScreenOptionsMap({ 'app_kestrino-list': { headerShown: false } }));
  expect(screen.queryByRole('heading')).toBeNull();
});
