/*
 * Loads the profit entries of one type and one month. `agencyList` hands its arguments to `load`,
 * which adds the type and the month's range before sending them. The month is read from the store
 * at each call, so a request covers whichever tab is chosen at that time.
 */
import { chinaDay, daysOf, monthsLater, type ProfitEntry, type ProfitType } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState } from '#/runtime/pagedList';

import { agencyList, type AgencyState, agencyState, type ListArguments } from '../agency';

export interface State extends AgencyState, ListState<ProfitEntry> {
  /** The chosen month, `2027-03`. */
  tab: string;
}

/**
 * Cuts a day such as `2025-01-01` to its first seven characters, `2025-01`.
 */
const thisMonth = () => chinaDay().slice(0, 7);

/** The last half year, up to this month. */
export const months = () => [-5, -4, -3, -2, -1, 0].map((count) => monthsLater(thisMonth(), count));

/** What a page was opened for. */
export const typeOf = ({ query }: PageContext<State>) => (query.type || 'device') as ProfitType;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  const onCreateState = (): State => ({ ...agencyState(), ...listState(), tab: thisMonth() });

  // The incoming filters are spread into the new ones, since they carry the agency's uuid;
  // replacing them would lose it.
  function load({ filters, ...args }: ListArguments) {
    // For `2024-09` the range ends at `2024-09-30T23:59:59.999`, so the last day counts in full.
    const days = daysOf(context.store.state.tab);
    return request('pshop_item.list', {
      ...args,
      filters: {
        ...filters,
        data__type: typeOf(context),
        created__range: [`${days[0]}T00:00:00.000`, `${days.at(-1)}T23:59:59.999`],
      },
    });
  }
  const list = agencyList<ProfitEntry, State>(context, load, { get_role: true });

  return {
    actions: { onCreateState, onShow: list.reload, func4: list.restart, func5: list.more },
  };
}
