import { type DeviceMember, type Listed } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState } from '#/runtime/loadedData';
import { pageActions } from '#/runtime/pageActions';

export type State = DataState<Listed<DeviceMember>>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  const loadDevices = dataLoad(context, () =>
    request('device_member.user_list', {
      limit: 1000,
      offset: 0,
      filters: { data__auth: '1', data__is_vip: true },
      order_by: [],
      get_alive: false,
    }),
  );

  return { actions: { onCreateState: (): State => dataState(), onShow: loadDevices } };
}
