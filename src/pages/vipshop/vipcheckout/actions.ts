import { type Reply, type VipPlan } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, type DataState, dataState, onlyOne } from '#/runtime/dataLoad';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { signInGate } from '#/runtime/signInGate';
import { type StoreAction } from '#/runtime/store';

import { deviceNames } from '../deviceNames';
import { shopText } from '../language';

export interface State extends DataState<VipPlan> {
  /** The member's own devices, by membership. */
  device_members: { label: string; value: string }[];
  device_member_uuid: string | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, openPage, reportRefusal, request, singleFlight, toast, withLoading } = pageActions(context);
  const isSignedIn = signInGate(context);

  const onCreateState = (): State => ({ ...dataState(), device_members: [], device_member_uuid: null });

  const loadPlan = async () =>
    onlyOne(
      await request('auto_group_product.list', {
        aggs: {},
        limit: 1,
        offset: 0,
        filters: { uuid: context.query.uuid ?? '' },
        order_by: [],
      }),
    );

  async function loadDevices(): Promise<Reply> {
    const member = await request('member.get_create_member');
    if (member.status === 'error') return member;
    const reply = await request('device_member.list', {
      limit: 100,
      offset: 0,
      filters: { data__member_uuid: member.object.uuid, data__auth: '1' },
      order_by: [],
    });
    if (reply.status === 'error') return reply;
    const names = deviceNames(reply.objects, context.t);
    const devices = reply.objects.map(({ uuid }, index) => ({ label: names[index]!, value: uuid }));
    const { state, patch } = context.store;
    // Who comes back finds the device that they chose.
    const chosen = devices.find(({ value }) => value === state.device_member_uuid) ?? devices[0];
    patch({
      device_members: devices,
      device_member_uuid: chosen?.value ?? null,
    });
    return reply;
  }

  /** Without the devices there is no plan either: their owner would be told to add one. */
  const load = dataLoad(context, async () => {
    const [plan, devices] = await Promise.all([loadPlan(), loadDevices()]);
    return devices.status === 'error' ? devices : plan;
  });

  async function onShow(action: Action, payload: ShowPayload) {
    if (await isSignedIn(payload)) await load(action);
  }

  const buy = singleFlight(async ({ state: { data: plan, device_member_uuid } }: Action) => {
    if (!plan) return;
    if (!device_member_uuid) return alert('提示', '请先添加设备后，再购买会员吧~');
    const reply = await withLoading(() =>
      request('order.vip_submit', { product_uuid: plan.uuid, device_member_uuid }),
    );
    if (reportRefusal(reply)) return;
    toast(shopText('操作成功'));
    // Whoever went back meanwhile finds the order in their list.
    openPage('payment', { uuid: reply.order.uuid });
  });

  return { actions: { onCreateState, onShow, func1: load, func2: buy } };
}
