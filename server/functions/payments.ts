/*
 * Lists the ways to pay and carries out the calls by which a member pays for an order or reports a
 * payment. Each call that touches an order passes it through payable first and writes only what
 * comes back from there. Cash on delivery moves the order on at once, a bank transfer only leaves
 * its voucher on the order, and a payment from the balance takes the money and completes the
 * order.
 */
import { type PaymentMethod, type VoucherPicture } from '#/records';

import {
  forAnyone,
  forMembers,
  type Functions,
  listOf,
  oneOf,
  recordOf,
  Refusal,
  text,
  textUpTo,
} from '../base/registry';
import { orders, siteusers } from '../records';
import { completeOrder, payable } from '../shop/orders';

/**
 * The position decides the id in payment.list (index + 1), so an entry put in the middle renumbers
 * those after it.
 */
const methods: Pick<PaymentMethod['data'], 'code' | 'name' | 'image'>[] = [
  { code: 'WXPAY', name: '微信支付', image: 'pay-wechat.webp' },
  { code: 'ALIPAY', name: '支付宝', image: 'pay-alipay.webp' },
  { code: 'BANK', name: '银行转账', image: 'pay-bank.webp' },
  { code: 'MONEY', name: '余额支付', image: 'pay-balance.webp' },
  { code: 'CODPAY', name: '货到付款', image: 'pay-delivery.webp' },
];
/**
 * Goes into the BANK entry alone: for the other codes the condition gives false, and spreading
 * false adds nothing.
 */
const account = {
  account_name: '深圳市凯斯诺科技有限公司',
  account_number: '4000 0000 0000 0000 000',
  account_bank: '示例银行深圳科技园支行',
};

const MAX_PICTURES = 6;

/**
 * The caller's value is kept twice, as value and as data.key; url is left empty here.
 */
const pictureOf = ({ value, name }: { value: string; name: string }): VoucherPicture => ({
  type: 'image',
  value,
  name,
  url: '',
  data: { key: value, name },
});

/** The ways to pay an order. Each is open to its buyer alone, and only while it waits for payment. */
export const paymentFunctions = {
  'payment.list': forAnyone({}, () => ({
    objects: methods.map((method, index) => ({
      id: index + 1,
      uuid: method.code,
      created: '2027-01-01T00:00:00.000',
      is_active: true,
      data: { ...method, platforms: [], ...(method.code === 'BANK' && account) },
    })),
    meta: { offset: 0, limit: methods.length, total_count: methods.length },
  })),

  /** Chooses the payment service to which the order's charge leads. */
  'payment.update_return_url': forMembers(
    { order_id: text, channel: oneOf('WXPAY_APP', 'ALIPAY_APP', 'BANK') },
    ({ order_id, channel }, { member }) => {
      // This call names the order by data.order_id, while the others look it up by uuid.
      const order = orders.find(({ data }) => data.order_id === order_id);
      orders.update(payable(order, member), { hidden: { channel } });
    },
  ),

  'order_user.create_action_codpay': forMembers({ uuid: text }, ({ uuid }, { member }) => {
    const order = payable(orders.get(uuid), member);
    if (order.data.type === 'vip') throw new Refusal('会员订单不支持货到付款');
    // The order skips completeOrder and goes straight to tosend, since no money has come in yet.
    orders.update(order, { data: { state: 'tosend' } });
  }),

  /**
   * The order stays unpaid until the maker has found the money; until then another voucher may replace this one. Money
   * that was sent can be reported however late.
   */
  'order_user.submit_bank_data': forMembers(
    { uuid: text, bank_remark: textUpTo(200), bank_images: listOf(recordOf({ value: text, name: text })) },
    ({ uuid, bank_remark, bank_images }, { member }) => {
      const order = payable(orders.get(uuid), member, true);
      // A remark of spaces alone counts as missing. One to six pictures pass, a seventh is
      // refused.
      if (!bank_remark.trim() || !bank_images.length || bank_images.length > MAX_PICTURES)
        throw new Refusal('请上传转账凭证');
      // The state is left alone, and a second report overwrites both fields of the first.
      orders.update(order, { data: { bank_remark, bank_images: bank_images.map(pictureOf) } });
    },
  ),

  'order_user.submit_money_pay': forMembers({ uuid: text }, ({ uuid }, { member, siteuser }) => {
    const order = payable(orders.get(uuid), member);
    // A balance of 5000 and an order of 1990 leave 3010. An exact match leaves 0 and passes; one
    // unit less gives -1 and is refused.
    const money = siteuser.hidden.money - order.data.money;
    if (money < 0) throw new Refusal('余额不足');
    // Nothing is awaited between reading the balance and writing it, so no other request can spend
    // the same money in between.
    siteusers.update(siteuser, { hidden: { money } });
    completeOrder(order);
  }),
} satisfies Functions;
