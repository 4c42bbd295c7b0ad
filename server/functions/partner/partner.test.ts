/*
 * Tests the partner shops from order to payout by asking the server's operations as different
 * people. Before each test the modules are loaded afresh and one shop is set up, with a manager
 * who has permissions and a clerk who has none. The helpers chain up: shop makes staff and
 * contract, send orders and delivers a device, stockIn binds it to the shop. Expected money is in
 * cents and follows from the rate of 30 % and the bonuses of the contract.
 */
import type * as Desk from '../../maker/partners';
import type * as Earnings from '../../partners/earnings';
import type * as Fixture from '../../test/fixture';

// No sockets are open in these tests, so pushes go nowhere.
jest.mock('../../base/socket', () => ({ push: () => {} }));

let server: typeof Fixture;
let agency: Fixture.records.ServiceAgency;
beforeEach(() => {
  // Drops the loaded modules, and with them the records they hold, so no test sees rows of
  // another. The imports above are types alone for this reason: a module imported at the top would
  // keep working on the old instance.
  jest.resetModules();
  server = jest.requireActual<typeof Fixture>('../../test/fixture');
  const { partnerLevels, deviceModels } = server.records;
  // The rate behind the sums below: 30 % of the device bonus of 5000 is 1500, of the member bonus
  // of 2000 it is 600.
  partnerLevels.create({ level: 1, pshop_rate: 30, threshold: 0 });
  deviceModels.create({ name: 'One', code: 'KSO01', image: 'one.webp' });
  // Has to come after the level above, which the shop refers to by its number.
  agency = shop('安心', {
    manager: ['pshop_stock_in', 'pshop_device_list', 'pshop_order_list', 'pshop_withdraw_submit'],
    clerk: [],
  });
});

/** A shop with a running contract, and its staff with what each may open. */
function shop(name: string, staff: Record<string, Fixture.records.PartnerRole['data']['permissions_keys']>) {
  const { contracts, members, partnerRoles, serviceAgencies } = server.records;
  const made = serviceAgencies.create({ name, level: 1 });
  // The key serves as nickname of the member and as name of the role, so tests can ask as
  // 'manager' or 'clerk'.
  for (const [nickname, permissions_keys] of Object.entries(staff)) {
    const role_uuid = partnerRoles.create({ name: nickname, permissions_keys }).uuid;
    members.update(server.person(nickname), { data: { service_agency_uuid: made.uuid, role_uuid } });
  }
  // Runs from 2020 to 2999, so it is in force whenever the tests run.
  contracts.create({
    service_agency_uuid: made.uuid,
    code: 'HT1',
    party_a: 'A',
    party_b: name,
    sign_date: '2020-01-01T00:00:00.000',
    start_date: '2020-01-01T00:00:00.000',
    end_date: '2999-12-31T23:59:59.999',
    device_bonus: 5000,
    member_bonus: 2000,
    eb_bonus: 500,
    file_path: 'contract-1.pdf',
  });
  return made;
}

/** The maker sends a device on an order of today. */
async function send(device: Fixture.records.Device, buyer = 'manager') {
  const { chinaDay, deliveries, deviceModels, deviceOrders } = server.records;
  const detail = [{ product_uuid: deviceModels.all()[0]!.uuid, quantity: 1 }];
  // Ordered through the real operation, so the buyer needs the permission for orders, and the
  // order lands in the buyer's own shop.
  const reply = await server.ask(buyer, 'device_order.submit', { detail, datetime: chinaDay() });
  expect(reply).toEqual({ status: 'success' });
  const order = deviceOrders.all().at(-1)!;
  // Confirmed by hand rather than with answerOrder, so that the delivery below can carry the very
  // device the test has prepared.
  deviceOrders.update(order, { data: { state: 'confirmed' } });
  const { service_agency_uuid } = order.data;
  // With stocked null the device is on its way: it belongs to the shop's order but still waits to
  // be bound.
  deliveries.create({
    service_agency_uuid,
    device_uuid: device.uuid,
    device_order_uuid: order.uuid,
    stocked: null,
  });
}

const stockIn = (device: Fixture.records.Device, who = 'manager') =>
  server.ask(who, 'service_agency.bind_device', { device_uuid: device.uuid });

