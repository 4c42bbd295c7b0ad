/*
 * Types the calls with which a member lists plans and orders, orders a plan for one device
 * membership, and pays. `order.vip_submit` returns the order that the payment calls then refer to;
 * those that share `Paid` differ only in what they add to it, such as the vouchers of a bank
 * transfer.
 */
import { type DeviceMember } from '../device';
import { type Order, type OrderData, type PaymentChannel, type PaymentMethod, type VipPlan } from '../order';
import { type VoucherPicture } from '../payment';
import { type Call, type None } from './call';
import { type List, type ListArguments, type Listed } from './list';

export interface ShopFunctions {
  'auto_group_product.list': List<VipPlan>;
  /** The member's own devices. */
  'device_member.user_list': Call<
    ListArguments<DeviceMember['data']> & { get_alive: false },
    Listed<DeviceMember>
  >;
  'order.list': List<Order>;
  'order.vip_submit': Call<{ product_uuid: string; device_member_uuid: string }, { order: Order }>;
  'order_user.create_action_codpay': Call<Paid>;
  'order_user.list': Call<
    ListArguments<OrderData & { created: string }> & { lang: ShopLanguage },
    Listed<Order>
  >;
  'order_user.submit_bank_data': Call<Paid & { bank_remark: string; bank_images: VoucherPicture[] }>;
  'order_user.submit_money_pay': Call<Paid>;
  'payment.list': Call<None, Listed<PaymentMethod>>;
  /** Chooses how an order is to be paid. */
  'payment.update_return_url': Call<{
    order_id: string;
    channel: PaymentChannel;
    paymethod_code: string;
    /**
     * A literal type: any other path is a compile error.
     */
    return_url: '/';
    lang: ShopLanguage;
  }>;
}

type ShopLanguage = 'cn' | 'en';

/** The order that is paid. */
interface Paid {
  /**
   * The payment choice above names its order by `order_id` instead.
   */
  uuid: string;
  lang: ShopLanguage;
}
