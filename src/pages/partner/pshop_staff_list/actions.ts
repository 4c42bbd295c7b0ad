/*
 * Connects the staff list to the shared agency list loader, which supplies the arguments for the
 * request; showing the page and pulling down reload, while scrolling on loads more.
 */
import { type FoundMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState } from '#/runtime/pagedList';

import { agencyList, agencyState, type AgencyState } from '../agency';

export type State = AgencyState & ListState<FoundMember>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const list = agencyList<FoundMember, State>(context, (args) =>
    request('auto_group_member.list', { ...args, aggs: {} }),
  );

  return {
    actions: {
      // The state type joins agency and list, so the starting values of both are merged.
      onCreateState: (): State => ({ ...agencyState(), ...listState() }),
      onShow: list.reload,
      func4: list.reload,
      func5: list.more,
      func6: () => openPage('pshop_create_staff'),
    },
  };
}
