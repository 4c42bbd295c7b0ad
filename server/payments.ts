import { type PaymentDesk } from './bench/payments';
import { isRecord, Refusal } from './functions/registry';
import { checkPayable, completeOrder } from './orders';
import { orders } from './records';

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
    checkPayable(order);
    completeOrder(order);
  },
};
