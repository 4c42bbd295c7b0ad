import { chinaDay, chinaTime, DAY, vipPlans } from '../records';
import { placeOrder } from '../shop/orders';
import { ask, home, person } from '../test/fixture';

jest.mock('../base/socket', () => ({ push: () => {} }));

const { memberships } = home();
const plan = (price: number, video_save_hours: 24 | 48 = 48) =>
  vipPlans.create({
    name: '年卡',
    price,
    expire_days: 365,
    video_save_hours,
    remark: '',
    description: '',
    image: '',
    order: 1,
  });
const buy = (who: string, membership = memberships.owner, product_uuid = plan(1990).uuid) =>
  ask(who, 'order.vip_submit', { product_uuid, device_member_uuid: membership.uuid });
const ordersOf = async (who: string, filters = {}) =>
  (await ask(who, 'order_user.list', { lang: 'cn', limit: 5, offset: 0, filters })).objects;

test('a plan is sold for one’s own feeder only, and its order is nobody else’s', async () => {
  const { order } = await buy('owner');
  expect(order.data).toMatchObject({ state: 'topay', type: 'vip', money: 1990 });
  expect(await ordersOf('owner')).toHaveLength(1);
  expect((await ask('family', 'order.list', { filters: { uuid: order.uuid } })).objects).toEqual([]);

  const message = '只能为自己的设备购买会员';
  expect(await buy('family')).toEqual({ status: 'error', message });
  expect(await buy('family', memberships.family)).toEqual({ status: 'error', message });
  expect(await buy('owner', memberships.owner, 'gone')).toHaveProperty('message', '会员套餐不存在');
});

test('a smaller plan prolongs a larger one, whose level stays to its end', async () => {
  const running = async () =>
    (await ask('owner', 'device_member.user_list', { filters: { data__is_vip: true } })).objects;
  expect(await running()).toEqual([]);
  await buy('owner', memberships.owner, plan(0, 48).uuid);
  await buy('owner', memberships.owner, plan(0, 24).uuid);
  const [{ data }] = await running();
  expect(data).toMatchObject({ vip_type: '2', device_uuid: memberships.owner.data.device_uuid });
  expect(data.vip_expire.slice(0, 10)).toBe(chinaDay(Date.now() + 730 * DAY));

  const filters = { data__is_work: true, data__type: 'vip' };
  const { objects } = await ask('owner', 'order.list', { limit: 1, filters });
  expect(objects[0].data.vip_type).toBe('2');
});

test('orders are found by the days on which they were made', async () => {
  const created = chinaTime(Date.now() - 40 * DAY);
  const order = placeOrder({ member: person('owner'), product: plan(1990), created });
  const day = created.slice(0, 10);
  const filters = { data__created__gte: `${day}T00:00:00.000`, data__created__lt: `${day}T23:59:59.999` };
  expect(await ordersOf('owner', filters)).toEqual([expect.objectContaining({ uuid: order.uuid })]);
});
