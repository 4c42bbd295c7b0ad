import { createContext, Fragment, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';

import { carryIntoModals, ModalHost } from '#/kit/elements';
import { globalEvents, LATE_CHANGE } from '#/kit/events';
import { ErrorBoundary } from '#/kit/ErrorBoundary';
import { type Orientation, type Pm, useResizeContext } from '#/kit/resize';
import { appState } from '#/platform/appState';
import { getCurrentPageRoute } from '#/services/analytics';
import { type Translate, useCtrans } from '#/services/translations';

import { PageContext } from './context';
import { type NavigationHandle } from './navigation';
import { completeDefinition, type PageDefinition } from './pageDefinition';
import { type ShowPayload } from './pageActions';
import { PageErrorFallback } from './PageErrorFallback';
import { type ActionFunction, type Store, type ValueAt } from './store';

/** What an action gets from a control: the values bound at rendering, and what the control reported. */
export interface ActionPayload<Data = unknown, EventData = unknown> {
  context: { eventData: EventData; eventData2?: unknown };
  data: Data;
}

// Actions differ in what they are given.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyActions = Record<string, (action: any, payload: any) => unknown>;

/** The binding itself where action and state path exist, else a text that says what is wrong. */
type Checked<Spec extends string, S, Actions> = Spec extends `${string}:${string}:${infer Name}:${infer Path}`
  ? Name extends '' | keyof Actions
    ? Path extends ''
      ? Spec
      : [ValueAt<S, Path>] extends [never]
        ? `no such state: ${Path}`
        : Spec
    : `no such action: ${Name}`
  : 'id:event:action:path';
type ActionIn<Spec> = Spec extends `${string}:${string}:${infer Name}:${string}` ? Name : never;
type PayloadOf<F> = F extends (action: never, payload: infer Payload) => unknown ? Payload : unknown;
type DataOf<Payload> = Payload extends { data: infer Data } ? Data : unknown;
/** What the control must report: the value at the state path, or what the action reads. */
type Reported<Spec, S, Actions> = Spec extends `${string}:${string}:${string}:${infer Path}`
  ? Path extends ''
    ? DataOf<PayloadOf<Actions[ActionIn<Spec> & keyof Actions]>>
    : ValueAt<S, Path>
  : never;

interface Extra<EventData = unknown> {
  eventData?: EventData;
  eventData2?: unknown;
}
type ExtraFor<Payload> = [Payload] extends [never]
  ? [extra?: Extra]
  : Payload extends { context: { eventData: infer EventData } }
    ? unknown extends EventData
      ? [extra?: Extra]
      : [extra: Extra<EventData> & { eventData: EventData }]
    : [extra?: Extra];

/**
 * The handler of a control's event. `spec` joins component id, event, action and state path by ":"; the last two may be
 * empty. A reported value is first written to the state path, then the action runs.
 */
export interface Bind<S = never, Actions = AnyActions> {
  <const Spec extends string>(
    spec: Checked<Spec, S, Actions>,
    ...extra: ExtraFor<PayloadOf<Actions[ActionIn<Spec> & keyof Actions]>>
  ): (value?: Reported<Spec, S, Actions>) => Promise<unknown>;
}
type Handler = (value?: unknown) => Promise<unknown>;

/** Remembers a value for each key; a record among the keys is not kept alive by it. */
class Memory<Value> {
  private readonly records = new WeakMap<object, Value>();
  private readonly others = new Map<unknown, Value>();

  get(key: unknown, make: () => Value): Value {
    const entries = (typeof key === 'object' && key ? this.records : this.others) as Map<unknown, Value>;
    if (!entries.has(key)) entries.set(key, make());
    return entries.get(key)!;
  }
}

/** Returns the same function for the same binding on every render, so lists can skip unchanged rows. */
function createBinder<S, Actions>(store: Store<S>): Bind<S, Actions> {
  const handlers = new Memory<Memory<Memory<Handler>>>();
  const handler =
    (spec: string, extra: Extra): Handler =>
    async (value) => {
      const [, , action, path] = spec.split(':');
      try {
        if (path) store.commit('setState', { [`state.${path}`]: value });
        if (action) return await store.dispatch(action, { context: extra, data: value });
      } catch (error) {
        console.error(`[事件执行错误] 函数:${spec}`, error);
      }
    };
  return ((spec: string, extra: Extra = {}) =>
    handlers
      .get(spec, () => new Memory())
      .get(extra.eventData, () => new Memory())
      .get(extra.eventData2, () => handler(spec, extra))) as Bind<S, Actions>;
}

export interface PageView<S, Styles, Actions = AnyActions> {
  /** The state as last committed. Its records change in place: never compare them by identity. */
  state: S;
  s: Styles;
  pm: Pm;
  isTablet: boolean;
  t: Translate;
  bind: Bind<S, Actions>;
  slide: PageDefinition;
  context: PageContext<S>;
}

/** What the parts of a page take, worked out from its actions and styles. */
export type ViewOf<
  // Any factory and any styles: only what they return matters.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  Factory extends (context: PageContext<any>) => { actions: object },
  CreateStyles extends (pm: Pm) => object,
> = PageView<StateOf<Factory>, ReturnType<CreateStyles>, ReturnType<Factory>['actions']>;
type StateOf<Factory> = Factory extends (context: PageContext<infer S>) => unknown ? S : never;

export interface PageOptions<S, Styles, Actions> {
  pageKey: string;
  orientation?: Orientation;
  createSlide?: () => Partial<PageDefinition>;
  createStyles?: (pm: Pm) => Styles;
  workflowStoreOptionsFactory: (context: PageContext<S>) => { actions: Actions };
  render: (view: PageView<S, Styles, Actions>) => ReactNode;
}

export interface ScreenProps {
  route: { key?: string; name: string; params?: object };
  navigation: NavigationHandle;
}

const CurrentPage = createContext<{ page: PageContext<never> } | null>(null);
carryIntoModals(CurrentPage);

/** The page that holds a component, for what the shared components do on a page's behalf. */
export function useCurrentPage(): PageContext | null {
  return (useContext(CurrentPage)?.page ?? null) as PageContext | null;
}

/** How long after mounting the navigator's focus events still belong to the first show, unless the page was left. */
const FIRST_SHOW_MS = 50;

/** Renders inside the error boundary, so that a failing page leaves its screen in place. */
function Body({ render }: { render: () => ReactNode }) {
  return render();
}

/** Makes the screen of a page: its context and store, its view, and its life cycle. */
export function createPage<
  S extends object,
  Actions extends Record<string, ActionFunction<S>> = Record<string, ActionFunction<S>>,
  Styles = Record<string, never>,
>(options: PageOptions<S, Styles, Actions>) {
  const {
    pageKey,
    orientation = 'portrait',
    createSlide,
    createStyles,
    workflowStoreOptionsFactory,
  } = options;
  let definition: PageDefinition | undefined;

  function buildComponentVars() {
    definition ??= completeDefinition(createSlide?.());
    const context = new PageContext<S>(definition);
    context._buildPivoraComponent({ workflowStoreOptions: workflowStoreOptionsFactory(context) });
    return {
      context,
      bind: createBinder<S, Actions>(context.store),
      isLoaded: false,
      factory: workflowStoreOptionsFactory,
    };
  }
  type Instance = ReturnType<typeof buildComponentVars>;

  // React may discard a first render and start again; the page must not load twice. So its instance is kept by the
  // route's key until it has mounted.
  const starting = new Map<string, Instance>();
  let prepared: Instance | undefined;
  function instanceOf(routeKey: string | undefined): Instance {
    const instance = (routeKey && starting.get(routeKey)) || prepared || buildComponentVars();
    prepared = undefined;
    if (routeKey) starting.set(routeKey, instance);
    return instance;
  }

  function Screen({ route, navigation }: ScreenProps) {
    const { pm, isTablet } = useResizeContext(orientation);
    const styles = useMemo(() => createStyles?.(pm) ?? ({} as Styles), [pm]);
    const { t } = useCtrans();
    const [instance] = useState(() => instanceOf(route.key));
    const { context, bind } = instance;
    const [viewState, setViewState] = useState<S>();

    context.query = { ...route.params };
    context.t = t;
    context._setNavigation(navigation);
    context._pageGroupSlug = pageKey;
    if (!instance.isLoaded) {
      instance.isLoaded = true;
      // What `onLoad` commits synchronously already shows in this render.
      void context.store.dispatch('onLoad', {});
    }
    // While developing, saved actions reach the open page, as a saved view does.
    if (__DEV__ && instance.factory !== workflowStoreOptionsFactory) {
      instance.factory = workflowStoreOptionsFactory;
      context.store.replaceActions(workflowStoreOptionsFactory(context).actions);
    }
    const state = viewState ?? context._stateToRender();

    useEffect(() => {
      const report = (
        name: 'onShow' | 'onHide',
        payload: Partial<ShowPayload> & { onHideType?: string },
        slug = pageKey,
      ) => {
        void context.store.dispatch(name, payload);
        context._sendAnalyticsEvent(slug, name, { ...payload, route });
      };

      if (route.key) starting.delete(route.key);
      context.isAlive = true;
      context._setViewStateSetter(setViewState);
      report('onShow', { onShowType: 'init' });
      void context.store.dispatch('onReady', {});

      let comesBack = false;
      const firstShow = setTimeout(() => (comesBack = true), FIRST_SHOW_MS);
      const stopBlur = navigation.addListener('blur', () => (comesBack = true));
      const stopFocus = navigation.addListener('focus', () => {
        if (comesBack) report('onShow', { onShowType: 'focus' });
      });
      let lastState = appState.current();
      const stopAppState = appState.onChange((next) => {
        if (next !== lastState && context.isInFront()) {
          // Scanner, payment, editor and web pages count as part of the page below them.
          const { pageGroupSlug } = getCurrentPageRoute();
          if (next === 'active') report('onShow', { onShowType: 'active' }, pageGroupSlug);
          if (next === 'background') report('onHide', { onHideType: 'background' }, pageGroupSlug);
        }
        lastState = next;
      });
      const stopLateChanges = globalEvents.on(LATE_CHANGE, () => {
        if (context.isInFront()) void context.store.dispatch('onShow', { onShowType: 'focus' });
      });

      return () => {
        clearTimeout(firstShow);
        stopBlur();
        stopFocus();
        stopAppState();
        stopLateChanges();
        context.isAlive = false;
        report('onHide', { onHideType: 'destory' });
        void context.store.dispatch('onUnload', {});
      };
      // One life for each screen instance: route and navigation keep naming the same one.
      // eslint-disable-next-line react-hooks/exhaustive-deps
    }, []);

    // Those of a tab cover the tab bar, too.
    const Host = context.isTabBar() ? Fragment : ModalHost;
    const view = { state, s: styles, pm, isTablet, t, bind, slide: context.slide, context };
    return (
      // A new object on every render, so that consumers render again too.
      <CurrentPage.Provider value={{ page: context as unknown as PageContext<never> }}>
        <ErrorBoundary fallback={Fallback}>
          <Host>
            <Body render={() => options.render(view)} />
          </Host>
        </ErrorBoundary>
      </CurrentPage.Provider>
    );
  }

  function Fallback({ error }: { error: Error }) {
    const page = useCurrentPage();
    const onBack = page?.isTabBar() ? undefined : () => page?.navigateBack();
    return <PageErrorFallback pageKey={pageKey} error={error} onBack={onBack} />;
  }

  /** Makes the page that the next screen will show, and lets it ask the server for what its first render needs. */
  async function prepare(): Promise<void> {
    prepared = buildComponentVars();
    await prepared.context.store.dispatch('prepare', {});
  }

  const letters = pageKey.replace(/[^a-zA-Z]/g, '');
  Screen.displayName = `Screen${letters.charAt(0).toUpperCase()}${letters.slice(1)}`;
  return Object.assign(Screen, { prepare });
}
