/*
 * Loads the event named by the page's `uuid` query and lets the user join it. `onShow` lists with
 * that uuid as the filter and narrows the reply to one record, kept in `state.data`. `func2` reads
 * it from there, so joining does nothing while no record is loaded.
 */
import { type PartnerEvent } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState, onlyOne } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export type State = DataState<PartnerEvent>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, goBackSaying, reportRefusal, request, singleFlight, withLoading } =
    pageActions(context);

  // `singleFlight` spans the network check, the request and the way back, so a second tap
  // meanwhile sends no second join.
  const join = singleFlight(async ({ state: { data } }: StoreAction<State>) => {
    if (!data || !(await checkNetStatus())) return;
    const reply = await withLoading(() => request('pshop_event.join', { pshop_event_uuid: data.uuid }));
    // A refusal keeps the user on the page, where a later tap can try again.
    if (!reportRefusal(reply)) await goBackSaying('参与成功');
  });

  return {
    actions: {
      onCreateState: dataState<PartnerEvent>,
      onShow: dataLoad(context, async () =>
        onlyOne(
          await request('pshop_event.list', {
            aggs: {},
            limit: 1,
            offset: 0,
            filters: { uuid: context.query.uuid },
            order_by: ['-id'],
          }),
        ),
      ),
      func2: join,
    },
  };
}
