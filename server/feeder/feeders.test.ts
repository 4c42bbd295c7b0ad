/*
 * Drives a whole feeder server from the outside: tests send operations as named people, turn a
 * faked clock, lay hands on the feeders and then read answers, records and pushed events. Each
 * test gets a freshly loaded server through `beforeEach`, held in `server` and `stop`; some start
 * it again to play a restart. Since modules are loaded anew each time, server code is imported
 * here as types and used as values through `server`. Pushes land in the shared list `events`,
 * which tests empty just before the step whose events they count. Nothing moves by itself: planned
 * feedings, updates and connections happen while `seconds` or `minutes` turns the clock.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import os from 'node:os';
import path from 'node:path';

import { type Member } from '../records';
import type * as Fixture from '../test/fixture';

/**
 * A push as the mock below keeps it; beyond `type` the fields differ from event to event.
 */
type Event = Record<string, unknown> & { type: string };

/** 2027-03-05 is a Friday. */
const at = (text: string) => Date.parse(`${text}:00.000+08:00`);
/**
 * Timers that fall due on the way fire inside this call, in their order, so a test can look at
 * `events` right after it.
 */
const seconds = (count: number) => jest.advanceTimersByTime(count * 1000);
const minutes = (count: number) => seconds(count * 60);

/**
 * The buffet numbers differ from the defaults of `newFeedConfig`, so a test that compares the
 * whole plan also notices when a sent part is replaced by its default. Entries should be given in
 * ascending time where the stored plan is compared, since `readFeedConfig` sorts them.
 */
const plan = (...entries: [time: string, weight: number, more?: object][]) => ({
  timerMode: {
    isOpen: 1,
    data: entries.map(([time, weight, more]) => ({
      time,
      weight,
      week: [1, 2, 3, 4, 5, 6, 7],
      isOpen: true,
      ...more,
    })),
  },
  buffetMode: { isOpen: 2, data: { autoOutWeight: 12, minWeight: 8, maxWeight: 300, securityBypass: true } },
  catFoodMode: {
    isOpen: true,
    data: [{ startTime: '02:00', endTime: '06:00', week: [1, 2, 3, 4, 5, 6, 7] }],
  },
});

/**
 * Holds one entry for each receiver, so an event told to three members stands here three times. It
 * belongs to the test and outlives a reload of the server's modules, which is why it has to be
 * emptied by hand.
 */
const events: [nickname: string, event: Event][] = [];
// Jest lifts this call above the imports; `events` is looked up only when something is pushed, and
// by then it exists. The replacement stays in force after `jest.resetModules()`, so a restarted
// server pushes into the same list.
jest.mock('../base/socket', () => ({
  push: (member: Member, event: Event) => events.push([member.data.nickname, event]),
}));
/** Types of the events that one member heard, oldest first. */
const heard = (nickname: string) => events.filter(([to]) => to === nickname).map(([, { type }]) => type);

/** A server of its own for each test, and once more for each restart in one. */
let server: typeof Fixture;
/**
 * Ends the server that was started last; a test that starts another on the same data calls it
 * first.
 */
let stop: () => Promise<void>;
/**
 * Given a folder, the server takes up what an earlier one left there; the tests on disk build on
 * that.
 */
async function startServer(folder?: string) {
  // Without this the fixture would come from the module cache, together with the records and
  // feeders of the server before.
  jest.resetModules();
  events.length = 0;
  // Must come after the reset, so that the fixture and all it imports are fresh and belong
  // together.
  server = jest.requireActual<typeof Fixture>('../test/fixture');
  stop = await server.start(folder);
}

/**
 * The first device on a person's home page, or undefined when they have none; the tests of parting
 * and claiming rely on that undefined.
 */
const card = async (nickname: string) =>
  (await server.ask(nickname, 'device_member.main_list', { page: '1', limit: 100, offset: 0, order_by: [] }))
    .deviceItems[0];

