import { type OrderData, type PaymentChannel } from '#/records';

import { collection, type Row } from '../collection';

/** A purchase, together with the charge through which it is paid. */
export type Order = Row<
  Required<Omit<OrderData, 'order_id__toone' | '_type_display' | '_state_display' | 'is_work'>>,
  OrderSecrets
>;
interface OrderSecrets {
  member_uuid: string;
  /** Of a cloud-video plan: its feeder, and its days. */
  device_uuid: string;
  plan_days: number;
  /** China times; empty until it is paid. `work_end` is when the plan ends. */
  paid_at: string;
  work_end: string;
  charge_id: string;
  /** The payment service that is asked next. */
  channel: PaymentChannel;
}

export const orders = collection<Order>('order');
