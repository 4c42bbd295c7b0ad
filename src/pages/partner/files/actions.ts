/*
 * Fetches the materials of the type in the page's query and opens the detail page of a tapped one.
 * pagedList keeps the items and supplies both reload and more; the request itself has a fixed
 * offset of 0, which suits a list that comes in one piece.
 */
import { type Material, type MaterialType } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';

export type State = ListState<Material>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  // All at once: no type has many.
  const list = pagedList(context, Infinity, () =>
    request('auto_group_material.list', {
      aggs: {},
      limit: 0,
      offset: 0,
      filters: { data__type: context.query.type as MaterialType },
      order_by: [],
    }),
  );

  return {
    actions: {
      onCreateState: listState<Material>,
      onShow: list.reload,
      more: list.more,
      // The uuid of the row becomes the query of filedetail, which filters its own request by it.
      func9: (_: unknown, { context: { eventData: uuid } }: ActionPayload<unknown, string>) =>
        openPage('filedetail', { uuid }),
    },
  };
}