beforeEach(async () => {
  // The clock is faked before the server starts, so that its timers are set on the faked one.
  // `nextTick` and `setImmediate` stay real, or asynchronous work that waits for them would hang.
  // The times in the tests count from this 10:00: after `minutes(1)` it is 10:01.
  jest.useFakeTimers({ now: at('2027-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  await startServer();
});
afterEach(async () => {
  // Stops the server while the clock is still faked, because its timers belong to that clock.
  await stop();
  jest.useRealTimers();
});

describe('a plan', () => {
  it('set for the next minute feeds, counts on the card and reaches every member', async () => {
    const { device, memberships } = server.home();
    await server.ask('owner', 'device.update_auto_feed', { mode: 'timer', device_uuid: device.uuid });
    // Two entries for 10:01: `readFeedConfig` keeps the later one, so a single portion of 12 grams
    // is expected, neither 15 nor 27.
    await server.ask('owner', 'mqtt.send_feed_config', {
      data: plan(['10:01', 15], ['10:01', 12]),
      device_member_uuid: memberships.owner.uuid,
    });
    // Drops whatever setting the mode and the plan has pushed, so that the exact lists below hold
    // the feeding alone.
    events.length = 0;
    minutes(1);

    for (const nickname of ['owner', 'family', 'viewer']) {
      expect(await card(nickname)).toMatchObject({
        data: { _foodCount: 1, _eatWeight: 0, words: '10:01 定时出粮 12克', plate_food_weight: 12 },
      });
      // Compares the whole list: the order counts, and a second telling of the same feeding would
      // fail.
      expect(heard(nickname)).toEqual(['deviceStatusUpdate', 'deviceEatUpdate']);
    }
    // Compares with `toEqual`, so a field too many fails as well. The inner `code` is '1' for a
    // feeding that worked; the failing ones further down carry '0'.
    expect(events[0]![1]).toEqual({
      type: 'deviceStatusUpdate',
      device_id: 'KSO01T0001',
      data: {
        motorStatus: 1,
        plateFoodWeight: 12,
        remainFoodStatus: 1,
        foodSensor: 1,
        plateStatus: 1,
        privacyMode: 0,
      },
      payload: { clientid: 'KSO01T0001', payload: { action: 'outFoodReport', code: '1', weight: 12 } },
    });

    // Ten hours lead to 20:01, still the same day, so the sums of the day still hold the feeding.
    // Meanwhile the pet has emptied the bowl: 12 grams eaten, 0 left.
    minutes(10 * 60);
    const { aggs, food_reports } = await server.ask('family', 'device_member.main_list', {
      page: '2',
      uuid: device.uuid,
    });
    expect(food_reports).toMatchObject([{ data: { type: '3', weight: 12 } }]);
    expect(aggs).toMatchObject([
      { data: { type: 'eat', weight: 12 } },
      { data: { type: 'food', count: 1, weight: 12 } },
    ]);
    expect((await card('owner')).data).toMatchObject({ _eatWeight: 12, plate_food_weight: 0 });
  });

  it('is one for all members: the last to write it wins, and the feeder follows', async () => {
    const { device, memberships } = server.home();
    await server.ask('owner', 'device.update_auto_feed', { mode: 'timer', device_uuid: device.uuid });
    await server.ask('owner', 'mqtt.send_feed_config', {
      data: plan(['11:00', 15]),
      device_member_uuid: memberships.owner.uuid,
    });
    // A second way to write the plan, through the sender's own membership. It replaces the owner's
    // plan as a whole instead of adding to it.
    await server.ask('family', 'device_member.update', {
      id: memberships.family.id,
      formData: { feed_config: plan(['11:30', 11], ['11:45', 10, { isOpen: 2 }]) },
    });
    // Up to 12:00 the replaced plan would have given 15 grams at 11:00. The new one gives 11 grams
    // at 11:30, and its entry for 11:45 is switched off: one dispensing, 11 grams.
    minutes(120);

    const { device_member } = await server.ask('owner', 'device.user_get', { uuid: device.uuid });
    // The owner reads back what family wrote, with the switch of 11:45 still the number 2 and not
    // turned into false.
    expect(device_member.data.feed_config).toEqual(plan(['11:30', 11], ['11:45', 10, { isOpen: 2 }]));
    expect(server.feeders.list()[0]!.today).toMatchObject({ dispensings: 1, dispensedGrams: 11 });
  });

  it('rests for a day when paused, and in another mode', async () => {
    const { device, memberships } = server.home();
    const set = (name: string, mode: unknown) =>
      server.ask('family', `device.${name}`, { mode, device_uuid: device.uuid });
    await set('update_auto_feed', 'timer');
    // The membership in the arguments names the feeder, not the sender: family sends this with the
    // owner's uuid.
    await server.ask('family', 'mqtt.send_feed_config', {
      data: plan(['11:00', 10], ['12:00', 10], ['00:00', 10]),
      device_member_uuid: memberships.owner.uuid,
    });
    await set('switch_catfood_mode', 1);
    expect((await card('viewer')).data.feed_type).toBe('cat_food');
    // It is 11:01 now, and the portion of 11:00 has fallen into the pause.
    minutes(61);
    expect(server.feeders.list()[0]).toMatchObject({ pausedToday: true, today: { dispensings: 0 } });
    await set('switch_catfood_mode', 2);
    // It is 12:01: the portion of 12:00 came, the one missed at 11:00 is not made up for, hence 1
    // and not 2.
    minutes(60);
    expect(server.feeders.list()[0]).toMatchObject({ pausedToday: false, today: { dispensings: 1 } });

    await set('switch_catfood_mode', 1);
    // Leads to 00:01 of the next day. The pause has ended by itself at midnight, in time for the
    // portion of 00:00, and the count of the new day is 1.
    minutes(12 * 60);
    expect((await card('viewer')).data).toMatchObject({ feed_type: 'timer', _foodCount: 1 });

    events.length = 0;
    // The feeder is in this mode already, so nothing changes and nobody is told.
    await set('update_auto_feed', 'timer');
    expect(events).toEqual([]);
    await set('update_auto_feed', 'manual');
    // From 00:01 to 00:01 a day later. The count covers the new day alone, so a portion at 00:00
    // is what would show here if the plan still ran.
    minutes(24 * 60);
    expect(server.feeders.list()[0]!.today.dispensings).toBe(0);
  });
});

describe('a feeding from the app', () => {
  // Any membership of the home will do to name the feeder, so the first record is taken. It is
  // looked up at the call, as no server exists yet when the tests are declared.
  const feed = (nickname = 'family', weight = 10) =>
    server.ask(nickname, 'mqtt.send_app_feed', {
      weight,
      device_member_uuid: server.records.deviceMembers.all()[0]!.uuid,
    });

  // Each trouble is a function for the same reason: the table is built before `server` is set.
  test.each<[string, (id: string) => void]>([
    ['an empty store', (id) => server.feeders.fillStore(id, 0)],
    ['a jam', (id) => server.feeders.set(id, { jammed: true })],
    ['no bowl', (id) => server.feeders.set(id, { bowl: 'out' })],
  ])('that fails for %s is told by event, and leaves no record', async (_, trouble) => {
    server.home();
    trouble('KSO01T0001');
    events.length = 0;
    // The answer is a success although no food falls: it tells that the command went out, and the
    // outcome follows as an event.
    expect(await feed()).toEqual({ status: 'success' });
    // There is no `deviceEatUpdate` here, unlike after a feeding that worked, since no record was
    // made.
    expect(heard('owner')).toEqual(['deviceStatusUpdate']);
    expect(events[0]![1]).toMatchObject({
      payload: { payload: { action: 'outFoodReport', code: '0', weight: 0 } },
    });
    expect((await card('owner')).data).toMatchObject({ _foodCount: 0, words: '' });
  });

  it('gives what the store still holds, and warns every member once', async () => {
    server.home();
    // Of the 10 grams asked for, the first feeding gives the 7 that are left and the second gives
    // none: one record, 7 grams in all.
    server.feeders.fillStore('KSO01T0001', 7);
    await feed();
    await feed();
    // Time for warnings to be repeated, if they were.
    minutes(5);
    expect((await card('owner')).data).toMatchObject({ _foodCount: 1, remain_food_status: '3' });
    expect(server.feeders.list()[0]!.today.dispensedGrams).toBe(7);
    const { count_aggs } = await server.ask('viewer', 'member.get_user_message', {});
    // One warning that the store is low and one that it is empty. With three members this makes
    // the six messages below, first the three of the one kind, then the three of the other.
    expect(count_aggs.type3_count).toBe(2);
    expect(server.records.messages.all().map(({ data }) => data.summary)).toEqual([
      ...Array<string>(3).fill('粮桶内余粮不足，记得及时补充哦'),
      ...Array<string>(3).fill('粮桶内无粮，请及时添加'),
    ]);
  });

  it('needs the feeder online', async () => {
    server.home();
    server.feeders.set('KSO01T0001', { isConnected: false });
    // Here the answer itself refuses, in contrast to the troubles above, where the command still
    // reaches the feeder.
    expect(await feed()).toEqual({ status: 'error', message: '设备已离线' });
  });
});

// Each row gives the text of the warning, what brings it about, and who receives it, in the order
// of the records. The last row sets back a term kept on the owner's membership, one day from 03-04
// and so over on the 5th, and the owner alone is warned.
test.each<[string, (home: ReturnType<typeof Fixture.home>) => void, receivers: string[]]>([
  [
    '出粮通道宠粮堆积，请及时清理',
    () => server.feeders.set('KSO01T0001', { piled: true }),
    ['owner', 'family', 'viewer'],
  ],
  [
    '称重碗异常，请检查称重碗',
    () => server.feeders.set('KSO01T0001', { bowl: 'faulty' }),
    ['owner', 'family', 'viewer'],
  ],
  [
    '称重碗数值也许有误差，请配平一次称重碗',
    () => server.feeders.set('KSO01T0001', { scaleError: -20 }),
    ['owner', 'family', 'viewer'],
  ],
  [
    '干燥剂用尽，请及时更换',
    ({ memberships }) =>
      server.records.deviceMembers.update(memberships.owner, {
        hidden: { dryer: { days: 1, day: '2027-03-04' } },
      }),
    ['owner'],
  ],
])('warns once: %s', (text, trouble, receivers) => {
  // The home has to exist before the trouble is made; its memberships are handed on for the row
  // that needs them.
  trouble(server.home());
  minutes(3);
  const { messages, members } = server.records;
  // A repeated warning would list a nickname twice, so this checks both who is told and that it
  // happens once.
  expect(
    messages
      .all(({ data }) => data.summary === text)
      .map(({ data }) => members.get(data.member_uuid)!.data.nickname),
  ).toEqual(receivers);
});

it('an offline feeder goes on by its last plan, and tells later', async () => {
  const { device, memberships } = server.home();
  const device_member_uuid = memberships.owner.uuid;
  await server.ask('owner', 'device.update_auto_feed', { mode: 'timer', device_uuid: device.uuid });
  await server.ask('owner', 'mqtt.send_feed_config', { data: plan(['10:30', 10]), device_member_uuid });
  events.length = 0;
  // From here the feeder runs on what it holds itself: timer mode with 10 grams at 10:30.
  server.feeders.set('KSO01T0001', { isConnected: false });
  // Four ways to change plan or mode, each refused while offline. If the server took one in
  // silence, it would show a plan that the feeder does not follow.
  for (const [name, args] of [
    ['mqtt.send_feed_config', { data: plan(['10:40', 20]), device_member_uuid }],
    ['device_member.update', { id: memberships.owner.id, formData: { feed_config: plan() } }],
    ['device.update_auto_feed', { mode: 'manual', device_uuid: device.uuid }],
    ['device.switch_catfood_mode', { mode: 1, device_uuid: device.uuid }],
  ] as const)
    expect(await server.ask('owner', name, args)).toEqual({ status: 'error', message: '设备已离线' });
  // At 10:45 the feeder has fed, but the server cannot know: the card still counts 0 and names
  // 10:00 as the last sign of life.
  minutes(45);
  expect((await card('owner')).data).toMatchObject({
    _isAlive: false,
    _lastAlive: '2027-03-05T10:00:00.000',
    _foodCount: 0,
  });

  server.feeders.set('KSO01T0001', { isConnected: true });
  // The first entry stems from the loss of the connection, the other three from its return, when
  // the feeding is told after the fact.
  expect(heard('viewer')).toEqual([
    'deviceOffLine',
    'deviceConnect',
    'deviceStatusUpdate',
    'deviceEatUpdate',
  ]);
  // The record carries the moment of the feeding, 10:30, not 10:45, when the server heard of it.
  expect(server.records.foodReports.all()).toMatchObject([
    { created: '2027-03-05T10:30:00.000', data: { weight: 10 } },
  ]);
  // Shows that none of the refused changes came through: neither 10:40, nor the empty plan, nor
  // the manual mode.
  expect(server.feeders.list()[0]!.nextFeeding).toBe('2027-03-06T10:30:00.000');
});

it('tells that midnight has ended the pause of a day', async () => {
  const { device } = server.home();
  await server.ask('owner', 'device.switch_catfood_mode', { mode: 1, device_uuid: device.uuid });
  events.length = 0;
  // Stops at 23:59, one minute before the pause ends; the two minutes after that lead to 00:01.
  minutes(14 * 60 - 1);
  expect(heard('viewer')).toEqual([]);
  minutes(2);
  expect(heard('viewer')).toEqual(['deviceMemberUpdate']);
});

it('tells that the pause holds again when the clock is put back before midnight', async () => {
  const { device } = server.home();
  await server.ask('owner', 'device.switch_catfood_mode', { mode: 1, device_uuid: device.uuid });
  // The feeder's clock now says 00:01 of the next day, so the pause is over for it. Set back to
  // 10:00, it is in the paused day again, and members must hear of that too.
  server.feeders.forward(device.data.device_id, 14 * 60 + 1);
  events.length = 0;
  server.feeders.resetClock(device.data.device_id);
  expect(heard('viewer')).toContain('deviceMemberUpdate');
});

describe('who may do what', () => {
  type Home = ReturnType<typeof Fixture.home>;
  // Arguments are built from the home, because its uuids and ids exist only once a test has made
  // it. The list names those who may; the others must be refused.
  const operations: Record<string, [(home: Home) => Record<string, unknown>, allowed: string[]]> = {
    'device.user_get': [({ device }) => ({ uuid: device.uuid }), ['owner', 'family', 'viewer']],
    'device.update': [
      ({ device }) => ({ id: device.id, as_admin: true, formData: { name: '新名字' } }),
      ['owner', 'family'],
    ],
    'device.update_auto_feed': [
      ({ device }) => ({ mode: 'timer', device_uuid: device.uuid }),
      ['owner', 'family'],
    ],
    'device.switch_catfood_mode': [
      ({ device }) => ({ mode: 1, device_uuid: device.uuid }),
      ['owner', 'family'],
    ],
    'mqtt.send_feed_config': [
      ({ memberships }) => ({ data: plan(), device_member_uuid: memberships.owner.uuid }),
      ['owner', 'family'],
    ],
    'mqtt.send_app_feed': [
      ({ memberships }) => ({ weight: 10, device_member_uuid: memberships.owner.uuid }),
      ['owner', 'family'],
    ],
    'mqtt.send_trim': [
      ({ memberships }) => ({ device_member_uuid: memberships.owner.uuid }),
      ['owner', 'family'],
    ],
    'mqtt.send_camera_set': [
      ({ memberships }) => ({ status: 1, device_member_uuid: memberships.owner.uuid }),
      ['owner', 'family'],
    ],
    'mqtt.set_operate_device_camera': [
      ({ memberships }) => ({ switchStatus: 'on', device_member_uuid: memberships.owner.uuid }),
      ['owner', 'family'],
    ],
    'device.delete': [({ device }) => ({ id: device.id, as_admin: true }), ['owner']],
  };

  test.each(Object.entries(operations))('%s', async (name, [args, allowed]) => {
    const home = server.home();
    // All four ask in the same home, from the least rights to the most. The owner comes last
    // because `device.delete` succeeds for the owner, and anyone asking afterwards would no longer
    // find the device.
    for (const nickname of ['stranger', 'viewer', 'family', 'owner']) {
      // The nickname stands on both sides so that a failing comparison shows whose turn it was.
      expect([nickname, await server.ask(nickname, name, args(home))]).toEqual([
        nickname,
        allowed.includes(nickname)
          ? expect.objectContaining({ status: 'success' })
          : { status: 'error', message: '暂无权限' },
      ]);
    }
  });

  it('a plan sent by a viewer changes nothing, also by way of their own membership', async () => {
    const { device, memberships } = server.home();
    // A harmless field travels along with the plan. The whole update is refused, so `dryer_days`
    // keeps its 28 instead of becoming 3.
    const reply = await server.ask('viewer', 'device_member.update', {
      id: memberships.viewer.id,
      formData: { dryer_days: 3, feed_config: plan(['11:00', 15]) },
    });
    expect(reply).toEqual({ status: 'error', message: '暂无权限' });
    const { device_member } = await server.ask('viewer', 'device.user_get', { uuid: device.uuid });
    expect(device_member.data).toMatchObject({ dryer_days: 28, feed_config: { timerMode: { data: [] } } });
  });

  // Ids can be written out because every test starts with fresh records: 1 exists once `home()`
  // has run, 99 does not. A name made of spaces counts as no name.
  test.each([
    ['device.update', { id: 1, formData: { name: '  ' } }, '请输入设备名称'],
    ['device.update', { id: 99, formData: { name: 'x' } }, '设备不存在'],
    ['device.update_auto_feed', { mode: 'unset', device_uuid: 'x' }, '参数错误'],
    ['device_member.delete', { id: 1 }, '暂无权限'],
    ['device_member.delete', { id: 99 }, '记录不存在'],
    ['device_member.main_list', { page: '2', uuid: 'x' }, '设备不存在'],
    ['device_member.update', { id: 1, formData: { feed_config: { timerMode: {} } } }, '喂食计划格式错误'],
  ])('%s refuses %j', async (name, args, message) => {
    server.home();
    expect(await server.ask('owner', name, args)).toEqual({ status: 'error', message });
  });
});

describe('parting', () => {
  it('a deleted device vanishes for everybody, and its next owner finds nothing of the last one', async () => {
    const { device } = server.home();
    // Leaves a food report, so that there is something to wipe. The feeder is then offline when it
    // is deleted, and must lose its network and mode all the same.
    server.feeders.pressButton('KSO01T0001');
    server.feeders.set('KSO01T0001', { isConnected: false });
    minutes(2);
    events.length = 0;
    await server.ask('owner', 'device.delete', { id: device.id });

    for (const nickname of ['owner', 'family', 'viewer']) {
      expect(await card(nickname)).toBeUndefined();
      expect(events).toContainEqual([
        nickname,
        { type: 'deviceMemberUpdate', action: 'delete', device_id: 'KSO01T0001' },
      ]);
    }
    const { foodReports, messages, devices } = server.records;
    // The records are gone themselves, not just hidden from the former members, so a next owner
    // cannot come upon them.
    expect([foodReports.all(), messages.all()]).toEqual([[], []]);
    // The feeder goes on existing without an owner, and so does the record of its device, checked
    // below under the same uuid.
    expect(server.feeders.list()).toMatchObject([{ hasOwner: false, network: null, mode: 'unset' }]);
    expect(devices.get(device.uuid)?.data).toMatchObject({ device_member_uuid: '', auto_feed_type: 'unset' });
  });

  it('a share ends by either side, and comes back under its old uuid', async () => {
    const { device, memberships } = server.home();
    // One share is given up by the sharer, the other is taken back by the owner; the owner's own
    // membership is untouched by both.
    await server.ask('family', 'device_member.delete', { id: memberships.family.id });
    await server.ask('owner', 'device_member.delete', { id: memberships.viewer.id });
    expect([await card('family'), await card('viewer')]).toEqual([undefined, undefined]);
    expect(await card('owner')).toMatchObject({ uuid: device.uuid, _auth: '1' });

    // Joining again takes up the former membership instead of making a second one for the same
    // person and device.
    expect(server.join(server.person('family'), device, '2').uuid).toBe(memberships.family.uuid);
    expect(await card('family')).toMatchObject({ _auth: '2' });
  });
});

describe('a feeder from its box', () => {
  const ID = 'KSO01F0001';
  // A network within reach and its matching password; tests spread these into a message and
  // override single fields.
  const NETWORK = { wifiSsid: '我的家', wifiPwd: 'kestrino2027' };

  /** What a phone tells it over Bluetooth, in pieces that cut letters in two. */
  function tell(data: object): void {
    const message = Buffer.from(JSON.stringify({ action: 'wifiNetworkConfigure', seq: 'k3x', qos: 1, data }));
    // Each Chinese letter of the network's name takes three bytes, so the receiver has to join the
    // pieces before it decodes them. The last piece may be shorter, as `subarray` stops at the end
    // of the buffer.
    for (let at = 0; at < message.length; at += 20) server.radio.write(ID, message.subarray(at, at + 20));
  }

  /** The first step of the app; returns what it then sends. */
  async function claim(nickname: string) {
    // The spaces around the id are meant: the server must find the device without them, and the
    // message below uses the id from its answer.
    const { device, device_member } = await server.ask(nickname, 'device.get_create', {
      device_id: ` ${ID} `,
    });
    return {
      deviceID: device.data.device_id,
      mobileUuid: device_member.uuid,
      serviceUrls: 'localhost:1883',
      userId: `${device_member.data.siteuser_id}`,
      ...NETWORK,
    };
  }

  beforeEach(() => {
    server.seedBoxes();
    events.length = 0;
  });

  it('comes online in the home that it is given, and feeds there', async () => {
    expect(server.radio.nearby()).toContainEqual({ deviceId: ID, hotspot: 'kr_01F0001' });
    const request = await claim('owner');
    // A claim alone does not put the feeder on the home page; it has to come online, or its member
    // has to store a network, as a later test shows.
    expect(await card('owner')).toBeUndefined();
    tell(request);
    seconds(5);
    expect(heard('owner')).toEqual(['deviceConnect', 'deviceStatusUpdate', 'deviceMemberUpdate']);
    expect((await card('owner')).data).toMatchObject({
      device_id: ID,
      _isAlive: true,
      active_date: expect.stringContaining('2027-03-05T10:00'),
    });
    // Having a network, it no longer offers itself to phones nearby.
    expect(server.radio.nearby()).not.toContainEqual(expect.objectContaining({ deviceId: ID }));
    // Once it is at home, a claim by somebody outside is refused, whereas before that the last
    // claim wins.
    expect(await server.ask('family', 'device.get_create', { device_id: ID })).toEqual({
      status: 'error',
      message: '设备已被其他用户绑定',
    });
  });

  it('belongs to the last who claimed it, until one of them gives it a network', async () => {
    const first = await claim('owner');
    const second = await claim('family');
    // The message made from the first claim is out of date, because family has claimed since. It
    // brings the feeder into nobody's list, and the feeder still accepts the second message
    // afterwards.
    server.radio.configure('kr_01F0001', first);
    seconds(5);
    expect([await card('owner'), await card('family')]).toEqual([undefined, undefined]);
    expect(server.radio.configure('kr_01F0001', second)).toEqual({ code: 1 });
    seconds(5);
    expect((await card('family')).data.device_id).toBe(ID);
  });

  // Each row spoils one field of a message that would otherwise work, so the failure can be put
  // down to that field.
  test.each<[string, object]>([
    ['a wrong password', { wifiPwd: 'kestrino' }],
    ['an unknown network', { wifiSsid: 'cellar' }],
    ['no server', { serviceUrls: 'null:1883' }],
    ["somebody else's id", { userId: '99' }],
    ["another feeder's id", { deviceID: 'KSO01F0002' }],
  ])('stays offline with %s', async (_, wrong) => {
    tell({ ...(await claim('owner')), ...wrong });
    // One second longer than the tests above allow a right message, so that being offline is not
    // just being slow.
    seconds(6);
    expect(await card('owner')).toBeUndefined();
  });

  it('is listed offline once its member has stored a network, also if it never comes', async () => {
    await claim('owner');
    // Asking again as the same member gives back the device and membership of the first claim;
    // their ids are needed here, and `claim` does not return them.
    const { device, device_member } = await server.ask('owner', 'device.get_create', { device_id: ID });
    const formData = { wifi_ssid: '我的家', wifi_pwd: 'kestrino' };
    await server.ask('owner', 'device_member.update', { id: device_member.id, formData });
    expect((await card('owner')).data).toMatchObject({ device_id: ID, _isAlive: false });
    // Adds a sharer, to show that a new claim by somebody else ends the shares along with the
    // ownership.
    server.join(server.person('viewer'), server.records.devices.get(device.uuid)!, '2');
    // Whoever has it beside them may still claim it, and shares it with nobody.
    events.length = 0;
    await claim('family');
    expect(heard('owner')).toEqual(['deviceMemberUpdate']);
    expect([await card('owner'), await card('viewer')]).toEqual([undefined, undefined]);
  });

  it('belongs to its owner also when a sharer brought it home', async () => {
    await claim('owner');
    const { device, device_member } = await server.ask('owner', 'device.get_create', { device_id: ID });
    const formData = { wifi_ssid: '我的家', wifi_pwd: 'kestrino' };
    await server.ask('owner', 'device_member.update', { id: device_member.id, formData });
    server.join(server.person('family'), server.records.devices.get(device.uuid)!, '2');
    // Family's message brings the feeder online, in another network than the one the owner stored.
    // It still belongs to the owner, whose membership keeps its own network name and counts as at
    // home.
    tell({ ...(await claim('family')), wifiSsid: 'Guest' });
    seconds(5);
    expect((await card('owner')).data).toMatchObject({ device_id: ID, _isAlive: true });
    const membership = server.records.deviceMembers.get(device_member.uuid)!;
    expect([membership.data.wifi_ssid, server.records.isAtHome(membership)]).toEqual(['我的家', true]);

    // Those that were brought home before have no mark.
    server.records.deviceMembers.update(membership, { hidden: { wifi_known: false } });
    // The claim is still refused with the mark taken away, so the refusal does not hang on the
    // mark alone.
    const claimed = await server.ask('viewer', 'device.get_create', { device_id: ID });
    expect(claimed).toEqual({ status: 'error', message: '设备已被其他用户绑定' });
    expect((await card('owner')).data._isAlive).toBe(true);
  });

  it('may refuse, stay silent or be out of reach', async () => {
    const request = await claim('owner');
    server.feeders.set(ID, { radio: 'refusing' });
    // The two ways in report a refusal differently: writing over Bluetooth throws, configuring
    // through the hotspot answers with code 0.
    expect(() => tell(request)).toThrow(RangeError);
    expect(server.radio.configure('kr_01F0001', request)).toEqual({ code: 0 });
    server.feeders.set(ID, { radio: 'silent' });
    // A silent feeder gives null, which is no answer rather than an error.
    expect(server.radio.write(ID, Buffer.from('{}'))).toBeNull();
    server.feeders.set(ID, { radio: 'away' });
    expect(server.radio.nearby()).not.toContainEqual(expect.objectContaining({ deviceId: ID }));
  });

  it('can be given another home after its reset key', async () => {
    tell(await claim('owner'));
    seconds(5);
    server.feeders.pressReset(ID);
    expect((await card('owner')).data._isAlive).toBe(false);
    // The same owner claims it anew; the reset took the feeder's network, not the right to bring
    // it home again.
    tell({ ...(await claim('owner')), wifiSsid: 'Guest' });
    seconds(5);
    expect(server.feeders.list().find(({ deviceId }) => deviceId === ID)).toMatchObject({
      online: true,
      network: 'Guest',
    });
  });
});

describe('firmware', () => {
  let update: (nickname?: string) => Promise<unknown>;
  const tips = async (nickname: string, device_uuid: string) => {
    const { main, mcu } = (await server.ask(nickname, 'version.judge_version_tip', { device_uuid })).object;
    return [main, mcu];
  };
  // Takes one member's events, as each report is pushed to several and would otherwise be counted
  // more than once.
  const reports = () =>
    events.flatMap(([to, { type, data }]) =>
      to === 'owner' && type === 'deviceUpdateProcess' ? [data as { process: number; msg?: string }] : [],
    );

  it('updates one part after the other, and tells how far it has come', async () => {
    const { versions } = server.records;
    for (const [ota_type, code] of [['main', 'V1.10.0'] as const, ['mcu', 'V2.0.1'] as const]) {
      versions.create({ type: 'OTA', ota_type, code, order: 1, summary: '', file_path: `${code}.bin` });
    }
    // The part before the bar is the main program, the part after it the mcu. As plain text
    // V1.10.0 would sort before V1.9.3, so offering it as newer cannot rest on text order.
    const { device, memberships } = server.home('KSO01T0001', { version: 'V1.9.3|V2.0.0' });
    const device_member_uuid = memberships.owner.uuid;
    update = (nickname = 'family') =>
      server.ask(nickname, 'version.handle_firmware_update', { device_member_uuid });

    // Both parts have a newer release, yet a viewer gets no tip.
    expect([await tips('owner', device.uuid), await tips('viewer', device.uuid)]).toEqual([
      [true, true],
      [false, false],
    ]);
    expect(await update()).toEqual({ status: 'success' });
    events.length = 0;
    // Half a minute in, the update is still running, so a second request is turned away. After a
    // whole minute it is through.
    seconds(30);
    expect(await update()).toEqual({ status: 'error', message: '设备升级中，请稍后' });
    seconds(30);
    const figures = reports().map(({ process }) => process);
    // Compared with a sorted copy: the progress may stand still but must not fall back. The copy
    // is needed because `sort` changes the array it is called on.
    expect(figures).toEqual([...figures].sort((one, other) => one - other));
    // It says nothing while it restarts.
    expect([figures.at(-2), figures.at(-1)]).toEqual([88, 100]);
    expect(heard('owner')).toEqual(expect.arrayContaining(['deviceOffLine', 'deviceConnect']));
    // One request updates one part: the main program is new, the mcu still V2.0.0 until the next
    // request.
    expect((await card('owner')).data.version).toBe('V1.10.0|V2.0.0');

    server.feeders.set('KSO01T0001', { failsUpdate: true });
    await update();
    seconds(60);
    expect(reports().at(-1)).toMatchObject({ process: 0, msg: '升级失败，请重试' });
    // After the failure the mcu is still offered, and the main program, already up to date, is
    // not.
    expect(await tips('owner', device.uuid)).toEqual([false, true]);
    // The test does not take `failsUpdate` back, and yet this attempt succeeds: the switch spoils
    // a single update.
    await update();
    seconds(60);
    expect((await card('owner')).data.version).toBe('V1.10.0|V2.0.1');
    expect(await update()).toEqual({ status: 'error', message: '目前是最新版本' });
  });
});

it('flashes released programs only, and is back online once it has told the end', async () => {
  const { memberships } = server.home('KSO01T0001', { version: 'V1.10.0|V2.0.0' });
  const release = { type: 'OTA', ota_type: 'mcu', code: 'V2.0.1', order: 1, summary: '' } as const;
  server.records.versions.create({ ...release, file_path: '', mcu_file_path: 'mcu.bin' });
  const flash = (otaPath: string) =>
    server.ask('owner', 'mqtt.send_device_firmware', {
      otaPath,
      version: 'V2.0.1',
      updateType: 1,
      device_member_uuid: memberships.owner.uuid,
    });
  // The path has to be that of a released program; a path that no release names is refused before
  // anything is flashed.
  expect(await flash('other.bin')).toEqual({ status: 'error', message: '固件版本不存在' });
  expect(await flash('mcu.bin')).toEqual({ status: 'success' });
  events.length = 0;
  seconds(60);
  const told = events.flatMap(([to, event]) => (to === 'owner' ? [event] : []));
  // Without a report of 100 percent this is -1, `told[-1]` is undefined and the next check fails,
  // as it should.
  const end = told.findIndex(({ data }) => (data as { percent?: number } | undefined)?.percent === 100);
  expect(told[end]).toMatchObject({ type: 'deviceUpdate', data: { updateType: 1, type: 2 } });
  // Looks from the final report onwards, so a connection made earlier in the update cannot pass
  // for the one after it.
  expect(told.slice(end).map(({ type }) => type)).toContain('deviceConnect');
  expect((await card('owner')).data.version).toBe('V1.10.0|V2.0.1');
});

describe('the demo device', () => {
  it('comes and goes with the switch, is told once and takes no commands', async () => {
    const { members } = server.records;
    const owner = server.person('owner');
    members.update(owner, { data: { virtual_play: true } });
    await server.ask('owner', 'device_conn.prepare_devices');
    // The second call finds the device in place and returns early, hence one event and not two.
    await server.ask('owner', 'device_conn.prepare_devices');
    expect(heard('owner')).toEqual(['deviceMemberUpdate']);
    const demo = await card('owner');
    expect(demo.data).toMatchObject({ device_type: 'virtual', _isAlive: true, _foodCount: 2 });
    expect(
      await server.ask('owner', 'mqtt.send_app_feed', {
        weight: 10,
        device_member_uuid: demo.current_device_member.uuid,
      }),
    ).toEqual({ status: 'error', message: '虚拟体验暂不支持该功能' });

    // Deleting also turns the member's switch off; otherwise the next `prepare_devices` would
    // bring the device straight back. That is why the switch is set again below.
    await server.ask('owner', 'device.delete', { id: demo.id });
    await server.ask('owner', 'device_conn.prepare_devices');
    expect(await card('owner')).toBeUndefined();
    members.update(owner, { data: { virtual_play: true } });
    await server.ask('owner', 'device_conn.prepare_devices');
    // The record was kept under the device id built from the member's id, so switching on again
    // finds it and keeps the uuid.
    expect((await card('owner')).uuid).toBe(demo.uuid);
  });
});

describe('the bench', () => {
  it('moves the clock forward: hours of the plan happen now, and count today', async () => {
    const { device, memberships } = server.home();
    await server.ask('owner', 'device.update_auto_feed', { mode: 'timer', device_uuid: device.uuid });
    await server.ask('owner', 'mqtt.send_feed_config', {
      data: plan(['00:00', 10], ['12:30', 15]),
      device_member_uuid: memberships.owner.uuid,
    });
    events.length = 0;
    // From 10:00 on the 5th to 01:00 on the 6th the feeder passes 12:30 and 00:00: 15 + 10 = 25
    // grams. Both count as today's, though a midnight of the feeder's clock lies between them.
    expect(server.feeders.forward('KSO01T0001', 15 * 60)).toMatchObject({
      clock: '2027-03-06T01:00:00.000',
      clockAhead: 900,
      today: { dispensings: 2, dispensedGrams: 25 },
    });
    // Two feedings lived through in one leap are told as one pair of events, not as two.
    expect(heard('family')).toEqual(['deviceStatusUpdate', 'deviceEatUpdate']);
    expect((await card('owner')).data._foodCount).toBe(2);

    expect(server.feeders.resetClock('KSO01T0001').clock).toBe('2027-03-05T10:00:00.000');
    // The clock is back at 10:00 and reaches 13:00, so 12:30 comes a second time and makes the
    // third dispensing.
    minutes(3 * 60);
    expect(server.feeders.list()[0]!.today.dispensings).toBe(3);
  });

  it('refuses what no hand can do', () => {
    server.home();
    // Checked by its message: the error class belongs to the freshly loaded modules, and an import
    // of it here would be a different class.
    expect(() => server.feeders.pressButton('KSO01T0002')).toThrow('No feeder');
    expect(() => server.feeders.forward('KSO01T0001', -5)).toThrow(RangeError);
    // NaN is neither below nor above a bound; `between` refuses it because it asks whether the
    // value lies inside and negates that.
    expect(() => server.feeders.fillStore('KSO01T0001', NaN)).toThrow(RangeError);
  });
});

describe('on disk', () => {
  let folder: string;
  beforeEach(() => {
    folder = mkdtempSync(path.join(os.tmpdir(), 'feeders-'));
  });
  afterEach(() => rmSync(folder, { recursive: true, force: true }));

  it('a kill loses nothing and feeds nothing twice; the plan has gone on meanwhile', async () => {
    await startServer(path.join(folder, 'first'));
    const { device, memberships } = server.home();
    await server.ask('owner', 'device.update_auto_feed', { mode: 'timer', device_uuid: device.uuid });
    await server.ask('owner', 'mqtt.send_feed_config', {
      data: plan(['10:30', 10], ['12:30', 15], ['18:30', 20]),
      device_member_uuid: memberships.owner.uuid,
    });
    // Sets the date without firing timers. The two seconds then carry the clock across 10:30, so
    // the folder is copied a second and a half after the feeding.
    jest.setSystemTime(at('2027-03-05T10:29') + 59_500);
    seconds(2);
    const before = server.feeders.list()[0];

    // What a killed process leaves behind is the folder as it stands.
    cpSync(path.join(folder, 'first'), path.join(folder, 'second'), { recursive: true });
    // Comes after the copying, so whatever an orderly stop still writes cannot reach the copy.
    await stop();
    await startServer(path.join(folder, 'second'));
    expect(server.feeders.list()[0]).toEqual(before);
    // Long enough for the restarted feeder to repeat 10:30 if it had forgotten that it already
    // fed.
    seconds(90);
    // Cuts the year and the seconds off, which leaves `03-05T10:30`.
    const fed = () =>
      server.records.foodReports.all().map(({ created, data }) => [created.slice(5, 16), data.weight]);
    expect(fed()).toEqual([['03-05T10:30', 10]]);

    await stop();
    // The server is down from about 10:31 to 18:00. On its start 12:30 is added with its own time,
    // 10:30 is not repeated, and 18:30 is still to come.
    jest.setSystemTime(at('2027-03-05T18:00'));
    await startServer(path.join(folder, 'second'));
    const meanwhile = [
      ['03-05T10:30', 10],
      ['03-05T12:30', 15],
    ];
    expect(fed()).toEqual(meanwhile);
    minutes(45);
    expect(fed()).toEqual([...meanwhile, ['03-05T18:30', 20]]);
  });

  test.each(['2027-03-12T00:05', '2027-03-12T14:00'])(
    'the demo world is alive again at %s, after a week',
    async (now) => {
      await startServer(folder);
      // `seedFeeders` returns the function that does the seeding, hence the second pair of
      // brackets.
      server.seedFeeders({ owner: server.person('owner'), family: server.person('family') })();
      // Stopped before the date leaps, so the week passes with no server running and has to be
      // filled in at the next start.
      await stop();
      jest.setSystemTime(at(now));
      await startServer(folder);

      const { feeders, records } = server;
      const [living, study, grandma] = feeders.list();
      for (const home of [living, grandma]) {
        expect(home).toMatchObject({ online: true, storeGrams: expect.any(Number) });
        expect(home!.storeGrams).toBeGreaterThan(0);
        expect(home!.today.dispensings).toBeGreaterThan(0);
        expect(home!.today.eatenGrams).toBeGreaterThan(0);
      }
      // The offline feeder must stay as it is; catching up must not bring it to life.
      expect(study).toMatchObject({ online: false, today: { dispensings: 0 } });

      const times = records.foodReports
        .all(({ data }) => data.device_uuid === living!.uuid)
        .map(({ created }) => created);
      // Two reports with the same moment would mean that a stretch of time was lived through
      // twice.
      expect(new Set(times).size).toBe(times.length);
      const days = new Set(times.map((time) => time.slice(0, 10)));
      // Each day from the seeding on the 5th up to the 12th must have a feeding, so the catching
      // up leaves no gap.
      for (let day = 5; day <= 12; day += 1) {
        expect(days).toContain(`2027-03-${String(day).padStart(2, '0')}`);
      }
    },
  );

  it('the password of the home network is neither kept nor shown', async () => {
    await startServer(folder);
    const { device, memberships } = server.home();
    await server.ask('owner', 'device_member.update', {
      id: memberships.owner.id,
      formData: { wifi_ssid: 'attic', wifi_pwd: 'very-secret-9' },
    });
    const answers = [
      await server.ask('owner', 'device.user_get', { uuid: device.uuid }),
      await server.ask('owner', 'device_member.main_list', { page: '1' }),
    ];
    // Proves that the answers do carry the network, without which the check for the password below
    // would show nothing.
    expect(JSON.stringify(answers)).toContain('attic');
    expect(JSON.stringify(answers)).not.toContain('very-secret-9');
    expect(readFileSync(path.join(folder, 'records.jsonl'), 'utf8')).not.toContain('very-secret-9');
    // Nor does a sharer learn which network it is.
    expect(
      JSON.stringify(await server.ask('family', 'device_member.main_list', { page: '1' })),
    ).not.toContain('attic');
  });
});

test.each(['2027-03-05T00:01', '2027-03-05T14:00'])('the seed is alive at %s', async (now) => {
  // The server has started at 10:00; the date is moved before seeding, because the made-up history
  // has to end at this moment.
  jest.setSystemTime(at(now));
  server.seedFeeders({ owner: server.person('owner'), family: server.person('family') })();
  const { deviceItems } = await server.ask('owner', 'device_member.main_list', { page: '1' });
  expect(deviceItems).toMatchObject([
    { data: { device_id: 'KSO01A0001', _isAlive: true, feed_type: 'timer', remain_food_status: '1' } },
    { data: { device_id: 'KSO01A0002', _isAlive: false, feed_type: 'buffet', remain_food_status: '2' } },
  ]);
  const { _foodCount, _eatWeight, words } = deviceItems[0].data;
  expect([_foodCount > 0, _eatWeight > 0, words.endsWith('克')]).toEqual([true, true, true]);

  const { eatings, foodReports } = server.records;
  // These times are written from year to millisecond in fixed width, so sorting them as text sorts
  // them by time.
  const history = [...eatings.all(), ...foodReports.all()].map(({ created }) => created).sort();
  // Nothing may lie in the future: at 00:01 the last entry must not be later than 00:01:59.999.
  expect(history.at(-1)! <= `${now}:59.999`).toBe(true);
  // The first ten characters are the day, so the set counts different days with meals: more than
  // sixty.
  const daysWithMeals = new Set(eatings.all().map(({ created }) => created.slice(0, 10)));
  expect(daysWithMeals.size).toBeGreaterThan(60);
  expect((await card('family')).data.device_id).toBe('KSO01A0001');
});
