/*
 * Checks how orders are paid by balance, payment app, bank transfer and on delivery, and what a
 * paid plan gives its buyer. Requests go through the API as a given person, while the payment
 * services' side is played by calling paymentDesk directly. All tests share one home, member and
 * device, so plans paid in one test are still running in the next.
 */
import { type ChargeData } from '#/records';

import { type Phone } from '../api/installations';
import { completeOrder, orderView, placeOrder } from './orders';
import { paymentDesk } from './payments';
import { charges } from '../api/operations/charges';
import { DAY, momentOf, type Order, siteusers, type VipPlan } from '../records';
import { ask, home, person } from '../test/fixture';

// Replaces the socket's push with one that does nothing, so no test needs a connection.
jest.mock('../base/socket', () => ({ push: () => {} }));

const { memberships, device } = home();
/**
 * The cast allows a plan with just the fields that placeOrder reads. Its 48 hours make it vip_type
 * 2.
 */
const plan = {
  uuid: 'plan',
  data: { name: '云视频', image: '', price: 1990, expire_days: 30, video_save_hours: 48 },
} as VipPlan;
const member = person('owner');
/**
 * Passing the membership is what makes this a plan order; the same product without it counts as
 * goods.
 */
const buy = () => placeOrder({ member, product: plan, membership: memberships.owner });
const membership = async () =>
  (await ask('owner', 'device.user_get', { uuid: device.uuid })).device_member.data;
const payByBalance = (who: string, { uuid }: Order) => ask(who, 'order_user.submit_money_pay', { uuid });
const setBalance = (money: number) =>
  siteusers.update(siteusers.byId(member.data.siteuser_id)!, { hidden: { money } });
const balance = () => siteusers.byId(member.data.siteuser_id)!.hidden.money;
const refused = (message: string) => expect.objectContaining({ status: 'error', message });

// Some tests fix Date.now, and the real clock must be back before the next one places its orders.
afterEach(() => jest.restoreAllMocks());

test('the balance pays an order once, for its buyer alone', async () => {
  const order = buy();
  // Less than the price of 1990, so the payment is refused and the order stays payable.
  setBalance(1000);
  expect(await payByBalance('owner', order)).toEqual(refused('余额不足'));
  setBalance(5000);
  expect(await payByBalance('family', order)).toEqual(refused('订单不存在'));
  expect(await payByBalance('owner', order)).toEqual({ status: 'success' });
  expect(await payByBalance('owner', order)).toEqual(refused('订单无需支付'));
  // 5000 - 1990 = 3010: neither the family member's attempt nor the second payment took anything.
  expect(balance()).toBe(3010);
});

/** What the charge of an order gives this person's payment app. */
const chargeData = (who: string, { hidden }: Order) =>
  charges['get/zolapp/get_zolapp_charge_data']!({ charge_id: hidden.charge_id }, {
    member: person(who),
  } as Phone) as { object: ChargeData };

test('a payment app pays what the chosen channel handed it, and nothing twice', async () => {
  const order = buy();
  // Taken before the channel changes, so the test holds two handles to one order: this id and the
  // later Alipay text.
  const { prepayid } = chargeData('owner', order).object.app_pay_params!;
  await ask('owner', 'payment.update_return_url', { order_id: order.data.order_id, channel: 'ALIPAY_APP' });
  const { app_pay_url } = chargeData('owner', order).object;
  expect(paymentDesk.look(app_pay_url)).toBe('云视频  ¥ 19.90');
  expect(() => chargeData('family', order)).toThrow('订单不存在');

  paymentDesk.pay(app_pay_url);
  // The older handle still finds the order by its charge id, but the order is complete by now and
  // checkPayable refuses it.
  expect(() => paymentDesk.pay({ prepayId: prepayid })).toThrow('订单无需支付');
  expect(() => paymentDesk.pay('out_trade_no=made-up')).toThrow('没有这笔订单');
  // Once paid, the answer holds the charge alone, with nothing left to pay with.
  expect(chargeData('owner', order).object).toEqual({
    charge: { paid: true, amount: 1990, lumapp_return_url: 'app_kestrino-vipcenter' },
  });
});

test('a plan begins where the one before it ends, and is over by the clock', async () => {
  // The plans paid in the tests above are still running, and their end is the baseline. The new
  // plan is of the same level, so it adds exactly 30 days to that end and leaves nothing waiting.
  const before = momentOf((await membership()).vip_expire);
  completeOrder(buy());
  const { is_vip, vip_type, vip_expire, vip_waiting } = await membership();
  expect([is_vip, vip_type, momentOf(vip_expire) - before]).toEqual([true, '2', 30 * DAY]);
  expect(vip_waiting).toBe(false);
  // A plan runs only while its end is later than now, so at the exact moment of its end it is
  // over.
  jest.spyOn(Date, 'now').mockReturnValue(momentOf(vip_expire));
  expect(await membership()).toMatchObject({ is_vip: false, vip_type: '0', vip_expire: '' });
});

test('an order closes after half an hour, but not while the maker looks for a transfer', async () => {
  const [forgotten, transferred] = [buy(), buy()];
  const voucher = { bank_remark: '小满', bank_images: [{ type: 'image', value: 'a.png', name: 'a.png' }] };
  const send = ({ uuid }: Order, more = {}) =>
    ask('owner', 'order_user.submit_bank_data', { uuid, ...voucher, ...more });
  expect(await send(transferred, { bank_images: [] })).toEqual(refused('请上传转账凭证'));
  expect(await send(transferred)).toEqual({ status: 'success' });

  // The clock stands still from here on, at least 30 minutes after both orders were placed, which
  // is enough because the limit itself counts as over.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 30 * 60_000);
  // Both are still stored as topay. The closed state is worked out from the clock, and the
  // reported transfer exempts the second order from it.
  expect([forgotten, transferred].map((order) => orderView(order).data)).toMatchObject([
    { state: 'cancel', _state_display: '已取消' },
    { state: 'topay', _state_display: '待审核' },
  ]);
  expect(await payByBalance('owner', forgotten)).toEqual(refused('订单已关闭'));
  // No transfer has been reported for this order yet, so there is no voucher to accept.
  expect(() => paymentDesk.acceptVoucher(forgotten.data.order_id)).toThrow('没有这张凭证');
  paymentDesk.acceptVoucher(transferred.data.order_id);
  expect(orderView(transferred).data).toMatchObject({ state: 'success', is_work: true });

  // Its money may have been sent in time.
  expect(await send(forgotten)).toEqual({ status: 'success' });
  // Reporting a transfer reopens the closed order, as stateOf then returns the stored state.
  expect(orderView(forgotten).data).toMatchObject({ state: 'topay', _state_display: '待审核' });
  expect(await send(transferred)).toEqual(refused('订单无需支付'));
});

test('goods can be paid on delivery, plans can not; what costs nothing is complete at once', async () => {
  // Bought without a membership, the plan becomes an order for goods.
  const goods = placeOrder({ member, product: plan });
  const onDelivery = ({ uuid }: Order) => ask('owner', 'order_user.create_action_codpay', { uuid });
  expect(await onDelivery(buy())).toEqual(refused('会员订单不支持货到付款'));
  expect(await onDelivery(goods)).toEqual({ status: 'success' });
  // Read from the object that placeOrder returned, so the update has to reach that same record.
  expect(goods.data.state).toBe('tosend');
  const gift = { ...plan, data: { ...plan.data, price: 0 } };
  // A price of 0 makes placeOrder complete the order itself, and a plan goes straight to success.
  expect(placeOrder({ member, product: gift, membership: memberships.owner }).data.state).toBe('success');
});
