/*
 * Keeps the device list and its filters. `search` holds what is being typed, while `filters` holds
 * what requests are made with; `takeFilters` carries the one into the other before each fresh
 * load. Loading the next page skips that step, so its rows match those already there.
 */
import { type ValueEvent } from '#/kit/elements';
import { type StockDevice } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

import { agencyList, agencyState, type AgencyState } from '../agency';

/** Values of both selectors, in the order of their entries. */
export const choices = ['all', '1', '0'] as const;
type Choice = (typeof choices)[number];

export interface State extends AgencyState, ListState<StockDevice> {
  /** As typed; it narrows the list once the user searches. */
  search: string;
  /**
   * Changed only by `takeFilters`, so half-typed text cannot slip in between two pages.
   */
  filters: {
    data__device_id__icontains: string;
    data__active_state: Choice;
    data__bind_state: Choice;
  };
}
type Action = StoreAction<State>;
type Selector = 'data__active_state' | 'data__bind_state';

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { keep, request } = pageActions(context);

  const list = agencyList<StockDevice, State>(context, ({ filters, ...args }) => {
    const { data__device_id__icontains, ...choices } = context.store.state.filters;
    // 'all' means no filter, so its key is left out: with bind state '0' and active state 'all',
    // only the former is sent. The device number is set apart beforehand, or a search for 'all'
    // would be dropped here.
    const chosen = Object.entries(choices).filter(([, value]) => value !== 'all');
    return request('auto_group_device.list', {
      ...args,
      filters: { ...filters, data__device_id__icontains, ...Object.fromEntries(chosen) },
    });
  });

  /** What has been typed counts from each load on, too; the next page still belongs to the list that is there. */
  function takeFilters({ state, patch }: Action, filters: Partial<State['filters']> = {}) {
    const data__device_id__icontains = state.search.trim();
    patch({ filters: { ...state.filters, data__device_id__icontains, ...filters } });
  }
  // The filters are taken first, because the list's request reads them from the store.
  function reload(action: Action) {
    takeFilters(action);
    return list.reload();
  }
  function narrow(action: Action, filters?: Partial<State['filters']>) {
    takeFilters(action, filters);
    return list.restart();
  }

  // Builds the action for one selector. Position 2 becomes '0'; the other selector keeps its
  // choice.
  const choose =
    (selector: Selector) =>
    (action: Action, { data }: ActionPayload<ValueEvent<number>>) =>
      narrow(action, { [selector]: choices[data.detail.value] });

  // The text must be emptied before narrowing, which reads it again. Both selectors stay as they
  // are.
  function clear(action: Action) {
    action.patch({ search: '' });
    return narrow(action);
  }

  return {
    actions: {
      onCreateState: (): State => ({
        ...agencyState(),
        ...listState(),
        search: '',
        filters: { data__device_id__icontains: '', data__active_state: 'all', data__bind_state: 'all' },
      }),
      onShow: reload,
      refresh: reload,
      func5: list.more,
      func6: keep('state.search'),
      func7: choose('data__active_state'),
      func8: choose('data__bind_state'),
      // Wrapped so that the event's payload is not passed to `narrow` as its filters.
      search: (action: Action) => narrow(action),
      clear,
    },
  };
}
