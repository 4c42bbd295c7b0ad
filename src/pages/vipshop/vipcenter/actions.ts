import { type DeviceMember, type Listed } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { signInGate } from '#/runtime/signInGate';
import { type StoreAction } from '#/runtime/store';

export type State = DataState<Listed<DeviceMember>>;
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);
  const isSignedIn = signInGate(context);

  const loadDevices = dataLoad(context, () =>
    request('device_member.user_list', {
      limit: 1000,
      offset: 0,
      filters: { data__auth: '1', data__is_vip: true },
      order_by: [],
      get_alive: false,
    }),
  );

  async function onShow(action: Action, payload: ShowPayload) {
    if (await isSignedIn(payload)) await loadDevices(action);
  }

  return { actions: { onCreateState: (): State => dataState(), onShow, func1: loadDevices } };
}
