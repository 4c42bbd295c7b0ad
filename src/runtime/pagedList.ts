import { type Reply } from '#/records';

import { type PageContext } from './context';
import { pageActions } from './pageActions';
import { type SharedPage } from './store';

/** Part of the state of a page that loads a list page by page. */
export interface ListState<Item> {
  items: Item[];
  /** The items are those that were asked for last, not those of another day or tab. */
  ready: boolean;
  /** There are no more items to load. */
  reachBottom: boolean;
  /** Why the last load failed; empty when it didn't. */
  failure: string;
}

export const listState = <Item>(): ListState<Item> => ({
  items: [],
  ready: false,
  reachBottom: false,
  failure: '',
});

interface Range {
  limit: number;
  offset: number;
}

/** Adds to the list in place. */
const MORE_ITEMS: string = 'state.items__uconcat';

/** Loads `limit` items at a time. Replies to loads that a later one has replaced are dropped. */
export function pagedList<Item extends { id: unknown }, S extends ListState<Item>>(
  context: PageContext<S>,
  limit: number,
  load: (range: Range) => Promise<Reply<{ objects: Item[] }>>,
) {
  const { toast } = pageActions(context);
  const page: SharedPage<ListState<Item>> = context;
  let running: Promise<unknown> | undefined;
  /** How many items the server has sent, also those that the list already had. */
  let loaded = 0;

  async function request(range: Range): Promise<void> {
    const reply = load(range);
    running = reply;
    if (page.store.state.failure) page.store.patch({ failure: '' });
    const answer = await reply;
    if (running !== reply) return;
    running = undefined;
    const { state, patch } = page.store;

    if (answer.status === 'error') {
      const failure = answer.message || '操作错误！';
      if (!state.ready) patch({ items: [] });
      // An empty list has room for the reason.
      else if (state.items.length) toast(failure);
      return patch({ failure });
    }
    const { objects } = answer;
    loaded = range.offset + objects.length;
    if (range.offset) context.store.commit('setState', { [MORE_ITEMS]: { field: 'id', list: objects } });
    else patch({ items: objects });
    patch({ ready: true, reachBottom: objects.length < range.limit });
  }

  return {
    /** For each show, and when the user pulls the list down: loads anew as many items as are there. */
    reload: () => request({ limit: Math.max(limit, loaded), offset: 0 }),
    /** After the choice of another day, tab or filter. */
    restart() {
      loaded = 0;
      page.store.patch({ ready: false });
      return request({ limit, offset: 0 });
    },
    /** The next page, once a running load has ended. */
    async more() {
      await running;
      if (!running && !page.store.state.reachBottom) await request({ limit, offset: loaded });
    },
  };
}
