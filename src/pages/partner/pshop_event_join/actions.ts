/*
 * Loads the joined events and their sums for the chosen tab with one request. The reply is used
 * twice: the loader patches `aggs` from it and returns it whole, for `pagedList` to handle the
 * rows.
 */
import { type JoinedEvent, type Returns } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';

export interface State extends ListState<JoinedEvent> {
  /** Sums over the events in view. */
  aggs: Returns<'pshop_event.get_summary'>['aggs'] | null;
  tab: 'doing' | 'done';
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const onCreateState = (): State => ({ ...listState(), aggs: null, tab: 'doing' });

  const list = pagedList<JoinedEvent, State>(context, Infinity, async () => {
    const {
      state: { tab },
      patch,
    } = context.store;
    const reply = await request('pshop_event.get_summary', { state: tab });
    const { state } = context.store;
    // The tab may have changed during the request, and sums of the old one must not replace those
    // of the new. That is why the state is read from the store again after waiting.
    if (state.tab !== tab) return reply;
    // When a ready list fails to refresh, neither branch runs and its sums stay.
    if (reply.status !== 'error') patch({ aggs: reply.aggs });
    // Those of the other tab.
    else if (!state.ready) patch({ aggs: null });
    return reply;
  });

  return {
    actions: {
      onCreateState,
      onShow: list.reload,
      func1: list.restart,
      more: list.more,
      openEvents: () => openPage('pshop_event'),
    },
  };
}
