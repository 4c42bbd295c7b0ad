import { type DeviceModel } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  items: DeviceModel[];
  /** Loading failed before there was anything to show. */
  isOffline: boolean;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const onCreateState = (): State => ({ items: [], isOffline: false });

  async function load({ state, commit }: Action) {
    const reply = await request('device_model.list', {
      limit: 1000,
      offset: 0,
      filters: { is_active: true },
      order_by: [],
    });
    if (reply.status === 'error') return commit('setState', { 'state.isOffline': !state.items.length });
    commit('setState', { 'state.items': reply.objects, 'state.isOffline': false });
  }

  function choose(_: Action, { context: { eventData: model } }: ActionPayload<unknown, DeviceModel>) {
    openPage('update_net', { mode: 'create', device_model_uuid: model.uuid });
  }

  return { actions: { onCreateState, onShow: load, func1: load, func3: choose } };
}
