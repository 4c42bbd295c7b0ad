import { type Category, type Listed } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';

export type State = DataState<Listed<Category>>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const load = dataLoad(context, () =>
    request('auto_group_category.list', {
      aggs: {},
      limit: 100,
      offset: 0,
      filters: { data__type: 'todo' },
      order_by: ['data__order__float'],
    }),
  );

  const choose = (_: unknown, { context: { eventData } }: ActionPayload<unknown, string>) =>
    openPage('memorandum_create', { uuid: eventData });

  return { actions: { onCreateState: (): State => dataState(), onShow: load, choose } };
}
