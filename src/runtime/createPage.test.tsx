/*
 * Mounts the screens that `createPage` makes and compares recorded action calls, drawn values or
 * visible text with what should come of them. The fake `navigation` is shared: `props()` reads it
 * when called, so a test that needs a second screen with its own focus replaces the variable
 * between two renders. Fake timers decide on which side of the 50 ms first-show window a focus
 * event falls. Several tests empty their records after mounting, so that the expectation covers
 * only what follows.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { Pressable, Text } from 'react-native';

import { ViewFor } from '#/kit/elements';
import { fakeNavigation } from '#/test/fakeNavigation';
import { fakePage } from '#/test/fakePage';

import { createPage, type PageOptions, type ScreenProps, useCurrentPage } from './createPage';
import { pageActions } from './pageActions';
import { type ActionFunction } from './store';

let navigation: ReturnType<typeof fakeNavigation>;
/**
 * The route key comes from the name alone, so two screens of one name share a key. They still get
 * separate instances when each has its own `createPage` call, because instances are kept per call.
 */
const props = (name = 'app_kestrino-live', params?: object): ScreenProps => ({
  route: { key: `${name}-1`, name, params },
  navigation,
});

function setVisible(visibilityState: 'visible' | 'hidden') {
  // `visibilityState` has no setter, so an own property hides it; without `configurable` the
  // second call in a test would throw.
  Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
}

const lifeCycle = ['onLoad', 'onShow', 'onReady', 'onHide', 'onUnload'];

/** A page that writes down what its life brings. */
function recordingPage<S extends object>(
  pageKey: string,
  options: Partial<PageOptions<S, object, Record<string, ActionFunction<S>>>> = {},
) {
  // The actions hold on to this very array, so tests empty it through `length = 0`; a new array
  // would receive nothing.
  const events: string[] = [];
  const Page = createPage<S, Record<string, ActionFunction<S>>, object>({
    pageKey,
    // Each action writes its name and the values of its payload: `{ onShowType: 'init' }` becomes
    // "onShow init", while the empty payload of `onLoad` leaves the bare name.
    workflowStoreOptionsFactory: () => ({
      actions: Object.fromEntries(
        lifeCycle.map((name) => [
          name,
          (_, payload) => void events.push([name, ...Object.values(payload as object)].join(' ')),
        ]),
      ),
    }),
    render: () => null,
    ...options,
  });
  return { Page, events };
}

