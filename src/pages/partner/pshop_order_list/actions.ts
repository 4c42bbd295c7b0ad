/*
 * Loads the device orders and, with a request of their own, the counters. Showing the page and
 * pulling down start both at once, so neither waits for the other; loading more rows leaves the
 * counters alone.
 */
import { type DeviceOrder, type DeviceOrderSummary } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

import { agencyList, agencyState, type AgencyState } from '../agency';

export interface State extends AgencyState, ListState<DeviceOrder> {
  /** Counters of the current period; null until they have been loaded. */
  summary: DeviceOrderSummary | null;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const list = agencyList<DeviceOrder, State>(context, (args) => request('device_order.list', args));

  async function loadSummary({ patch }: StoreAction<State>) {
    const reply = await request('device_order.get_summary');
    // An error reply leaves the counters as they were: null before the first success, the older
    // numbers later. A success without a summary becomes `{}`, which is no longer null and
    // therefore reads as zeros on the page.
    if (reply.status !== 'error') patch({ summary: reply.summary ?? {} });
  }

  const load = (action: StoreAction<State>) => Promise.all([list.reload(), loadSummary(action)]);

  return {
    actions: {
      onCreateState: (): State => ({ ...agencyState(), ...listState(), summary: null }),
      onShow: load,
      func4: load,
      func5: list.more,
      func6: () => openPage('pshop_create_order'),
      func8: () => openPage('pshop_active_summary'),
    },
  };
}