test('a sold device moves all counters alike, and pays its shop once', async () => {
  const { partnerEvents } = server.records;
  // Already activated, so stocking it in is enough to earn the bonus.
  const { device } = server.home('KSO01P0001', { active_date: '2027-01-01T00:00:00.000' });
  const announce = (name: string) =>
    partnerEvents.create(
      {
        name,
        summary: '',
        image: '',
        banner_image: '',
        in_banner: false,
        start_date: '2020-01-01T00:00:00.000',
        end_date: '2999-12-31T23:59:59.999',
        description: '',
      },
      { hidden: { device_bonus: 1000 } },
    );
  const event = announce('双倍');
  // Joins the first event unless another is passed.
  const join = ({ uuid } = event) => server.ask('manager', 'pshop_event.join', { pshop_event_uuid: uuid });
  expect(await join()).toEqual({ status: 'success' });
  expect(await join()).toHaveProperty('message', '您已参与该活动');

  // Nothing has been delivered yet, so there is no delivery that could tie the device to the shop.
  expect(await stockIn(device)).toHaveProperty('message', '该设备不在本店的订单中');
  await send(device);
  // Reads the same facts from separate operations, so counters that drift apart show up. The clerk
  // may ask the first two, which need no permission; the order list needs the manager.
  const figures = async () => {
    const { service_agency } = await server.ask('clerk', 'service_agency.get');
    const { data } = (await server.ask('clerk', 'statistic_agg.list')).objects[0];
    const [order] = (await server.ask('manager', 'device_order.list')).objects;
    return {
      waiting: [
        service_agency.data.can_bind_count,
        data.device_inbind_count,
        order.data.quantity - order.data.bind_quantity,
      ],
      earned: [service_agency.data.balance, data.device_get_money],
    };
  };
  expect(await figures()).toEqual({ waiting: [1, 1, 1], earned: [0, 0] });
  expect(await stockIn(device)).toEqual({ status: 'success' });
  // The second attempt is refused before any credit, which the unchanged sum below confirms.
  expect(await stockIn(device)).toHaveProperty('message', '设备已绑定服务商');
  // 30 % of ¥50 and of the event's ¥10.
  expect(await figures()).toEqual({ waiting: [0, 0, 0], earned: [1800, 1800] });
  // Of one more event at the same time, the order is no further one.
  await join(announce('开箱有礼'));
  // Both events cover the same order, so each reports one device.
  const ordered = { device_quantity: 1, active_device_quantity: 1 };
  // The event joined last comes first. It has earned 0, because the bonus was credited before the
  // shop joined it, while the first has 30 % of 1000. The total of devices stays 1, not 2.
  expect(await server.ask('manager', 'pshop_event.get_summary', { state: 'doing' })).toMatchObject({
    objects: [{ data: { benifit: 0, ...ordered } }, { data: { benifit: 300, ...ordered } }],
    aggs: { sum__benifit: 300, sum__device_quantity: 1 },
  });
});

test('a membership that is prolonged is one member, and pays beside the activation', async () => {
  const { device } = server.home('KSO01P0001');
  await send(device);
  // Not activated yet, so this brings no activation money; that comes after active_date is set
  // below.
  await stockIn(device);
  // Loaded inside the test to get the instance that shares its records with the server of this
  // test.
  const { creditActivation, creditMembership } =
    jest.requireActual<typeof Earnings>('../../partners/earnings');
  creditMembership(device);
  // A second payment for the same device stands for the prolonging: it pays again but adds no
  // member.
  creditMembership(device);
  server.records.devices.update(device, { data: { active_date: '2027-01-01T00:00:00.000' } });
  creditActivation(device);
  // Unlike a membership, an activation pays once, however often it is credited.
  creditActivation(device);
  const { data } = (await server.ask('clerk', 'statistic_agg.list')).objects[0];
  // Two memberships at 600 make 1200, and one activation makes 1500.
  expect(data).toMatchObject({ total_vip_count: 1, vip_get_money: 1200, device_get_money: 1500 });
});

test('the maker sends each piece of an order once, under an id that nobody has', async () => {
  const { chinaDay, deviceModels, deviceOrders, devices } = server.records;
  const { answerOrder } = jest.requireActual<typeof Desk>('../../maker/partners');
  // Takes a device id whose number runs ahead of the row's own id, so that numbering new devices
  // simply by their row would run into it.
  server.home(`KSO01P${String(devices.lastId + 2).padStart(4, '0')}`);
  const detail = [{ product_uuid: deviceModels.all()[0]!.uuid, quantity: 3 }];
  await server.ask('manager', 'device_order.submit', { detail, datetime: chinaDay() });
  const order = deviceOrders.all()[0]!;
  const unconfirmed = async () =>
    (await server.ask('manager', 'device_order.get_summary')).summary.unconfirmed_quantity;
  expect(await unconfirmed()).toBe(3);
  answerOrder(order.id, true);
  // An order is answered once: neither a repeated yes nor a later no may change it or send devices
  // again.
  expect(() => answerOrder(order.id, true)).toThrow('这项申请已经处理过');
  expect(() => answerOrder(order.id, false)).toThrow('这项申请已经处理过');
  expect(() => answerOrder(order.id + 1, true)).toThrow('没有这项申请');
  expect(order.data.state).toBe('confirmed');
  expect(await unconfirmed()).toBe(0);
  // Asks for devices not yet stocked in, with the id in lower case to show that the search ignores
  // case.
  const { objects } = await server.ask('manager', 'auto_group_device.list', {
    filters: { data__bind_state: '0', data__device_id__icontains: 'kso01p' },
  });
  expect(objects).toHaveLength(3);
  // Three new devices and the one placed beforehand, with no id used twice.
  expect(new Set(devices.all().map(({ data }) => data.device_id)).size).toBe(4);

  // What the shop has in stock can be sold: a customer's phone finds it.
  await server.ask('manager', 'service_agency.bind_device', { device_uuid: objects[0].uuid });
  // Stocking in unpacks the device, so that one alone is found nearby, not the two still waiting.
  expect(server.radio.nearby().map(({ deviceId }) => deviceId)).toEqual([objects[0].data.device_id]);
});

