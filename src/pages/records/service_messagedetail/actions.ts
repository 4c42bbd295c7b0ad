import { type Message } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  item: Message | null;
  /** Why there is no message to show; empty when there is one, or it has yet to come. */
  failure: string;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  const onCreateState = (): State => ({ item: null, failure: '' });

  async function onShow({ commit }: StoreAction<State>) {
    const reply = await request('message.web_list', {
      aggs: {},
      limit: 1,
      offset: 0,
      filters: { uuid: context.query.uuid ?? '' },
      order_by: [],
    });
    if (reply.status === 'error')
      return commit('setState', { 'state.failure': reply.message || '操作错误！' });
    const [item] = reply.objects;
    if (!item) return commit('setState', { 'state.failure': '记录不存在' });
    commit('setState', { 'state.item': item, 'state.failure': '' });
    if (!item.data.is_read) {
      await request('auto_group_message.update', { id: item.id, formData: { is_read: true } });
    }
  }

  return { actions: { onCreateState, onShow } };
}
