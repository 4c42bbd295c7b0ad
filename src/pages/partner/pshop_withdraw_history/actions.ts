/*
 * Fills the withdrawal list through the shared agency loader; showing the page and pulling down
 * reload, while scrolling on loads more.
 */
import { type Withdrawal } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { listState, type ListState } from '#/runtime/pagedList';

import { agencyList, type AgencyState, agencyState } from '../agency';

interface State extends AgencyState, ListState<Withdrawal> {}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);
  // The empty aggs comes after the spread, so it wins over one among the loader's arguments.
  const list = agencyList(context, (args) => request('withdraw.list', { ...args, aggs: {} }));

  const onCreateState = (): State => ({ ...agencyState(), ...listState() });

  return { actions: { onCreateState, onShow: list.reload, func4: list.reload, func5: list.more } };
}
