import { type DeviceMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  /** The member's own devices that hold a plan; null before they are known. */
  items: DeviceMember[] | null;
  /** Why they could not be loaded. */
  failure: string;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);

  async function loadDevices({ state, commit }: StoreAction<State>) {
    const reply = await request('device_member.user_list', {
      limit: 1000,
      offset: 0,
      filters: { data__auth: '1', data__is_vip: true },
      order_by: [],
      get_alive: false,
    });
    if (reply.status !== 'error') commit('setState', { 'state.items': reply.objects, 'state.failure': '' });
    // What the page shows already may stay.
    else if (!state.items) commit('setState', { 'state.failure': reply.message || '操作错误！' });
  }

  return {
    actions: {
      onCreateState: (): State => ({ items: null, failure: '' }),
      onShow: loadDevices,
      func1: loadDevices,
    },
  };
}
