/*
 * Loads the contracts through agencyList, which supplies reload and more for the page's list, and
 * opens a contract's file. Showing the page and pulling it down run the same reload.
 */
import { type PartnerContract } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { listState, type ListState } from '#/runtime/pagedList';

import { agencyList, type AgencyState, agencyState } from '../agency';
import { openFile } from '../openFile';

interface State extends AgencyState, ListState<PartnerContract> {}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);
  const list = agencyList(context, (args) => request('pshop_contract.list', args), {
    get_role: true,
  });

  // Agency and list fields lie side by side in one flat state, so the two parts may not use the
  // same name for different things.
  const onCreateState = (): State => ({ ...agencyState(), ...listState() });

  return {
    actions: {
      onCreateState,
      onShow: list.reload,
      func4: list.reload,
      func5: list.more,
      func6: openFile(context),
    },
  };
}
