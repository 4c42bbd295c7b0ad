/*
 * Checks what the app does between its start and its first page: asking for consent, loading
 * fonts, hiding the splash and launching with retries. The pages, the fonts and the launch are
 * replaced by mocks, so each test decides what succeeds and sees the pages as one plain text. Time
 * is faked and moved by wait, and the release's launch style is changed in place and put back
 * afterwards.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { appSettings } from '#/config/release';
import { app } from '#/platform/app';
import { loadFonts } from '#/platform/fonts';
import { splash } from '#/platform/splash';
import { syncStore } from '#/platform/syncStore';
import { pageApi } from '#/runtime/api';
import { launch } from '#/services/launch';

import App from './App';
import { transTerms } from './TermsModal';

jest.mock('#/navigation/Navigation', () => ({ Navigation: () => 'the pages' }));
jest.mock('#/platform/fonts', () => ({ loadFonts: jest.fn() }));
jest.mock('#/services/launch', () => ({
  ...jest.requireActual<object>('#/services/launch'),
  launch: jest.fn(),
}));

const CONSENT = 'app.isAgreeAgreement';
const OFFLINE = '请授予网络权限或者检查网络连接';

const launchStyle = appSettings.data.launchStyle!;
/**
 * A copy, because the tests change launchStyle itself, the object that the app reads.
 */
const builtStyle = { ...launchStyle };
const fonts = jest.mocked(loadFonts);
const launching = jest.mocked(launch);

/**
 * Lets settled promises and the renders they cause run as well as timers, so wait(0) is enough for
 * what needs no delay.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const pages = () => screen.queryByText('the pages');
let hideSplash: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers();
  fonts.mockResolvedValue();
  launching.mockReset();
  globalThis.fetch = jest.fn(async () => ({})) as never;
  hideSplash = jest.spyOn(splash, 'hide').mockImplementation(() => {});
  for (const level of ['log', 'warn', 'error'] as const)
    jest.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  // Keys are deleted before the built ones return, since assigning alone would leave behind those
  // that a test has added.
  Object.keys(launchStyle).forEach((key) => delete launchStyle[key as keyof typeof launchStyle]);
  Object.assign(launchStyle, builtStyle);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

describe('consent', () => {
  it('is asked for until it is given; refusing ends the app and the next start asks again', async () => {
    const exit = jest.spyOn(app, 'exit').mockImplementation(() => {});
    const { unmount } = render(<App />);
    await wait(0);
    expect(hideSplash).toHaveBeenCalledTimes(1);
    fireEvent.click(screen.getByText('拒绝并退出'));
    expect(exit).toHaveBeenCalled();
    unmount();

    // Rendering again after unmount plays the next start of the app. The refusal must not have
    // been stored, or the question would not come back.
    render(<App />);
    await wait(0);
    expect(pages()).toBeNull();
    fireEvent.click(screen.getByText('同意并继续'));
    await wait(0);
    expect(pages()).not.toBeNull();
    expect(syncStore.getString(CONSENT)).toBe('true');
  });

  it('is taken as given where the release says so', async () => {
    launchStyle.forceAgreeAgreement = true;
    render(<App />);
    await wait(0);
    expect(pages()).not.toBeNull();
  });

  it('links the policies in its text', () => {
    const open = jest.spyOn(window, 'open').mockReturnValue(window);
    render(<>{transTerms('见《服务协议》和《隐私政策》。')}</>);
    fireEvent.click(screen.getByText('《隐私政策》'));
    expect(open.mock.calls[0]![0]).toMatch(/type=privacy&lang=zh-cn$/);
    expect(document.body.textContent).toBe('见《服务协议》和《隐私政策》。');
  });
});

describe('start', () => {
  // Runs after the outer setup and stores the consent, so these tests get past the question.
  beforeEach(() => syncStore.set(CONSENT, 'true'));

  // Both a missing delay and 0 mean the default of 200 ms.
  it.each([
    [undefined, 200],
    [0, 200],
    [500, 500],
  ])('lets the splash go some time after the pages are there: %s', async (splashScreenDelay, delay) => {
    launchStyle.splashScreenDelay = splashScreenDelay;
    render(<App />);
    await wait(0);
    expect(pages()).not.toBeNull();
    // Stops one millisecond short, so that the next step pins the exact moment.
    await wait(delay - 1);
    expect(hideSplash).not.toHaveBeenCalled();
    await wait(1);
    expect(hideSplash).toHaveBeenCalledTimes(1);
  });

  it('goes on without its fonts', async () => {
    fonts.mockRejectedValue(new Error('no font'));
    render(<App />);
    await wait(0);
    expect(pages()).not.toBeNull();
  });

  it('launches when a page asks for it; the user reads what is wrong and tries again', async () => {
    launching.mockRejectedValue(new Error('no server'));
    render(<App />);
    await wait(0);
    expect(launching).not.toHaveBeenCalled();

    const launched = pageApi.launchApp();
    // A second request while the first still runs gets false at once and starts no launch of its
    // own.
    expect(await pageApi.launchApp()).toBe(false);
    await wait(11_000);
    // One first try and ten repeats have failed by now, and the user is told. The promise of the
    // first request stays open until a retry works.
    expect(launching).toHaveBeenCalledTimes(11);
    screen.getByText(OFFLINE);

    launching.mockResolvedValue(undefined as never);
    fireEvent.click(screen.getByText('重试'));
    expect(await launched).toBe(true);
  });

  it('tells the page when the user gives up', async () => {
    launching.mockRejectedValue(new Error('no server'));
    render(<App />);
    await wait(0);
    // The expectation is attached before time moves on, so the rejection already has a handler
    // when the user gives up.
    const launched = expect(pageApi.launchApp()).rejects.toThrow(OFFLINE);
    await wait(11_000);
    fireEvent.click(screen.getByText('取消'));
    await launched;
  });

  it('can launch by itself before it shows the pages, with another try after a failure', async () => {
    launchStyle.disableAutoLaunch = false;
    launching.mockRejectedValue(new Error('no server'));
    render(<App />);
    await wait(0);
    await wait(11_000);
    screen.getByText(OFFLINE);
    // The splash has to go although there are no pages yet, or it would cover the message and its
    // retry button.
    expect(hideSplash).toHaveBeenCalledTimes(1);
    expect(pages()).toBeNull();

    launching.mockResolvedValue(undefined as never);
    fireEvent.click(screen.getByText('重试'));
    await wait(0);
    expect(pages()).not.toBeNull();
  });
});
