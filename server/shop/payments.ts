import { isRecord, Refusal } from '../base/registry';
import { orders } from '../records';
import { checkPayable, completeOrder } from './orders';

/** The order that a payment app was handed: Alipay as a text, WeChat as a record. */
function orderOf(handed: unknown) {
  const charge =
    typeof handed === 'string'
      ? new URLSearchParams(handed).get('out_trade_no')
      : isRecord(handed) && handed.prepayId;
  const order = orders.find(({ hidden }) => hidden.charge_id === charge);
  if (!order) throw new Refusal('没有这笔订单');
  return order;
}

/** Where money comes in. What can't be done is a `Refusal`. */
export interface PaymentDesk {
  /** What a payment app was handed an order for, and how much it is. */
  look(order: unknown): string;
  pay(order: unknown): void;
  /** The money of a bank transfer has been found; the order goes by its number. */
  acceptVoucher(order: unknown): void;
}

/** The payment services' side of an order. */
export const paymentDesk: PaymentDesk = {
  look(handed) {
    const { product_name, money } = orderOf(handed).data;
    return `${product_name}  ¥ ${(money / 100).toFixed(2)}`;
  },
  pay(handed) {
    const order = orderOf(handed);
    checkPayable(order);
    completeOrder(order);
  },
  acceptVoucher(number) {
    const order = orders.find(({ data }) => data.order_id === number && data.bank_remark !== '');
    if (!order) throw new Refusal('没有这张凭证');
    // Its money has come: the plan is there when the feeder comes back.
    if (order.data.state !== 'topay') throw new Refusal('订单无需支付');
    completeOrder(order);
  },
};
