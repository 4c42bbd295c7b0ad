/*
 * Feeds the profit list: `agencyList` supplies the arguments, and the loader forwards them
 * unchanged to `pshop_item.list`. The state merges the agency's fields with the list's, and
 * `func4` is the same reload as `onShow`.
 */
import { type ProfitEntry } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { listState, type ListState } from '#/runtime/pagedList';

import { agencyList, type AgencyState, agencyState } from '../agency';

interface State extends AgencyState, ListState<ProfitEntry> {}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);
  const list = agencyList(context, (args) => request('pshop_item.list', args));

  const onCreateState = (): State => ({ ...agencyState(), ...listState() });

  return { actions: { onCreateState, onShow: list.reload, func4: list.reload, func7: list.more } };
}
