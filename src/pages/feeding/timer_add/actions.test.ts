import { type TimerEntry } from '#/records';
import { handOver, loadDevice } from '#/runtime/devices';
import { DEVICE, serveFeeder, timerEntry } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { isComplete, weightRange, workflowStoreOptionsFactory } from './actions';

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
  await page.run('onShow');
  const turn = (action: string, value: number[]) => run(action, { data: { detail: { value } } });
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
  await turn('func16', time);
  await run('func5');
  await run('func7');
  await turn('func19', [2]);
  await run('func10');
  await Promise.all([run('func14'), run('func14')]);
  expect(server.times()).toEqual(times);
  expect(server.config.timerMode.data.find((entry) => entry.time === state.formData.time)).toEqual(
    timerEntry(state.formData.time, { weight: 14, isOpen: true }),
  );
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('sends nothing before all is chosen, and takes wheels that nobody turned as they stand', async () => {
  const { run, state, server } = await open('timer_add');
  expect(state).toMatchObject({ title: '添加喂食计划', formData: { time: '', weight: 0 } });
  await run('func14');
  expect(server.times()).toEqual(plan);
  await run('func5');
  await run('func7');
  await run('func10');
  expect(state.formData).toMatchObject({ time: '00:00', weight: 12 });
  expect(isComplete(state.formData)).toBe(true);
  for (let day = 0; day < 7; day += 1) await run('func11', { eventData: day });
  expect(isComplete(state.formData)).toBe(false);
  for (const day of [4, 0]) await run('func11', { eventData: day });
  expect(state.formData.week).toEqual([1, 5]);
});

it('stays with its entry when saving is refused, and shows the opened one after coming back', async () => {
  const { run, state, server, messages, navigation } = await open(timerEntry('08:00'));
  server.refusals['mqtt.send_feed_config'] = '暂无权限';
  await run('func5');
  await run('func14');
  expect(messages).toEqual(['暂无权限']);
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect([state.title, state.formData.time]).toEqual(['修改喂食计划', '00:00']);
  await run('onShow');
  expect(state.formData.time).toBe('08:00');
});

it('asks again for the portions that did not come with the page', async () => {
  const { run, state, server } = await open('timer_add', { 'config.get': '' });
  expect(weightRange(state)).toEqual([[]]);
  server.refusals = {};
  await run('func7');
  expect(weightRange(state)[0]).toHaveLength(4);
});

it('says so when it has been handed no device', async () => {
  serveFeeder([]);
  const { run, state, messages } = fakePage(workflowStoreOptionsFactory, {
    uuid: 'd9',
    timeData: '"timer_add"',
  });
  await run('onShow');
  expect([state.device_member, messages]).toEqual([null, ['当前设备数据加载错误']]);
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