test('those who run the shop withdraw what it has earned, and no more', async () => {
  // Earns 1500 cents once stocked in, which makes ¥15.00 the most that can be withdrawn.
  const { device } = server.home('KSO01P0001', { active_date: '2027-01-01T00:00:00.000' });
  await send(device);
  await stockIn(device);
  const withdraw = (amount: number) => server.ask('manager', 'withdraw.submit', { amount });
  // One cent too much: 1501 against 1500.
  expect(await withdraw(15.01)).toHaveProperty('message', '提现金额超过待分润金额');
  // Rounds up to one cent, so it gets past the check for zero and fails on its decimals.
  expect(await withdraw(0.005)).toHaveProperty('message', '提现金额最多两位小数');
  expect(await withdraw(-1)).toHaveProperty('message', '提现金额需大于0');
  // Rounds to 0 cents, so it is refused as nothing rather than for its decimals.
  expect(await withdraw(1e-7)).toHaveProperty('message', '提现金额需大于0');
  expect(await server.ask('clerk', 'withdraw.submit', { amount: 1 })).toHaveProperty('message', '暂无权限');
  expect(await withdraw(8.29)).toEqual({ status: 'success' });
  const { service_agency } = await server.ask('manager', 'service_agency.get');
  // 829 cents are gone from the balance, 1500 - 829 = 671, though nobody has paid them out yet.
  // The total ever earned stays as it was.
  expect(service_agency.data).toMatchObject({ history_balance: 1500, balance: 671 });
  // The same amount no longer fits into the 671 that are left.
  expect(await withdraw(8.29)).toHaveProperty('message', '提现金额超过待分润金额');
});

test('each sees and does what the role allows, in the own shop alone', async () => {
  shop('别家', { rival: ['pshop_stock_in', 'pshop_device_list', 'pshop_order_list'] });
  const { device } = server.home('KSO01P0001');
  await send(device);
  // The rival has the permission, so the refusal comes from the delivery, which belongs to the
  // other shop.
  expect(await stockIn(device, 'rival')).toHaveProperty('message', '该设备不在本店的订单中');
  // The permission is checked before the device is looked at, hence a different message.
  expect(await stockIn(device, 'clerk')).toHaveProperty('message', '暂无权限');
  expect(await server.ask('clerk', 'auto_group_device.list')).toHaveProperty('message', '暂无权限');
  expect(await server.ask('owner', 'service_agency.get')).toHaveProperty(
    'message',
    '当前账号不属于任何服务商',
  );

  // Naming the other shop in the filter must not open its orders: the manager finds the own order,
  // the rival nothing.
  const filters = { data__service_agency_uuid: agency.uuid };
  expect((await server.ask('manager', 'device_order.list', { filters })).objects).toHaveLength(1);
  expect((await server.ask('rival', 'device_order.list', { filters })).objects).toEqual([]);
  expect((await server.ask('rival', 'device_order.list')).objects).toEqual([]);
});

test('an own profile takes neither role nor account from its form', async () => {
  const before = server.person('clerk');
  // Mixes fields a member may change with ones that would grant a role, another account or a shop.
  const form = {
    nickname: 'clerk',
    avatar: 'a.webp',
    role_uuid: 'x',
    siteuser_id: 1,
    service_agency_uuid: 'y',
  };
  expect(await server.ask('clerk', 'member_admin.update_member', form)).toEqual({ status: 'success' });
  // The avatar alone has changed; the form still succeeds, with the other fields ignored.
  expect(server.person('clerk').data).toEqual({ ...before.data, avatar: 'a.webp' });
});

// 'one' stands for the existing model, whose uuid is known only once the test runs, and is
// followed by one quantity per line. Any other first item is sent as the line itself.
test.each([
  [[], '没有添加任何产品'],
  [[{ quantity: 1 }], '产品不存在'],
  [['one', 0], '产品数量需大于0且整数'],
  [['one', 1.5], '产品数量需大于0且整数'],
  [['one', '2'], '产品数量需大于0且整数'],
  [['one', 1, 1], '同一产品只能添加一次'],
])('an order with the lines %j is refused', async ([first, ...quantities], message) => {
  const { chinaDay, deviceModels } = server.records;
  const product_uuid = deviceModels.all()[0]!.uuid;
  // ['one', 1, 1] becomes two lines of the same product, and an empty row an order without lines.
  const detail =
    first === 'one' ? quantities.map((quantity) => ({ product_uuid, quantity })) : first ? [first] : [];
  const order = { detail, datetime: chinaDay() };
  expect(await server.ask('manager', 'device_order.submit', order)).toEqual({ status: 'error', message });
});
