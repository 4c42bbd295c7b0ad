import { isTransferReported, type OrderData, type OrderState, type OrderType } from '#/records';

import { Refusal } from '../base/registry';
import { newSecret } from '../base/secrets';
import { creditMembership } from '../partners/earnings';
import {
  chinaTime,
  DAY,
  type DeviceMember,
  deviceMembers,
  devices,
  face,
  isAtHome,
  type Member,
  momentOf,
  type Order,
  orders,
  store,
  type VipPlan,
} from '../records';

/** Whoever has not paid by then must order again. */
export const PAY_MINUTES = 30;

const TYPES: Record<OrderType, string> = {
  vip: '会员订单',
  product: '商品订单',
  groupon: '拼团订单',
  cut: '砍价订单',
  seckill: '秒杀订单',
  period: '周期购订单',
  membercard: '会员卡订单',
  charge: '充值订单',
  split: '分批付款订单',
};
const STATES: Record<OrderState, string> = {
  topay: '待付款',
  tosend: '待发货',
  send: '已发货',
  success: '已完成',
  cancel: '已取消',
};

interface Purchase {
  member: Member;
  product: {
    uuid: string;
    data: Pick<VipPlan['data'], 'name' | 'image' | 'price'> & Partial<VipPlan['data']>;
  };
  /** The owner's membership of the feeder that gets the plan; goods have none. */
  membership?: DeviceMember;
  created?: string;
}

/** A new order waits for its payment; one that costs nothing is complete at once. */
export function placeOrder({ member, product, membership, created = chinaTime() }: Purchase): Order {
  const { name, image, price, expire_days = 0, video_save_hours } = product.data;
  const order = orders.create(
    {
      order_id: created.replace(/\D/g, '').slice(0, 14) + String(orders.lastId + 1).padStart(4, '0'),
      type: membership ? 'vip' : 'product',
      state: 'topay',
      product_uuid: product.uuid,
      product_name: name,
      product_image: image,
      price,
      money: price,
      device_member_uuid: membership?.uuid ?? '',
      vip_type: membership ? (video_save_hours === 48 ? '2' : '1') : '',
      bank_remark: '',
      bank_images: [],
    },
    {
      created,
      hidden: {
        member_uuid: member.uuid,
        device_uuid: membership?.data.device_uuid ?? '',
        plan_days: expire_days,
        paid_at: '',
        work_end: '',
        charge_id: newSecret(),
        channel: 'WXPAY_APP',
      },
    },
  );
  return price ? order : completeOrder(order, created);
}

/**
 * What follows from a payment: goods are sent, or a plan begins. It prolongs one of its own level and waits for the end
 * of a higher one, as lower ones then wait for its own: each day that was paid for counts.
 */
export function completeOrder(order: Order, at = chinaTime()): Order {
  const { member_uuid, device_uuid, plan_days } = order.hidden;
  const { type, vip_type } = order.data;
  if (type !== 'vip') return orders.update(order, { data: { state: 'tosend' }, hidden: { paid_at: at } });
  const later = (time: string) => chinaTime(momentOf(time) + plan_days * DAY);
  const plans = plansOf(member_uuid, device_uuid).filter(({ hidden }) => hidden.work_end > at);
  const before = plans.find(({ data }) => data.vip_type >= vip_type);
  const work_end = later(before?.hidden.work_end ?? at);
  const waiting = plans.filter(({ data }) => data.vip_type < vip_type);
  const device = devices.get(device_uuid);
  return store.transaction(() => {
    for (const plan of waiting) orders.update(plan, { hidden: { work_end: later(plan.hidden.work_end) } });
    if (device) creditMembership(device, at);
    return orders.update(order, { data: { state: 'success' }, hidden: { paid_at: at, work_end } });
  });
}

/** The plans of an owner for a device, those that end last before the others. */
const plansOf = (member: string, device: string) =>
  orders
    .all(
      ({ hidden }) =>
        hidden.work_end !== '' && hidden.member_uuid === member && hidden.device_uuid === device,
    )
    .sort((one, other) => (one.hidden.work_end < other.hidden.work_end ? 1 : -1));

const isRunning = ({ hidden }: Order) => hidden.work_end > chinaTime();

/** The plan that an owner has on a device. It stays with both when the device is removed and added again. */
export function planOf({ data: { auth, member_uuid, device_uuid } }: DeviceMember) {
  const running = auth === '1' ? plansOf(member_uuid, device_uuid).filter(isRunning) : [];
  const [plan] = running.sort((one, other) => Number(other.data.vip_type) - Number(one.data.vip_type));
  return {
    is_vip: !!plan,
    vip_type: plan?.data.vip_type ?? '0',
    vip_expire: plan?.hidden.work_end ?? '',
    vip_waiting: running.some(({ data }) => data.vip_type !== plan?.data.vip_type),
  };
}

/** From when on the cloud has recordings of an owner's device: each level keeps a day more, and without a plan none. */
export const savedSince = (owner: DeviceMember): string =>
  chinaTime(Date.now() - Number(planOf(owner).vip_type) * DAY);

/** Whether the feeder that an order's plan is for is its buyer's no longer. */
function isFeederGone({ data }: Order): boolean {
  const membership = deviceMembers.get(data.device_member_uuid);
  return data.type === 'vip' && !(isAtHome(membership) && membership?.data.auth === '1');
}

/** Unpaid orders close by the clock, or with the feeder that they are for, unless a transfer waits to be looked at. */
export function stateOf(order: Order, isTransferred = isTransferReported(order.data)): OrderState {
  const { created, data } = order;
  const isOver = Date.now() >= momentOf(created) + PAY_MINUTES * 60_000;
  if (data.state !== 'topay' || isTransferred) return data.state;
  return isOver || isFeederGone(order) ? 'cancel' : 'topay';
}

/** An order as its buyer sees it. */
export function orderView(order: Order) {
  const { charge_id: id } = order.hidden;
  const state = stateOf(order);
  return face(order, {
    state,
    _state_display: isTransferReported(order.data) ? '待审核' : STATES[state],
    _type_display: TYPES[order.data.type],
    is_work: isRunning(order),
    order_id__toone: { id, _lum_pay_url: `charge?id=${id}` },
  } satisfies Partial<OrderData>);
}

/** The order, if this member may still pay it; if the money `isTransferred` already, however late that is told. */
export function payable(order: Order | undefined, member: Member | null, isTransferred?: boolean): Order {
  if (!order || order.hidden.member_uuid !== member?.uuid) throw new Refusal('订单不存在');
  checkPayable(order, isTransferred);
  return order;
}

export function checkPayable(order: Order, isTransferred?: boolean): void {
  const state = stateOf(order, isTransferred);
  if (state === 'cancel') throw new Refusal('订单已关闭');
  if (state !== 'topay') throw new Refusal('订单无需支付');
  // Only that of a reported transfer is still open.
  if (isFeederGone(order)) throw new Refusal('设备已删除，订单无法支付');
}
