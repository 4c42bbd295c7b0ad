import { type DeviceModel, type Listed } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';

export type State = DataState<Listed<DeviceModel>>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const load = dataLoad(context, () =>
    request('device_model.list', { limit: 1000, offset: 0, filters: { is_active: true }, order_by: [] }),
  );

  const choose = (_: unknown, { context: { eventData: model } }: ActionPayload<unknown, DeviceModel>) =>
    openPage('update_net', { mode: 'create', device_model_uuid: model.uuid });

  return { actions: { onCreateState: (): State => dataState(), onShow: load, func3: choose } };
}
