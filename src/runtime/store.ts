import { getDataByPath, setDataWithAnnotate } from '#/kit/paths';

/**
 * A page's state and behaviour. The state is changed in place, and only by the mutation `setState`, since
 * pages share records on purpose: what one page changes, the page below it shows.
 */
export type State = Record<string, unknown>;

type Member<T, Name extends string> = unknown extends T
  ? unknown
  : NonNullable<T> extends infer R
    ? R extends readonly (infer Item)[]
      ? Name extends `${number}`
        ? Item
        : never
      : Name extends keyof R
        ? R[Name]
        : never
    : never;
type Step<T, Part extends string> = Part extends `${infer Name}[${infer Index}]`
  ? Member<Member<T, Name>, Index>
  : Member<T, Part>;
/** The type at a path such as "items[2].name"; never for a path that the state does not have. */
export type ValueAt<T, Path extends string> = Path extends `${infer First}.${infer Rest}`
  ? ValueAt<Step<T, First>, Rest>
  : Step<T, Path>;

/** What `setState` takes under a key; a key that is put together at run time is not checked. */
export type Written<S, Key> = Key extends `state.${infer Path}__uconcat`
  ? { field: string; list: ValueAt<S, Path> }
  : Key extends `state.${infer Path}`
    ? ValueAt<S, Path>
    : string extends Key
      ? unknown
      : never;
export type Commit<S = State> = <const Keys extends string>(
  type: 'setState',
  payload: { [Key in Keys]: Written<S, Key> },
) => void;
export type Patch<S = State> = (values: Partial<S>) => void;
export type Dispatch = (type: string, payload?: unknown) => Promise<unknown>;

export interface StoreAction<S> {
  /** The state itself, not a copy: a commit made during the action shows in it at once. */
  state: S;
  /** Writes fields of the state's first level. */
  patch: Patch<S>;
  /** Writes at paths, however deep: `commit('setState', { 'state.items[2].name': name })`. */
  commit: Commit<S>;
  dispatch: Dispatch;
}

/** What code that several pages share writes to: any page will do whose state has these fields, among others. */
export interface SharedPage<Fields> {
  readonly store: {
    readonly state: Fields;
    // As a method, since TypeScript then lets the page know more fields than the shared code.
    patch(values: Partial<Fields>): void;
  };
}

// An action knows what its own event carries.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type ActionFunction<S> = (action: StoreAction<S>, payload: any) => unknown;

export interface StoreOptions<S> {
  state?: () => S;
  mutations?: Record<string, (state: S, payload: never) => void>;
  actions?: Record<string, ActionFunction<S>>;
  getters?: Record<string, unknown>;
  plugins?: ((store: Store<S>) => void)[];
}

interface Event {
  type: string;
  payload: unknown;
}
type Subscriber<S> = (event: Event, state: S) => unknown;
export interface ActionSubscriber<S> {
  enter?: Subscriber<S>;
  before?: Subscriber<S>;
  after?: Subscriber<S>;
}

export const lifecycleHooks = [
  'beforeCreate',
  'created',
  'beforeMount',
  'mounted',
  'beforeUpdate',
  'updated',
  'beforeDestroy',
  'destroyed',
];
export const lumappLifecycleHooks = [
  'onLoad',
  'onShow',
  'onReady',
  'onHide',
  'onUnload',
  'onPullDownRefresh',
  'onReachBottom',
  'onPageScroll',
  'onResize',
  'onTabItemTap',
];

export const isFunction = (value: unknown) => typeof value === 'function';

function addOnce<T>(list: T[], entry: T): () => void {
  if (!list.includes(entry)) list.push(entry);
  return () => {
    const position = list.indexOf(entry);
    if (position >= 0) list.splice(position, 1);
  };
}

const ownEntry = <T>(record: Record<string, T>, name: string) =>
  Object.hasOwn(record, name) ? record[name] : undefined;

export class Store<S> {
  private current: S;
  private readonly mutations: Record<string, (state: S, payload: never) => void>;
  private readonly actions: Record<string, ActionFunction<S>>;
  private readonly mutationSubscribers: Subscriber<S>[] = [];
  private readonly actionSubscribers: ActionSubscriber<S>[] = [];

