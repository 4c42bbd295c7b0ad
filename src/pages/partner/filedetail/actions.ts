/*
 * Loads the material whose uuid came in the page's query, and keeps whether its file list is
 * unfolded. The request is a list query filtered by that uuid, and onlyOne turns its reply into
 * what dataLoad stores.
 */
import { type Material } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState, onlyOne } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';

import { openFile } from '../openFile';

export interface State extends DataState<Material> {
  /** The list of its files is open. */
  showintroduce: boolean;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  // toggle finds its field by the path 'state.showintroduce', so that string has to follow when
  // the field is renamed.
  const { request, toggle } = pageActions(context);

  return {
    actions: {
      onCreateState: (): State => ({ ...dataState(), showintroduce: false }),
      onShow: dataLoad(context, async () =>
        onlyOne(
          await request('auto_group_material.list', {
            aggs: {},
            limit: 0,
            offset: 0,
            filters: { uuid: context.query.uuid },
            order_by: [],
          }),
        ),
      ),
      func2: openFile(context),
      func3: toggle('state.showintroduce'),
    },
  };
}
