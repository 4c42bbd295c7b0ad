/*
 * Checks a page's store as it is really put together: the shared `setState` mutation merged with
 * the actions of a test. Commits are judged by the state and by what the owner was given to show;
 * dispatches by their result, the console and the order in which subscribers run. Console output
 * is muted before each test, and the same spies serve to check what was logged.
 */
import { type ActionFunction, baseStoreFactory, mergeStore, Store } from './store';

type State = Record<string, unknown>;

function storeWith(actions: Record<string, ActionFunction<State>>) {
  // Holds the state object itself for each commit, not a snapshot, so its length tells how often
  // the page was shown.
  const shown: State[] = [];
  const store = new Store(
    mergeStore<State>(baseStoreFactory({ _setState: (state) => shown.push(state) }), { actions }),
  );
  return { store, shown };
}

let logged: jest.SpyInstance[];
beforeEach(() => {
  logged = [jest.spyOn(console, 'log'), jest.spyOn(console, 'error')];
  logged.forEach((spy) => spy.mockImplementation(() => {}));
});
afterEach(() => jest.restoreAllMocks());

describe('setState', () => {
  // The tests share these records: the first one renames record 1 in place. The second therefore
  // compares with the records themselves, not with written-out names.
  const items = [{ id: 1, name: 'a' }, { id: 2 }];

  it('changes all places in the very records, and shows them once', () => {
    const device = { data: { mode: { isOpen: 2 } } };
    const { store, shown } = storeWith({
      // The return value becomes the initial state, so the action must return the object;
      // `Object.assign` does.
      onCreateState: ({ state }) => Object.assign(state, { device, dismissed: {}, items }),
    });
    store.commit('setState', {
      'state.device.data.mode.isOpen': 1,
      'state.dismissed[foodShort]': false,
      'state.items[0].name': 'b',
    });
    expect(device.data.mode.isOpen).toBe(1);
    expect(store.state).toMatchObject({
      dismissed: { foodShort: false },
      items: [{ id: 1, name: 'b' }, { id: 2 }],
    });
    // Three paths, one entry: the owner is called after all values are written.
    expect(shown).toEqual([store.state]);
  });

  it('appends only items that the list does not hold', () => {
    const { store } = storeWith({
      onCreateState: ({ state }) => Object.assign(state, { items: [...items] }),
    });
    // Id 2 is already held, so its new name is ignored; id 3 comes twice and is added once.
    const list = [{ id: 2, name: 'again' }, { id: 3 }, { id: 3 }];
    store.commit('setState', { 'state.items__uconcat': { field: 'id', list } });
    expect(store.state.items).toEqual([...items, { id: 3 }]);
  });

  it('writes what it can when a record on the way is missing', () => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const { store } = storeWith({});
    store.commit('setState', { 'state.device.data.name': 'x', 'state.ready': true });
    expect(store.state).toEqual({ ready: true });
  });
});

describe('dispatch', () => {
  it('returns what the action returns, and nothing when it is missing or fails', async () => {
    const { store } = storeWith({
      answers: () => 'false',
      fails: ({ commit }) => {
        commit('setState', { 'state.step': 1 });
        throw new Error('broken');
      },
    });
    await expect(store.dispatch('answers')).resolves.toBe('false');
    await expect(store.dispatch('fails', 7)).resolves.toBeUndefined();
    expect(console.error).toHaveBeenCalledWith('[事件执行错误] 函数:fails', 7, new Error('broken'));
    // A failing action is not rolled back: what it committed before the error stays.
    expect(store.state.step).toBe(1);
  });

  it.each([
    ['onPullDownRefresh', false],
    ['created', false],
    ['func99', true],
    ['toString', true],
  ])('of %s, which no page has, is logged: %s', async (name, isLogged) => {
    const { store } = storeWith({});
    const entered = jest.fn();
    const before = jest.fn();
    store.subscribeAction({ enter: entered, before });
    await expect(store.dispatch(name)).resolves.toBeUndefined();
    expect(jest.mocked(console.log).mock.calls).toEqual(isLogged ? [[`函数不存在: ${name}`]] : []);
    expect(entered).toHaveBeenCalledWith({ type: name, payload: undefined }, store.state);
    // Only `enter` hears of a missing action, since dispatch returns before it tells the others.
    expect(before).not.toHaveBeenCalled();
  });

  it('tells subscribers without waiting for them', async () => {
    const order: string[] = [];
    const { store } = storeWith({ save: () => void order.push('action') });
    store.subscribeAction({
      enter: () => order.push('enter'),
      before: async () => {
        order.push('before');
        // This promise never settles, so dispatch would hang here if it waited for its
        // subscribers.
        await new Promise(() => {});
      },
      after: () => {
        order.push('after');
        throw new Error('broken');
      },
    });
    await store.dispatch('save');
    expect(order).toEqual(['enter', 'before', 'action', 'after']);
    expect(console.error).toHaveBeenCalledWith('[after] error:save', undefined, new Error('broken'));
  });

  it('rejects when a subscriber refuses the entry', async () => {
    const save = jest.fn();
    const { store } = storeWith({ save });
    store.subscribeAction({
      enter: () => {
        throw new Error('stop');
      },
    });
    // `enter` runs directly inside dispatch, outside the part that catches errors, so a throw
    // there stops the action. Errors in `before` and `after` are merely logged.
    await expect(store.dispatch('save')).rejects.toThrow('stop');
    expect(save).not.toHaveBeenCalled();
  });
});

it('subscribes a function once, whatever the number of tries', () => {
  const { store } = storeWith({});
  const subscriber = jest.fn();
  store.subscribe(subscriber);
  // The second try adds nothing, yet its stop function removes the one entry, so a single call
  // ends the subscription.
  const stop = store.subscribe(subscriber);
  store.commit('setState', { 'state.a': 1 });
  expect(subscriber).toHaveBeenCalledTimes(1);
  stop();
  store.commit('setState', { 'state.a': 2 });
  expect(subscriber).toHaveBeenCalledTimes(1);
});

it('refuses what would leave a page without a working store', () => {
  const { store } = storeWith({});
  expect(() => new Store({})).toThrow('State must be function to renturn object.');
  // A default replaces only undefined, so null gets through to the check.
  expect(() => new Store({ state: () => ({}), actions: null as never })).toThrow('actions must be object.');
  // @ts-expect-error -- misspelt
  expect(() => store.commit('setSate')).toThrow('no such mutation: setSate');
  expect(() => (store.state = {})).toThrow('use store.replaceState() to explicit replace store state.');
});