  constructor(options: StoreOptions<S>) {
    const { state, mutations = {}, actions = {}, getters = {}, plugins = [] } = options;
    if (typeof state !== 'function') throw new Error('State must be function to renturn object.');
    for (const [name, value] of Object.entries({ mutations, actions, getters })) {
      if (value === null || typeof value !== 'object') throw new Error(`${name} must be object.`);
    }
    this.current = state();
    this.mutations = mutations;
    this.actions = actions;
    plugins.forEach((plugin) => plugin(this));
  }

  get state(): S {
    return this.current;
  }

  set state(_value: S) {
    throw new Error('use store.replaceState() to explicit replace store state.');
  }

  replaceState(state: S): void {
    this.current = state;
  }

  replaceActions(actions: Record<string, ActionFunction<S>>): void {
    Object.assign(this.actions, actions);
  }

  commit: Commit<S> = (type, payload) => {
    const mutation = ownEntry(this.mutations, type);
    if (!mutation) throw new Error(`no such mutation: ${type}`);
    mutation(this.current, payload as never);
    for (const subscriber of [...this.mutationSubscribers]) subscriber({ type, payload }, this.current);
  };

  patch: Patch<S> = (values) => {
    const paths = Object.entries(values).map(([field, value]) => [`state.${field}`, value]);
    this.commit('setState', Object.fromEntries(paths));
  };

  /** Resolves to the action's result, or to nothing when it is missing or failed. */
  dispatch: Dispatch = async (type, payload) => {
    const event = { type, payload };
    const action = ownEntry(this.actions, type);
    for (const subscriber of [...this.actionSubscribers]) subscriber.enter?.(event, this.current);
    if (!action) {
      const optional = lifecycleHooks.includes(type) || lumappLifecycleHooks.includes(type);
      if (!optional) console.log(`函数不存在: ${type}`);
      return undefined;
    }
    this.tell('before', event);
    let result: unknown;
    try {
      result = await action(
        {
          state: this.current,
          getters: {},
          patch: this.patch,
          commit: this.commit,
          dispatch: this.dispatch,
          $store: this,
        } as StoreAction<S>,
        payload,
      );
    } catch (error) {
      console.error(`[事件执行错误] 函数:${type}`, payload, error);
    }
    this.tell('after', event);
    return result;
  };

  /** Starts the subscribers without waiting for them. */
  private tell(when: 'before' | 'after', event: Event): void {
    for (const subscriber of [...this.actionSubscribers]) {
      void (async () => subscriber[when]?.(event, this.current))().catch((error) =>
        console.error(`[${when}] error:${event.type}`, event.payload, error),
      );
    }
  }

  subscribe(subscriber: Subscriber<S>): () => void {
    return addOnce(this.mutationSubscribers, subscriber);
  }

  subscribeAction(subscriber: ActionSubscriber<S> | Subscriber<S>): () => void {
    return addOnce(
      this.actionSubscribers,
      typeof subscriber === 'function' ? { before: subscriber } : subscriber,
    );
  }

  watch(): void {}
}

/** The one mutation of every page; `owner` shows the state once all values are in place. */
export function baseStoreFactory<S>(owner: { _setState(state: S): void }): StoreOptions<S> {
  return {
    mutations: {
      setState(state: S, payload: Record<string, unknown>) {
        const root = { state };
        setDataWithAnnotate(
          payload,
          (path) => getDataByPath(root, path),
          (holder, key, value) => {
            holder[key] = value;
          },
        );
        owner._setState(state);
      },
    },
  };
}

/** One options record of several; later sets win. The state begins as what `onCreateState` returns. */
export function mergeStore<S>(...sets: StoreOptions<S>[]): StoreOptions<S> {
  const merged = Object.assign({}, ...sets) as StoreOptions<S>;
  for (const name of ['getters', 'actions', 'mutations'] as const) {
    Object.assign(merged, { [name]: Object.assign({}, ...sets.map((set) => set[name])) });
  }
  merged.state = () =>
    Object.assign(
      {},
      ...sets.map((set) =>
        set.state ? set.state() : set.actions?.onCreateState?.({ state: {} } as StoreAction<S>, {}),
      ),
    ) as S;
  return merged;
}
