/*
 * Loads the summary of device orders whenever the page is shown. dataLoad stores the reply, whose
 * summary field the screen unpacks.
 */
import { type DeviceOrderSummary } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';

export type State = DataState<{ summary: DeviceOrderSummary }>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  return {
    actions: {
      onCreateState: dataState<{ summary: DeviceOrderSummary }>,
      onShow: dataLoad(context, () => request('device_order.get_summary', {})),
    },
  };
}
