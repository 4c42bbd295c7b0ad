/*
 * Checks how plans are sold, how their levels follow one another, how orders are searched and what
 * becomes of them when the feeder goes. The household is made once for the whole file, so orders
 * and plans carry over and the order of the tests matters. The first leaves one unpaid order
 * behind, the second starts with no plan running, and the last deletes the device.
 */
import { chinaDay, chinaTime, DAY, vipPlans } from '../records';
import { placeOrder } from '../shop/orders';
import { type DeviceMember } from '#/records';

import { ask, home, person } from '../test/fixture';

jest.mock('../base/socket', () => ({ push: () => {} }));

const { device, memberships } = home();
/**
 * In these tests 24 hours of kept video give level '1' and 48 hours give level '2'.
 */
const plan = (price: number, video_save_hours: 24 | 48 = 48, expire_days = 365) =>
  vipPlans.create({
    name: '年卡',
    price,
    expire_days,
    video_save_hours,
    remark: '',
    description: '',
    image: '',
    order: 1,
  });
/**
 * The default product is evaluated at each call, so each purchase without one gets a plan of its
 * own.
 */
const buy = (who: string, membership = memberships.owner, product_uuid = plan(1990).uuid) =>
  ask(who, 'order.vip_submit', { product_uuid, device_member_uuid: membership.uuid });
const ordersOf = async (who: string, filters = {}) =>
  (await ask(who, 'order_user.list', { lang: 'cn', limit: 5, offset: 0, filters })).objects;

test('a plan is sold for one’s own feeder only, and its order is nobody else’s', async () => {
  const { order } = await buy('owner');
  expect(order.data).toMatchObject({ state: 'topay', type: 'vip', money: 1990 });
  expect(await ordersOf('owner')).toHaveLength(1);
  // The family member names the exact uuid and still finds nothing.
  expect((await ask('family', 'order.list', { filters: { uuid: order.uuid } })).objects).toEqual([]);

  const message = '只能为自己的设备购买会员';
  // Neither the owner's membership in another's hands nor the family member's own share is enough
  // to buy.
  expect(await buy('family')).toEqual({ status: 'error', message });
  expect(await buy('family', memberships.family)).toEqual({ status: 'error', message });
  expect(await buy('owner', memberships.owner, 'gone')).toHaveProperty('message', '会员套餐不存在');
});

test('each level lasts as long as its own plans, the higher one first, and the lower one waits', async () => {
  // Reduces each membership with a running plan to its level, its last day and whether another
  // plan waits behind it.
  const running = async () => {
    const filters = { data__is_vip: true };
    const { objects } = await ask('owner', 'device_member.user_list', { filters });
    return objects.map(({ data }: DeviceMember) => [
      data.vip_type,
      data.vip_expire?.slice(0, 10),
      data.vip_waiting,
    ]);
  };
  const inDays = (count: number) => chinaDay(Date.now() + count * DAY);
  expect(await running()).toEqual([]);
  // A plan with the price 0 starts at once, without a call to pay.
  await buy('owner', memberships.owner, plan(0, 24, 365).uuid);
  expect(await running()).toEqual([['1', inDays(365), false]]);
  // The higher level takes over for its 30 days, and the longer plan of the lower level waits.
  await buy('owner', memberships.owner, plan(0, 48, 30).uuid);
  expect(await running()).toEqual([['2', inDays(30), true]]);
  // Another plan of the lower level changes nothing visible yet: its 30 days are added to the
  // waiting ones.
  await buy('owner', memberships.owner, plan(0, 24, 30).uuid);
  expect(await running()).toEqual([['2', inDays(30), true]]);

  const filters = { data__is_work: true, data__type: 'vip' };
  const { objects } = await ask('owner', 'order.list', { limit: 1, filters });
  // With a limit of 1 the higher level has to come first, though the lower one was bought before
  // and after it.
  expect(objects[0].data.vip_type).toBe('2');

  // The higher level takes 30 days and the lower one 365 + 30 after it, which makes 425. Day 31 is
  // thus past the change. Both days are worked out before the clock is replaced, because inDays
  // reads it.
  const [after, later] = [inDays(31), inDays(425)];
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse(`${after}T12:00:00+08:00`));
  expect(await running()).toEqual([['1', later, false]]);
  // Later tests need the real clock back.
  jest.restoreAllMocks();
});

test('orders are found by the days on which they were made', async () => {
  // Forty days back keeps this order apart from those that the other tests made today.
  const created = chinaTime(Date.now() - 40 * DAY);
  const order = placeOrder({ member: person('owner'), product: plan(1990), created });
  const day = created.slice(0, 10);
  const filters = { data__created__gte: `${day}T00:00:00.000`, data__created__lt: `${day}T23:59:59.999` };
  expect(await ordersOf('owner', filters)).toEqual([expect.objectContaining({ uuid: order.uuid })]);
});

test('a feeder that never came home gets no plan, and one that has gone none that was left unpaid', async () => {
  // This device is only registered and has not come home, so its membership is missing from the
  // list below and no plan can be bought for it.
  const { device_member } = await ask('owner', 'device.get_create', { device_id: 'KSO01T0009' });
  const { objects } = await ask('owner', 'device_member.list', { filters: { data__auth: '1' } });
  expect(objects.map(({ uuid }: DeviceMember) => uuid)).toEqual([memberships.owner.uuid]);
  expect(await buy('owner', device_member)).toHaveProperty('message', '只能为自己的设备购买会员');

  // Both orders must exist before the device is deleted; only the second gets a voucher.
  const [{ order: unpaid }, { order: transferred }] = [await buy('owner'), await buy('owner')];
  const bank_images = [{ value: 'a.png', name: 'a.png' }];
  await ask('owner', 'order_user.submit_bank_data', {
    uuid: transferred.uuid,
    bank_remark: '小满',
    bank_images,
  });
  await ask('owner', 'device.delete', { id: device.id });
  const pay = ({ uuid }: { uuid: string }) => ask('owner', 'order_user.submit_money_pay', { uuid });
  // The plain order was closed along with the device. The one with a voucher was not, but it
  // cannot be paid from the balance either, and its message says why.
  expect(await pay(unpaid)).toEqual({ status: 'error', message: '订单已关闭' });
  expect(await pay(transferred)).toEqual({ status: 'error', message: '设备已删除，订单无法支付' });
});
