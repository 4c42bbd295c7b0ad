import { type Category, type Listed } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';

export type State = DataState<Listed<Category>>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const load = dataLoad(context, () =>
    request('category.list', {
      limit: 1000,
      offset: 0,
      filters: { data__type: 'device_product' },
      order_by: [],
    }),
  );

  const choose = (_: unknown, { data: category }: ActionPayload<Category>) =>
    openPage('device_model_list', { category_uuid: category.uuid });

  return { actions: { onCreateState: (): State => dataState(), onShow: load, func6: choose } };
}
