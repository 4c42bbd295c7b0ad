import { type DeviceMember } from '../device';
import { type Order, type PaymentMethod, type VipPlan } from '../order';
import { type Listed } from './reply';

export interface ShopFunctions {
  'auto_group_product.list': Listed<VipPlan>;
  /** The member's own devices. */
  'device_member.user_list': Listed<DeviceMember>;
  'order.list': Listed<Order>;
  'order.vip_submit': { order: Order };
  'order_user.create_action_codpay': unknown;
  'order_user.list': Listed<Order>;
  'order_user.submit_bank_data': unknown;
  'order_user.submit_money_pay': unknown;
  'payment.list': Listed<PaymentMethod>;
  'payment.update_return_url': unknown;
}
