import { type Member, vipLevel, type VipPlan } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { signInGate } from '#/runtime/signInGate';
import { type StoreAction } from '#/runtime/store';

/** Hours that the cloud keeps, and the level that such a plan gives. */
export const tabs = [
  { id: '24', name: vipLevel(1) },
  { id: '48', name: vipLevel(2) },
];

export interface State extends ListState<VipPlan> {
  tab: string;
  member: Member | null;
  vip_type?: string;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, reportRefusal, request } = pageActions(context);
  const isSignedIn = signInGate(context);

  const onCreateState = (): State => ({ ...listState(), tab: '24', member: null });

  const plans = pagedList(context, 16, (range) =>
    request('auto_group_product.list', {
      ...range,
      aggs: {},
      filters: { data__video_save_hours: Number(context.store.state.tab) as 24 | 48 },
      order_by: [],
    }),
  );

  async function loadMember({ patch }: Action) {
    const reply = await context.app.run('member.get_create_member');
    if (reportRefusal(reply)) return;
    patch({ member: reply.object });
    const orders = await context.app.run('order.list', {
      limit: 1,
      offset: 0,
      filters: { data__is_work: true, data__type: 'vip' },
      order_by: [],
    });
    if (orders.status === 'error') return;
    patch({ vip_type: orders.objects[0]?.data.vip_type ?? '0' });
  }

  async function onShow({ dispatch }: Action, payload: ShowPayload) {
    if (await isSignedIn(payload)) await Promise.all([plans.reload(), dispatch('func7')]);
  }

  const checkOut = (_: Action, { context: { eventData } }: ActionPayload<unknown, string>) =>
    openPage('vipcheckout', { uuid: eventData });

  return {
    actions: {
      onCreateState,
      onShow,
      refresh: plans.restart,
      handlePullRefresh: plans.reload,
      handleScrollToLower: plans.more,
      clickItem: checkOut,
      func7: loadMember,
      func8: () => openPage('vipcenter'),
      openOrders: () => openPage('orderlist'),
    },
  };
}
