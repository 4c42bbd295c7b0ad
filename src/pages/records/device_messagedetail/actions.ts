/*
 * Loads the messages of one device in pages of 15 into the list state that the screen draws.
 * Showing the page and pulling it down both reload; `more` asks for a further range with the same
 * filters.
 */
import { type Message } from '#/records';
import { type PageContext } from '#/runtime/context';
import { deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';

export type State = ListState<Message>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  const list = pagedList(context, 15, (range) =>
    request('message.web_list', {
      ...range,
      aggs: {},
      filters: { data__device_uuid: deviceUuidOf(context), data__type: '3' },
      order_by: [],
    }),
  );

  return {
    actions: {
      onCreateState: listState<Message>,
      onShow: list.reload,
      refresh: list.reload,
      more: list.more,
    },
  };
}
