/*
 * Shows the plans on sale, sells one for a member's own feeder, and lists the member's orders and
 * memberships. A purchase checks plan, membership and device in turn before placeOrder makes the
 * order. The lists narrow the records to the caller first and then leave filtering, sorting and
 * paging to listAnswer, which is told the filters that each list takes.
 */
import {
  forAnyone,
  forMembers,
  type Functions,
  listArguments,
  Refusal,
  type SignedIn,
  text,
} from '../base/registry';
import {
  deviceMembers,
  devices,
  face,
  isAtHome,
  listAnswer,
  type ListArguments,
  orders,
  vipPlans,
} from '../records';
import { membershipView } from '../feeder/views';
import { placeOrder, orderView } from '../shop/orders';

/**
 * Ownership is applied before the caller's filters, so no filter can reach another member's order.
 * Without an order argument, listAnswer gets no sort fields from here.
 */
const ownOrders = (args: ListArguments, { member }: SignedIn, order?: string[]) =>
  listAnswer(orders.all(({ hidden }) => hidden.member_uuid === member.uuid).map(orderView), args, {
    filters: ['uuid', 'data__type', 'data__state', 'data__is_work', 'data__created'],
    order,
  });

export const shopFunctions = {
  'auto_group_product.list': forAnyone(listArguments, (args) =>
    listAnswer(
      vipPlans.all().map((plan) => face(plan)),
      args,
      { filters: ['uuid', 'data__video_save_hours'], order: ['data__order'] },
    ),
  ),

  /** The first of the running plans tells the member's level. */
  'order.list': forMembers(listArguments, (args, caller) => ownOrders(args, caller, ['-data__vip_type'])),
  'order_user.list': forMembers(listArguments, (args, caller) => ownOrders(args, caller)),

  'order.vip_submit': forMembers(
    { product_uuid: text, device_member_uuid: text },
    ({ product_uuid, device_member_uuid }, caller) => {
      const product = vipPlans.get(product_uuid);
      if (!product) throw new Refusal('会员套餐不存在');
      const membership = deviceMembers.get(device_member_uuid);
      const { member } = caller;
      // The three conditions share one message: the feeder must have come home, the membership
      // must be the caller's, and it must be the owner's ('1') and not a share. The optional
      // chaining covers an unknown uuid.
      if (
        !isAtHome(membership) ||
        membership?.data.member_uuid !== member.uuid ||
        membership.data.auth !== '1'
      )
        throw new Refusal('只能为自己的设备购买会员');
      // Comes last, so the message about the demo device goes only to somebody who holds it as an
      // owner.
      if (devices.get(membership.data.device_uuid)?.data.device_type === 'virtual')
        throw new Refusal('虚拟体验暂不支持该功能');
      return { order: orderView(placeOrder({ member, product, membership })) };
    },
  ),

  /** The caller's own memberships. */
  'device_member.user_list': forMembers(listArguments, (args, { member }) => {
    // This list asks for is_active while a purchase asks isAtHome, so being listed here does not
    // by itself mean that a plan can be bought.
    const own = deviceMembers.all((it) => it.is_active && it.data.member_uuid === member.uuid);
    // A membership whose device record is gone is dropped, as membershipView needs the device; an
    // empty array adds nothing to a flatMap.
    const views = own.flatMap((it) => {
      const device = devices.get(it.data.device_uuid);
      return device ? [membershipView(it, device)] : [];
    });
    return listAnswer(views, args, { filters: ['data__auth', 'data__is_vip'] });
  }),
} satisfies Functions;