beforeEach(() => {
  jest.useFakeTimers();
  navigation = fakeNavigation();
  // Analytics reports leave through `fetch`; the mock keeps them off the network and lets a test
  // read the requested URLs.
  globalThis.fetch = jest.fn(async () => ({})) as never;
  jest.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

it('loads while it first renders, then shows and is ready; later only what really happens', async () => {
  function Child() {
    // The initializer runs during the child's first render, so its entry proves that `onLoad` was
    // dispatched before the view below was drawn.
    const [child] = useState(() => events.push('child'));
    useEffect(() => void events.push('child mounted'), [child]);
    return null;
  }
  const { Page, events } = recordingPage('app_kestrino-live', { render: () => <Child /> });
  const { unmount } = render(<Page {...props()} />);
  // React runs a child's effects before its parent's, hence "child mounted" comes ahead of
  // `onShow`, which the screen dispatches from its own effect.
  expect(events).toEqual(['onLoad', 'child', 'child mounted', 'onShow init', 'onReady']);

  events.length = 0;
  // At 49 ms a focus event still counts as part of the first show and is dropped; one millisecond
  // later the timer has fired and the same event brings `onShow`.
  jest.advanceTimersByTime(49);
  await navigation.focus();
  expect(events).toEqual([]);

  jest.advanceTimersByTime(1);
  await navigation.focus();
  setVisible('hidden');
  setVisible('visible');
  unmount();
  expect(events).toEqual([
    'onShow focus',
    'onHide background',
    'onShow active',
    'onHide destory',
    'onUnload',
  ]);

  // Unmounting has removed the app state listener, so the count stays at the five entries above.
  setVisible('hidden');
  setVisible('visible');
  expect(events).toHaveLength(5);
});

it('shows again after another page, however soon that one has gone', async () => {
  const { Page, events } = recordingPage('app_kestrino-live');
  render(<Page {...props()} />);
  events.length = 0;
  // The clock has not moved, so the 50 ms timer cannot have fired; the blur alone makes the next
  // focus count as a return.
  await navigation.blur();
  await navigation.focus();
  expect(events).toEqual(['onShow focus']);
});

it('shows again, when it is in front, what another page has saved late', async () => {
  const { Page, events } = recordingPage('app_kestrino-live');
  render(<Page {...props()} />);
  const { context, navigation: left } = fakePage(() => ({ actions: {} }));
  events.length = 0;
  // The other page is still focused here, so it really goes back and this one hears nothing.
  pageActions(context).goBack();
  expect([events, left.goBack.mock.calls.length]).toEqual([[], 1]);
  await left.blur();
  // Having lost focus, the other page closes nothing more; its late end makes the page in front
  // show again instead. After the next blur no page is in front, so the third call adds neither an
  // entry nor a `goBack`.
  pageActions(context).goBack();
  await navigation.blur();
  pageActions(context).goBack();
  expect([events, left.goBack.mock.calls.length]).toEqual([['onShow focus'], 1]);
});

it('goes on, when it shows, from what it has prepared', async () => {
  const drawn: unknown[] = [];
  const Page = createPage<{ news?: string }>({
    pageKey: 'app_kestrino-live',
    // `news` belongs to one run of the factory. `onLoad` can commit "early" only if the screen
    // takes over the instance on which `prepare` ran; a fresh instance would have its own,
    // undefined `news`.
    workflowStoreOptionsFactory: () => {
      let news: string | undefined;
      return {
        actions: {
          prepare: () => void (news = 'early'),
          onLoad: ({ commit }) => commit('setState', { 'state.news': news }),
        },
      };
    },
    render: ({ state }) => void drawn.push(state.news),
  });
  await Page.prepare();
  render(<Page {...props()} />);
  // One entry also means one render: the first render already took in what `onLoad` committed, so
  // mounting has no unseen state to show again.
  expect(drawn).toEqual(['early']);
  // Only the next screen; one after it begins by itself.
  render(<Page {...props()} route={{ key: 'another', name: 'app_kestrino-live' }} />);
  expect(drawn).toEqual(['early', undefined]);
});

it('tells only the page in front of the background', async () => {
  const below = recordingPage('app_kestrino-index');
  const above = recordingPage('app_kestrino-live');
  // A notification has opened the same page once more.
  const covered = recordingPage('app_kestrino-live');
  render(<below.Page {...props('app_kestrino-index')} />);
  render(<covered.Page {...props()} />);
  // Both lower screens were given the same navigation, so one blur covers them; the screen on top
  // then gets a new, focused one.
  await navigation.blur();
  navigation = fakeNavigation();
  render(<above.Page {...props()} />);
  below.events.length = covered.events.length = above.events.length = 0;
  setVisible('hidden');
  setVisible('visible');
  expect([below.events, covered.events]).toEqual([[], []]);
  expect(above.events).toEqual(['onHide background', 'onShow active']);
});

it('reports once that the app goes and returns, also while a web page lies over the page', async () => {
  const { Page, events } = recordingPage('app_kestrino-live');
  const WebPage = recordingPage('plugin-webview').Page;
  render(<Page {...props()} />);
  await navigation.blur();
  navigation = fakeNavigation();
  render(<WebPage {...props('plugin-webview')} />);
  // Gives delayed reports of the mounting time to go out before the mock is cleared, so that they
  // are not counted below.
  jest.advanceTimersByTime(1000);
  events.length = 0;
  jest.mocked(fetch).mockClear();
  setVisible('hidden');
  setVisible('visible');
  jest.advanceTimersByTime(1000);
  const beacons = jest.mocked(fetch).mock.calls.map(([url]) => new URL(url as string).searchParams);
  const reported = beacons.map((beacon) => `${beacon.get('lumapp_event')} ${beacon.get('papp_page_slug')}`);
  // The web page is in front and does the reporting, but under the slug of the page below it, so
  // each change appears once and as "live".
  expect(reported.filter((name) => !name.includes('sum'))).toEqual([
    'zolapp.background live',
    'zolapp.active live',
  ]);
  // Carrying its slug in the report does not wake the covered page: its own `onHide` and `onShow`
  // actions stay silent.
  expect(events).toEqual([]);
});

it('loads once, also when the first render is thrown away', () => {
  const { Page, events } = recordingPage('app_kestrino-live');
  jest.spyOn(console, 'error').mockImplementation(() => {});
  let hasFailed = false;
  function FailsOnce() {
    // The throw makes React discard the whole first attempt, `Page` included, and render again.
    // The second attempt finds the first instance by its route key, already marked as loaded, so
    // `onLoad` is not repeated; effects run only for the attempt that mounts.
    if (!hasFailed) {
      hasFailed = true;
      throw new Error('once');
    }
    return null;
  }
  render(
    <>
      <Page {...props()} />
      <FailsOnce />
    </>,
  );
  expect(events).toEqual(['onLoad', 'onShow init', 'onReady']);
});

it('renders each commit once, and what loading commits before the page is there', async () => {
  let renders = 0;
  const Page = createPage<{ name: string; count: number }>({
    pageKey: 'app_kestrino-live',
    workflowStoreOptionsFactory: ({ query }) => ({
      actions: {
        onCreateState: () => ({ name: '', count: 0 }),
        onLoad: async ({ commit }) => {
          // Moves the commit out of the first render, which goes on synchronously without waiting
          // for it.
          await null;
          commit('setState', { 'state.name': query.uuid! });
        },
        func1: ({ state, commit }) => {
          // Two paths in one commit must cost a single render, which is what the counter checks
          // after the click.
          commit('setState', { 'state.count': state.count + 1, 'state.name': 'b' });
        },
      },
    }),
    render: ({ state, bind }) => {
      renders++;
      return <Text onPress={bind('Text1:onClick:func1:')}>{`${state.name} ${state.count}`}</Text>;
    },
  });
  render(<Page {...props('app_kestrino-live', { uuid: 'a' })} />);
  // Lets the commit of `onLoad` run and render before the counter is zeroed; otherwise it could be
  // counted with the click.
  await act(async () => {});
  renders = 0;
  fireEvent.click(screen.getByText(/0$/));
  expect(screen.getByText('b 1')).toBeTruthy();
  expect(renders).toBe(1);
});

it('renders only the rows of a list that look different', () => {
  const drawn: string[] = [];
  const items = [1, 2, 3].map((id) => ({ id, isOpen: false }));
  function Row({ text, onPress }: { text: string; onPress: () => void }) {
    drawn.push(text);
    return <Text onPress={onPress}>{text}</Text>;
  }
  function Count({ item }: { item: (typeof items)[0] }) {
    return <Text>{`record ${item.id} ${item.isOpen}`}</Text>;
  }
  // Takes no props and reads the page's state through the context. The provider gets a new value
  // on every render, so this part updates even when the row around it is skipped.
  function OfPage() {
    const { items } = useCurrentPage()!.store.state as { items: { isOpen: boolean }[] };
    return <Text>{`open ${items.filter((item) => item.isOpen).length}`}</Text>;
  }
  const Page = createPage<{ items: typeof items }>({
    pageKey: 'app_kestrino-live',
    workflowStoreOptionsFactory: () => ({
      actions: {
        onCreateState: () => ({ items }),
        // `eventData` is the row's index: a click on the third row writes `state.items[2].isOpen`.
        toggle: ({ commit }, { context }) =>
          commit('setState', { [`state.items[${context.eventData}].isOpen`]: true }),
      },
    }),
    render: ({ state, bind }) => (
      <ViewFor id="ViewFor1" each={() => state.items}>
        {(item, index) => (
          <>
            <Row
              text={`${item.id} ${item.isOpen}`}
              onPress={bind('V:onClick:toggle:', { eventData: index })}
            />
            {index === 0 ? <OfPage /> : index === 1 && <Count item={item} />}
          </>
        )}
      </ViewFor>
    ),
  });
  render(<Page {...props()} />);
  drawn.length = 0;
  // The first row is skipped because its text is unchanged and `bind` returns the same handler for
  // the same spec and event data; a new function on each render would make it look different.
  fireEvent.click(screen.getByText('3 false'));
  // The second row holds a record, which could have changed anywhere.
  expect(drawn).toEqual(['2 false', '3 true']);
  expect(screen.getByText('open 1')).toBeTruthy();
  // The item changes in place and keeps its identity, so comparing records would miss this; the
  // row has to be drawn again for "record 2 true" to appear.
  fireEvent.click(screen.getByText('2 false'));
  expect(screen.getByText('record 2 true')).toBeTruthy();
});

it('stores the value of a control before its action runs', async () => {
  const seen: unknown[] = [];
  let bound!: (value?: unknown) => unknown;
  const Page = createPage<{ grams: unknown }>({
    pageKey: 'app_kestrino-live',
    workflowStoreOptionsFactory: () => ({
      actions: { func6: ({ state }, payload) => void seen.push(state.grams, payload) },
    }),
    render: ({ bind }) => {
      // Keeps the handler so that the test can call it as a control would, without drawing one.
      bound = bind('PickerView1:input:func6:grams', { eventData: 3 });
      return null;
    },
  });
  render(<Page {...props()} />);
  const value = { detail: { value: [5] } };
  await act(async () => void (await bound(value)));
  // The reported value is stored whole, not unpacked to `[5]`, and the action already finds it in
  // the state; the same object arrives again as `data`, beside the bound 3.
  expect(seen).toEqual([value, { context: { eventData: 3 }, data: value }]);
});

it('shows in one page what another changed in a record that both hold', async () => {
  const video = { data: { is_collect: false } };
  const star = (pageKey: string) =>
    createPage<{ video: typeof video }>({
      pageKey,
      workflowStoreOptionsFactory: () => ({
        actions: {
          onCreateState: () => ({ video }),
          // The empty commit changes no field but makes the screen render again, which is how the
          // list comes to draw a record that was changed elsewhere.
          onShow: ({ commit }) => commit('setState', {}),
          toggle: ({ commit }) => commit('setState', { 'state.video.data.is_collect': true }),
        },
      }),
      render: ({ state, bind }) => (
        <Pressable onPress={bind('View1:onClick:toggle:')}>
          <Text>{`${pageKey} ${state.video.data.is_collect}`}</Text>
        </Pressable>
      ),
    });
  const [List, Player] = [star('list'), star('player')];
  render(<List {...props('list')} />);
  // Keeps the list's own navigation, since the variable is about to be replaced for the player.
  const list = navigation;
  navigation = fakeNavigation();
  const player = render(<Player {...props('player')} />);
  fireEvent.click(screen.getByText('player false'));
  player.unmount();
  // The list was never blurred here, so only the end of its first-show window lets the following
  // focus dispatch `onShow`.
  act(() => void jest.advanceTimersByTime(50));
  await list.focus();
  expect(screen.getByText('list true')).toBeTruthy();
});

it('keeps the screen and a way back when rendering fails', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const { Page } = recordingPage('app_kestrino-live', {
    render: () => {
      throw new Error('no such record');
    },
  });
  render(<Page {...props()} />);
  expect(screen.getByText('页面出现错误，请联系开发者')).toBeTruthy();
  expect(screen.getByText('页面: app_kestrino-live')).toBeTruthy();
  expect(screen.getByText(/no such record/)).toBeTruthy();
  // The page's context lies outside the error boundary, so the fallback can still reach the page
  // and navigate back through it.
  fireEvent.click(screen.getByText('返回'));
  expect(navigation.goBack).toHaveBeenCalled();
});

it('renders a page again once its data are right', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  let setName!: (name: string | null) => void;
  const Page = createPage<{ member: { name: string } | null }>({
    pageKey: 'app_kestrino-live',
    workflowStoreOptionsFactory: (context) => {
      // The store does not exist yet while the factory runs, so it must be read from `context`
      // when the function is called, not taken out beforehand.
      setName = (name) => context.store.commit('setState', { 'state.member': name ? { name } : null });
      return { actions: { onCreateState: () => ({ member: null }) } };
    },
    render: ({ state }) => <Text>{state.member!.name}</Text>,
  });
  render(<Page {...props()} />);
  expect(screen.getByText('页面出现错误，请联系开发者')).toBeTruthy();
  // The store and the screen outlive the failed view, so a commit from outside still renders the
  // screen and gives the view another try.
  act(() => setName('小满'));
  expect(screen.getByText('小满')).toBeTruthy();
});
