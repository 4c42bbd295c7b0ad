/*
 * Tries the navigation helpers on a real React Navigation tree, with tabs at the bottom of a stack
 * and pages above them. The stub page draws nothing, but leaves its navigation object in
 * `handles`, from which `current` picks that of the route in front. Tests navigate from there as a
 * page would, then compare `stack`, which reads the names from the root state.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type NavigationContainerRefWithCurrent,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react';

import { tabbarPaths } from '#/config/pages';
import { globalEvents } from '#/kit/events';

import { type ScreenProps } from './createPage';
import {
  goToHref,
  type LinkOptions,
  type NavigationHandle,
  openScreen,
  scanCode,
  SCAN_EVENT,
  screenId,
} from './navigation';

const Stack = createStackNavigator();
const Tab = createBottomTabNavigator();

/** Each screen's own navigation, as pages use it. */
const handles: Record<string, NavigationHandle> = {};
/**
 * Handles are kept by route name, so of two screens with the same name the one rendered last is
 * found.
 */
function Page({ route, navigation }: ScreenProps) {
  handles[route.name] = navigation;
  return null;
}
const current = () => handles[root.getCurrentRoute()!.name]!;

const Tabs = () => (
  <Tab.Navigator>
    {tabbarPaths.map((name) => (
      <Tab.Screen key={name} name={name} component={Page as never} />
    ))}
  </Tab.Navigator>
);
/**
 * These lie above the tabs. With `screenId` as their `getId`, the parameters decide whether an
 * open screen of that name is the one meant.
 */
const pages = ['feature-login', 'app_kestrino-live', 'app_kestrino-forget_pwd', 'plugin-barcode'];

const [home, videos, centre] = tabbarPaths as [string, string, string];
let root: NavigationContainerRefWithCurrent<Record<string, object | undefined>>;

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  root = createNavigationContainerRef();
  render(
    <NavigationContainer ref={root}>
      <Stack.Navigator>
        <Stack.Screen name="Root" component={Tabs} />
        {pages.map((name) => (
          <Stack.Screen key={name} name={name} component={Page as never} getId={screenId} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
});
afterEach(() => jest.restoreAllMocks());

/**
 * `act` lets the new screen render before the next step; until then it has no handle for `current`
 * to find.
 */
const open = (href: string, options?: LinkOptions) => act(() => goToHref(current(), href, options));

/** The pages on the stack, the tab in front in place of the tabs. */
const stack = () =>
  root.getRootState()!.routes.map((route) => {
    // Only the route that holds the tabs has a nested state here; its index tells which tab is in
    // front.
    const tabs = route.state;
    return tabs ? tabs.routes[tabs.index!]!.name : route.name;
  });

it('opens a page with its query above the one before', () => {
  open('app_kestrino-live?uuid=a%20b&mode');
  expect(stack()).toEqual([home, 'app_kestrino-live']);
  expect(root.getCurrentRoute()!.params).toEqual({ uuid: 'a b', mode: '' });
  // A link with nothing but a query adds no screen, although its uuid differs from the one shown.
  open('?uuid=a');
  expect(stack()).toHaveLength(2);
});

it('gives each record a screen of its own, and returns to one that is open', () => {
  open('app_kestrino-live?uuid=a&from=home');
  const { key } = root.getCurrentRoute()!;
  open('app_kestrino-live?uuid=b');
  expect(stack()).toEqual([home, 'app_kestrino-live', 'app_kestrino-live']);
  expect(root.getCurrentRoute()!.params).toEqual({ uuid: 'b' });
  open('app_kestrino-forget_pwd');
  // The same parameters in another order still mean the first screen. The two above it close, and
  // the unchanged key shows that it was not made anew.
  open('app_kestrino-live?from=home&uuid=a');
  expect(stack()).toEqual([home, 'app_kestrino-live']);
  expect(root.getCurrentRoute()!.key).toBe(key);

  // As a page opens it, and as a link does.
  act(() => openScreen(current(), 'app_kestrino-live', { id: 2 }));
  // The page passed the number 2, while a link can only carry the text '2'; both must lead to one
  // screen.
  open('app_kestrino-live?id=2');
  expect(stack()).toEqual([home, 'app_kestrino-live', 'app_kestrino-live']);
});

it('puts a page in place of the current one', () => {
  open('feature-login');
  open('app_kestrino-live', { redirectTo: true });
  // The login page is gone from the stack, so going back from here leads to the home tab.
  expect(stack()).toEqual([home, 'app_kestrino-live']);
});

// Tabs can't be stacked or replaced like other pages, so both ways of opening one must end the
// same.
it.each([undefined, { redirectTo: true }])(
  'shows a tab and closes what lies above, with options %j',
  (options) => {
    open('app_kestrino-live');
    open('feature-login');
    open(`${centre}?a=1`, options);
    expect(stack()).toEqual([centre]);
    expect(root.getCurrentRoute()!.params).toEqual({ a: '1' });
    open(videos, options);
    expect(stack()).toEqual([videos]);
  },
);

describe('a scan', () => {
  const start = () => {
    let answer!: ReturnType<typeof scanCode>;
    // `void` keeps the promise from `act`, which would otherwise wait for an answer that comes
    // only after the scan.
    act(() => void (answer = scanCode(current())));
    return { answer, scanId: (root.getCurrentRoute()!.params as { scanId: number }).scanId };
  };

  it('answers its own code, once', async () => {
    const { answer, scanId } = start();
    // An event with another scan's number must leave this one waiting. The third event comes after
    // the answer, and 'mine' stays the result.
    globalEvents.emit(SCAN_EVENT, { type: 'qr', data: 'other', scanId: scanId + 1 });
    globalEvents.emit(SCAN_EVENT, { type: 'qr', data: 'mine', scanId });
    globalEvents.emit(SCAN_EVENT, { type: 'qr', data: 'again', scanId });
    await expect(answer).resolves.toEqual({ errMsg: 'scanCode:ok', result: 'mine', scanType: 'qr' });
  });

  it('ends when the scanner closes without one', async () => {
    const { answer } = start();
    act(() => current().goBack());
    // Closing the scanner resolves the promise instead of rejecting it, so callers have to look at
    // `errMsg`.
    await expect(answer).resolves.toEqual({ errMsg: 'scanCode:fail closed' });
  });
});
