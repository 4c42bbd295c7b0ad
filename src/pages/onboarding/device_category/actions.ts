import { type Category } from '#/records';
import { groupByInitial, type InitialGroup } from '#/records/initials';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  items: InitialGroup<Category>[];
  /** Loading failed before there was anything to show. */
  isOffline: boolean;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const onCreateState = (): State => ({ items: [], isOffline: false });

  async function load({ state, commit }: Action) {
    const reply = await request('category.list', {
      limit: 1000,
      offset: 0,
      filters: { data__type: 'device_product' },
      order_by: [],
    });
    if (reply.status === 'error') return commit('setState', { 'state.isOffline': !state.items.length });
    commit('setState', { 'state.isOffline': false });
    if (reply.objects.length) commit('setState', { 'state.items': groupByInitial(reply.objects) });
  }

  const choose = (_: Action, { data: category }: ActionPayload<Category>) =>
    openPage('device_model_list', { category_uuid: category.uuid });

  return { actions: { onCreateState, onShow: load, func1: load, func6: choose } };
}
