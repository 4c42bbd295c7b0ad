import { waitFor } from '@testing-library/react';

import { type TimerEntry } from '#/records';
import { takeOver } from '#/runtime/devices';
import { DEVICE, serveFeeder, timerEntry } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { entriesOf, feedingsToday, workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

async function open(entries: TimerEntry[]) {
  const server = serveFeeder(entries);
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE });
  await page.run('onShow');
  const switches = () => entriesOf(page.state).map(({ isOpen }) => isOpen);
  return { ...page, server, switches };
}

it('counts what feeds today', async () => {
  // Still Saturday evening west of Greenwich.
  const sunday = Date.UTC(2027, 0, 2, 16, 30);
  jest.useFakeTimers({ now: sunday, doNotFake: ['queueMicrotask', 'nextTick'] });
  const { state, server, run } = await open([
    timerEntry('07:00', { isOpen: 1, weight: 10.1 }),
    timerEntry('08:00', { isOpen: true, weight: 10.2, week: [7] }),
    timerEntry('09:00', { week: [1, 2, 3, 4, 5, 6] }),
    timerEntry('10:00', { isOpen: 2 }),
    timerEntry('11:00', { isOpen: false }),
  ]);
  expect(feedingsToday(state)).toEqual({ count: 2, grams: 20 });
  const window = { startTime: '07:30', endTime: '09:00', week: [7] };
  server.config.catFoodMode = { isOpen: true, data: [window] };
  await run('onShow');
  expect(feedingsToday(state)).toEqual({ count: 1, grams: 10 });
});

it('lets the plan run from when it has been seen', async () => {
  const { run, server, context, messages } = await open([]);
  server.mode = 'manual';
  context.isAlive = false;
  await run('onShow');
  expect([server.mode, messages]).toEqual(['manual', []]);
  context.isAlive = true;
  await run('onShow');
  await run('onShow');
  expect([server.mode, messages]).toEqual(['timer', ['喂食器已改为定时出粮']]);
});

it.each([
  // The first calls are the line for events, the load, and what follows that.
  ['before the plan', [0, 1, 2], 'stays', 'timer'],
  ['before the plan, when the user has gone on', [0, 1, 2], 'goes on', 'timer'],
  ['between the plan and its start', [2], 'stays', 'timer'],
  ['between the plan and its start, unless the user has gone back', [2], 'goes back', 'manual'],
])('lets a plan run that was opened in a gap of the network that began %s', async (_, lost, way, mode) => {
  const { run, server, context, navigation } = await open([]);
  server.mode = 'manual';
  const { fetch } = globalThis;
  let calls = 0;
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation((...request) =>
      lost.includes(calls++) ? Promise.reject(new TypeError('Failed to fetch')) : fetch(...request),
    );
  jest.useFakeTimers();
  const shown = run('onShow');
  if (way === 'goes on') void navigation.blur();
  await jest.advanceTimersByTimeAsync(1000);
  if (way === 'goes back') context.isAlive = false;
  await jest.advanceTimersByTimeAsync(2000);
  await shown;
  expect(server.mode).toBe(mode);
});

it('shows the plan of an offline feeder, and tells only what could not be changed', async () => {
  const { run, server, messages } = await open([]);
  server.refusals['device.update_auto_feed'] = '设备已离线';
  await run('onShow');
  expect(messages).toEqual([]);
  server.mode = 'manual';
  await run('onShow');
  expect(messages).toEqual(['设备已离线']);
});

it("switches an entry in the plan as it is now, with other members' changes", async () => {
  const { run, server, switches } = await open([timerEntry('07:00'), timerEntry('08:00')]);
  server.config.timerMode.data = [timerEntry('06:00', { isOpen: 2 }), ...server.config.timerMode.data];
  const unknown = { nightMode: { isOpen: 1 } };
  Object.assign(server.config, unknown);
  await run('func2', { data: false, eventData: 1 });
  expect(server.times()).toEqual(['06:00', '07:00', '08:00']);
  expect(server.config).toMatchObject({ ...unknown, buffetMode: { data: { autoOutWeight: 12 } } });
  await waitFor(() => expect(switches()).toEqual([2, true, 2]));
});

it('switches the next entry before the page has been loaded anew', async () => {
  const { run, server, switches, delay } = await open([timerEntry('07:00'), timerEntry('08:00')]);
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const answerChange = delay('mqtt.send_feed_config');
  void run('func2', { data: false, eventData: 0 });
  await settled();
  const answerLoad = delay('device.user_get');
  answerChange();
  await settled();
  await run('func2', { data: false, eventData: 1 });
  expect(server.config.timerMode.data.map(({ isOpen }) => isOpen)).toEqual([2, 2]);
  answerLoad();
  await settled();
  expect(switches()).toEqual([2, 2]);
});

it.each(['device.user_get', 'mqtt.send_feed_config'])('switches back when %s is refused', async (name) => {
  const { run, server, switches, messages } = await open([timerEntry('07:00')]);
  server.refusals[name] = '暂无权限';
  await run('func2', { data: false, eventData: 0 });
  expect([switches(), messages]).toEqual([[true], ['暂无权限']]);
});

it('deletes the marked entries, and stays in edit mode when that is refused', async () => {
  const { run, server, state, messages } = await open([timerEntry('07:00'), timerEntry('08:00')]);
  await run('func5');
  await run('func7');
  await run('func6', { eventData: 0 });
  server.refusals['device_member.update'] = '设备不存在';
  await run('func7');
  expect([state.mode, server.times()]).toEqual(['edit', ['07:00', '08:00']]);

  server.refusals = {};
  await run('onShow');
  await run('func7');
  expect([state.mode, server.times()]).toEqual(['preview', ['08:00']]);
  expect(entriesOf(state)).toMatchObject([{ time: '08:00' }]);
  expect(server.called).not.toContain('mqtt.send_feed_config');
  expect(messages).toEqual(['未选中任何喂食计划', '设备不存在', '操作成功']);
});

it('hands over its own device before an entry opens, also when nothing has been loaded yet', async () => {
  const { state, run } = await open([timerEntry('07:00')]);
  await run('func3', { eventData: 'timer_add' });
  expect((await takeOver('timer_index', DEVICE))?.device_member).toBe(state.device_member);

  const pageInfo = JSON.stringify({
    device: { uuid: 'd2', data: {} },
    device_member: {
      data: { device_uuid: 'd2', feed_config: { timerMode: { data: [timerEntry('09:00')] } } },
    },
  });
  const other = fakePage(workflowStoreOptionsFactory, { uuid: 'd2', pageInfo });
  await other.run('onLoad');
  expect(entriesOf(other.state)).toHaveLength(1);
  await other.run('func3', { eventData: entriesOf(other.state)[0] });
  expect((await takeOver('timer_index', 'd2'))?.device_member).toBe(other.state.device_member);
  expect(decodeURIComponent(other.opened[0]!)).toContain('timer_add?uuid=d2&timeData={"time":"09:00"');
});
