/*
 * Loads the message named by the uuid in the page's query and then reports it to the server as
 * read.
 */
import { type Message } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState, onlyOne } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export type State = DataState<Message>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  // The request is one for a list, so it is cut to one entry and passed through onlyOne.
  const load = dataLoad(context, async () =>
    onlyOne(
      await request('message.web_list', {
        aggs: {},
        limit: 1,
        offset: 0,
        filters: { uuid: context.query.uuid ?? '' },
        order_by: [],
      }),
    ),
  );

  async function onShow({ state }: StoreAction<State>) {
    await load({ state });
    // Without data there is no id to update, and a message already read is spared the request.
    if (!state.data || state.data.data.is_read) return;
    await request('auto_group_message.update', { id: state.data.id, formData: { is_read: true } });
  }

  return { actions: { onCreateState: dataState<Message>, onShow } };
}
