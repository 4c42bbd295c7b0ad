import type * as Fixture from '../test/fixture';

jest.mock('../base/socket', () => ({ push: () => {} }));

let server: typeof Fixture;
let home: ReturnType<typeof Fixture.home>;
beforeEach(() => {
  jest.useFakeTimers({ now: Date.parse('2027-03-10T08:00:00+08:00'), doNotFake: ['nextTick'] });
  jest.resetModules();
  server = jest.requireActual<typeof Fixture>('../test/fixture');
  home = server.home();
});
afterEach(() => jest.useRealTimers());

const rowOf = (time: string, weight: number) => ({
  device_uuid: home.device.uuid,
  device_member_uuid: home.memberships.owner.uuid,
  weight,
  start_time: `${time}:30.000`,
  end_time: `${time}:59.000`,
});
const eat = (time: string, weight: number, pet_uuid = '') =>
  server.records.eatings.create(
    { ...rowOf(time, weight), pet_uuid, video_uuid: '' },
    { created: `${time}:30.000` },
  );
const fall = (time: string, weight: number) =>
  server.records.foodReports.create({ ...rowOf(time, weight), type: '3' }, { created: `${time}:30.000` });
const ask = (who: keyof typeof home.memberships, name: string, args: object) =>
  server.ask(who, `eat.${name}`, {
    pet_uuid: 'all',
    device_member_uuid: home.memberships.owner.uuid,
    ...args,
  });

test('a day has its sum, its count and the mean of its week, for all pets, one, or none', async () => {
  const { uuid: cat } = server.records.pets.create({
    name: '糯米',
    type: 'cat',
    image: '',
    member_uuid: '',
    device_member_uuid: home.memberships.owner.uuid,
  });
  eat('2027-03-03T23:59', 100);
  eat('2027-03-04T00:00', 30, cat);
  eat('2027-03-10T07:00', 20, cat);
  eat('2027-03-10T07:30', 4);
  // A pet that no longer comes to this feeder.
  eat('2027-03-10T07:40', 2, 'former');
  const date = '2027-03-10';
  expect(await ask('owner', 'today_agg', { date })).toMatchObject({
    aggs: { sum__weight: 26, count: 3, '2027-03-03': 1, '2027-03-04': 1, '2027-03-10': 3 },
    weekAvg: 8,
  });
  expect(await ask('owner', 'today_agg', { date, pet_uuid: cat })).toMatchObject({
    aggs: { sum__weight: 20 },
  });
  expect(await ask('owner', 'today_agg', { date, pet_uuid: 'null' })).toMatchObject({
    aggs: { sum__weight: 6 },
  });
  expect(await ask('owner', 'today_agg', { date: '2027-02-30' })).toHaveProperty('status', 'error');
});

test.each([
  ['2027-03', ['1至7日', '至10日'], [40, 20], 6],
  ['2027-02', ['1至7日', '至14日', '至21日', '至28日'], [0, 0, 0, 28], 1],
  ['2027-01', ['1至7日', '至14日', '至21日', '至28日', '至31日'], [0, 0, 0, 0, 62], 2],
  ['2027-04', [], [], 0],
])('the weeks of %s', async (month, labels, weights, avg) => {
  eat('2027-01-31T23:59', 62);
  eat('2027-02-28T12:00', 28);
  eat('2027-03-07T12:00', 40);
  eat('2027-03-08T00:00', 20);
  const { group, ...rest } = (await ask('owner', 'month_agg', { month })) as {
    group: { label: string; weight: number }[];
  };
  expect(group.map(({ label }) => label)).toEqual(labels);
  expect(group.map(({ weight }) => weight)).toEqual(weights);
  expect(rest).toEqual({ status: 'success', avg });
});

test('the log joins what fell and what was eaten, newest first, page by page', async () => {
  fall('2027-03-09T23:58', 15);
  const meal = eat('2027-03-09T23:59', 5);
  server.records.eatings.update(meal, { data: { end_time: '2027-03-10T00:00:20.000' } });
  fall('2027-03-10T07:00', 10);
  const page = (who: keyof typeof home.memberships, offset: number) =>
    ask(who, 'feed_eat_list', {
      limit: 1,
      offset,
      filters: {
        data__device_member_uuid: home.memberships.owner.uuid,
        data__start_time__gte: '2027-03-09T00:00:00.000',
        data__end_time__lte: '2027-03-09T23:59:59.999',
        data__weight__gt: 0,
      },
      order_by: [],
    });
  expect(await page('family', 0)).toMatchObject({
    objects: [{ type: 'eat', weight: 5 }],
    meta: { offset: 0 },
  });
  expect(await page('family', 1)).toMatchObject({
    objects: [{ type: '3', weight: 15, created: '2027-03-09T23:58:30.000' }],
  });
  expect(await page('family', 2)).toMatchObject({ objects: [] });
});

test('who only watches a feeder, or is no member of it, may not read its numbers', async () => {
  eat('2027-03-10T07:00', 20);
  for (const who of ['viewer', 'stranger'] as const) {
    const asked = who as 'viewer';
    const filters = { data__device_member_uuid: home.memberships.owner.uuid };
    const refused = { status: 'error', message: '暂无权限' };
    expect(await ask(asked, 'today_agg', { date: '2027-03-10' })).toMatchObject(refused);
    expect(await ask(asked, 'list', { filters })).toMatchObject(refused);
    expect(await ask(asked, 'list', {})).toMatchObject({ objects: [] });
  }
});
