import { type Category } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  items: Category[];
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, reportRefusal, request } = pageActions(context);

  async function onShow({ commit }: Action) {
    const reply = await request('auto_group_category.list', {
      aggs: {},
      limit: 100,
      offset: 0,
      filters: { data__type: 'todo' },
      order_by: ['data__order__float'],
    });
    if (!reportRefusal(reply)) commit('setState', { 'state.items': reply.objects });
  }

  const choose = (_: Action, { context: { eventData } }: ActionPayload<unknown, string>) =>
    openPage('memorandum_create', { uuid: eventData });

  return { actions: { onCreateState: (): State => ({ items: [] }), onShow, choose } };
}
