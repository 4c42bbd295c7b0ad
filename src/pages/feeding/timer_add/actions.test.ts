import { type TimerEntry } from '#/records';
import { handOver, loadDevice } from '#/runtime/devices';
import { DEVICE, serveFeeder, timerEntry } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { isComplete, weightRange, workflowStoreOptionsFactory } from './actions';

const key = {
  openTime: 'func3',
  turnTime: 'func16',
  applyTime: 'func5',
  openGrams: 'func7',
  turnGrams: 'func19',
  applyGrams: 'func10',
  openWeek: 'func12',
  toggleDay: 'func11',
  closeWeek: 'func13',
  save: 'func14',
} as const;

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const plan = ['07:00', '08:00', '12:00'];

/** The entry page, opened from the plan with an entry or for a new one. */
async function open(opened: TimerEntry | string, refusals?: Record<string, string>) {
  const server = serveFeeder(
    plan.map((time) => timerEntry(time)),
    refusals,
  );
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE, timeData: JSON.stringify(opened) });
  await handOver('timer_index', (await loadDevice(page.context))!);
  await page.show();
  const turn = (action: 'func16' | 'func19', value: number[]) => run(action, { data: { detail: { value } } });
  const { run } = page;
  return { ...page, server, turn };
}

it.each([
  ['a new entry comes in its place in the day', 'timer_add', [9, 5], ['07:00', '08:00', '09:05', '12:00']],
  ['a new entry replaces the one at its time', 'timer_add', [8, 0], plan],
  [
    'a changed entry leaves its old time',
    timerEntry('07:00', { isOpen: 2 }),
    [9, 0],
    ['08:00', '09:00', '12:00'],
  ],
  ['a changed entry can take the time of another', timerEntry('07:00'), [12, 0], ['08:00', '12:00']],
])('%s', async (_, opened, time, times) => {
  const { run, turn, server, navigation, state } = await open(opened);
  await turn(key.turnTime, time);
  await run(key.applyTime);
  await run(key.openGrams);
  await turn(key.turnGrams, [2]);
  await run(key.applyGrams);
  await Promise.all([run(key.save), run(key.save)]);
  expect(server.times()).toEqual(times);
  expect(server.config.timerMode.data.find((entry) => entry.time === state.formData.time)).toEqual(
    timerEntry(state.formData.time, { weight: 14, isOpen: true }),
  );
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('sends nothing before all is chosen, and takes wheels that nobody turned as they stand', async () => {
  const { run, state, server } = await open('timer_add');
  expect(state).toMatchObject({ title: '添加喂食计划', formData: { time: '', weight: 0 } });
  await run(key.save);
  expect(server.times()).toEqual(plan);
  await run(key.applyTime);
  await run(key.openGrams);
  await run(key.applyGrams);
  expect(state.formData).toMatchObject({ time: '00:00', weight: 12 });
  expect(isComplete(state.formData)).toBe(true);
  for (let day = 0; day < 7; day += 1) await run(key.toggleDay, { eventData: day });
  expect(isComplete(state.formData)).toBe(false);
  for (const day of [4, 0]) await run(key.toggleDay, { eventData: day });
  expect(state.formData.week).toEqual([1, 5]);
});

it('opens its wheels at what they are about to change', async () => {
  const { run, state } = await open(timerEntry('08:30', { weight: 14 }));
  await run(key.openTime);
  await run(key.openGrams);
  expect([state.timeBindValue, state.weightBindValue]).toEqual([[8, 30], [2]]);
  await run(key.applyTime);
  await run(key.applyGrams);
  expect(state.formData).toMatchObject({ time: '08:30', weight: 14 });
});

it('gives the days back when their sheet is cancelled', async () => {
  const { run, state } = await open(timerEntry('08:00', { week: [1, 2] }));
  for (const [eventData, week] of [
    ['cancel', [1, 2]],
    ['save', [2]],
  ] as const) {
    await run(key.openWeek);
    await run(key.toggleDay, { eventData: 0 });
    await run(key.closeWeek, { eventData });
    expect([state.weekPop, state.formData.week]).toEqual([false, week]);
  }
});

it('stays with what was chosen when saving is refused, and after coming back', async () => {
  const { run, turn, show, state, server, messages, navigation } = await open(timerEntry('08:00'));
  server.refusals['mqtt.send_feed_config'] = '暂无权限';
  await turn(key.turnTime, [9, 15]);
  await run(key.applyTime);
  await run(key.save);
  expect(messages).toEqual(['暂无权限']);
  expect(navigation.goBack).not.toHaveBeenCalled();
  await show('active');
  expect([state.title, state.formData.time]).toEqual(['修改喂食计划', '09:15']);
});

it('adds nothing when the entry is gone meanwhile, and knows its own change again', async () => {
  const { run, turn, server, messages, navigation } = await open(timerEntry('08:00'));
  server.config.timerMode.data = [timerEntry('08:05')];
  await run(key.save);
  expect([server.times(), messages]).toEqual([['08:05'], ['记录不存在']]);
  expect(navigation.goBack).not.toHaveBeenCalled();
  await turn(key.turnTime, [8, 5]);
  await run(key.applyTime);
  await run(key.save);
  expect(server.times()).toEqual(['08:05']);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('asks again for the portions that did not come with the page', async () => {
  const { run, state, server } = await open('timer_add', { 'config.get': '' });
  expect(weightRange(state)).toEqual([[]]);
  server.refusals = {};
  await run(key.openGrams);
  expect(weightRange(state)[0]).toHaveLength(4);
});

it('is about the device of the last plan when it is opened without one', async () => {
  const { server, context } = await open(timerEntry('07:00'));
  const later = fakePage(workflowStoreOptionsFactory, { timeData: context.query.timeData });
  await later.show();
  expect([later.state.device?.uuid, later.messages]).toEqual([DEVICE, []]);
  await later.run(key.openTime);
  await later.run(key.turnTime, { data: { detail: { value: [9, 0] } } });
  await later.run(key.applyTime);
  await later.run(key.save);
  expect(server.times()).toEqual(['08:00', '09:00', '12:00']);
});

it('loads its device when none was handed on, as when it is opened by its address', async () => {
  const server = serveFeeder([]);
  const query = { uuid: 'd9', timeData: '"timer_add"' };
  const page = fakePage(workflowStoreOptionsFactory, query);
  await page.show();
  expect(page.state.device_member?.uuid).toBe('m1');
  server.refusals['device.user_get'] = '设备不存在';
  const other = fakePage(workflowStoreOptionsFactory, query);
  await other.show();
  expect([other.state.device_member, other.messages]).toEqual([undefined, ['设备不存在']]);
});

it.each([
  [{ startValue: 12, endValue: 15 }, ['12 g', '13 g', '14 g', '15 g']],
  [{ startValue: 0, endValue: 11 }, ['10 g', '11 g']],
  [{ startValue: 19 }, ['19 g', '20 g']],
  [{ startValue: 30, endValue: 20 }, []],
  [undefined, []],
])('offers the portions of the rule %j', (rule_value, labels) => {
  const [portions] = weightRange({ systemConfig: { data: { rule_value } } });
  expect(portions!.map(({ label }) => label)).toEqual(labels);
});
