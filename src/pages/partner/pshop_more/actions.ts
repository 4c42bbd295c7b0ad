/*
 * Fills the office state on show, signs in through the app and opens the profit log. `openLog`
 * takes the type from the event data given where the click was bound and passes it on as the log
 * page's query.
 */
import { type ProfitType } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { type OfficeState, officeState, showOffice } from '../office';

export function workflowStoreOptionsFactory(context: PageContext<OfficeState>) {
  const { openPage } = pageActions(context);

  const openLog = (_: unknown, { context: { eventData: type } }: ActionPayload<unknown, ProfitType>) =>
    openPage('pshop_log', { type });

  return {
    actions: {
      onCreateState: officeState,
      onShow: () => showOffice(context),
      func6: () => context.app.wxLogin(),
      func8: openLog,
    },
  };
}
