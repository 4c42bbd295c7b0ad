/*
 * Runs the limits page against a simulated feeder and checks what it offers, shows and stores. A
 * helper prepares the stored buffet data, opens the page and returns readers for the page's limits
 * and for the server's. Keeping those two apart lets the tests tell a value that is merely
 * displayed from one that has been saved.
 */
import { type BuffetData } from '#/records';
import { DEVICE, serveFeeder } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { limitsOf, workflowStoreOptionsFactory } from './actions';

/**
 * Readable names for the action keys that the screen's bindings use.
 */
const key = { openMinimum: 'func3', turnMinimum: 'func6', openMaximum: 'func8', save: 'func5' } as const;

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/**
 * Limits left out of stored are really absent on the server, which is how a feeder that was never
 * set up is played. The cast is needed for that.
 */
async function open(stored: Partial<BuffetData>, ruleValue?: string) {
  const server = serveFeeder([]);
  server.config.buffetMode.data = { autoOutWeight: 12, ...stored } as BuffetData;
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE, ruleValue });
  await page.show();
  // A function, so that each call reads the range as it is at that moment.
  const offered = () => page.state.minWeightOption[0]!.map(({ value }) => value);
  return {
    ...page,
    server,
    offered,
    limits: () => limitsOf(page.state),
    buffet: () => server.config.buffetMode.data,
  };
}

// The second row shows that a remain_min of 0 counts as not given and becomes 5. Broken JSON and a
// missing query lead to the same usual rule.
it.each([
  ['{"remain_min":8,"remian_max":30,"minWight":9,"maxWight":300}', 8, 30, 9, 300],
  ['{"remain_min":0}', 5, 20, 10, 500],
  ['nonsense', 5, 20, 10, 500],
  [undefined, 5, 20, 10, 500],
])('takes its choices from the rule %s', async (rule, first, last, minWeight, maxWeight) => {
  const { offered, limits } = await open({}, rule);
  expect([offered()[0], offered().at(-1)]).toEqual([first, last]);
  expect(limits()).toMatchObject({ minWeight, maxWeight });
});

// The usual range starts at 5 g and goes up by 1, so 15 g stands in row 10. Neither 25 nor 0 is
// offered, so the wheel opens at 10 g, row 5, while the stored limit is still shown unchanged.
it.each([
  [15, 10],
  [25, 5],
  [0, 5],
])('opens the wheel for a threshold of %i g in row %i', async (minWeight, row) => {
  const { run, state, limits } = await open({ minWeight });
  await run(key.openMinimum);
  expect([limits()!.minWeight, state.minValue]).toEqual([minWeight, [row]]);
});

it('stores the limit that was chosen, and with it those that were never set', async () => {
  const { run, state, buffet, server } = await open({ securityBypass: true });
  await run(key.openMinimum);
  // Row 7 of a range from 5 is 5 + 7 = 12 g.
  await run(key.turnMinimum, { data: { detail: { value: [7] } } });
  // Neither the turned wheel nor the usual limits filled in for display have reached the server
  // yet.
  expect(buffet()).toEqual({ autoOutWeight: 12, securityBypass: true });
  await run(key.save, { eventData: 'minWeight' });
  expect(buffet()).toEqual({ autoOutWeight: 12, minWeight: 12, maxWeight: 500, securityBypass: true });
  // The feeder gets its command before the record is updated.
  expect(server.called.slice(-2)).toEqual(['mqtt.send_feed_config', 'device_member.update']);
  expect(state.minSelectPop).toBe(false);
});

it('shows what is stored again when a change is refused', async () => {
  const { run, server, limits, messages } = await open({ minWeight: 10, securityBypass: false });
  server.refusals['mqtt.send_feed_config'] = '暂无权限';
  await run(key.save, { eventData: 'securityBypass', data: true });
  expect([limits()!.securityBypass, messages]).toEqual([false, ['暂无权限']]);
});

it('offers to try again while there is nothing to show', async () => {
  const { server, show, state, limits } = await open({ minWeight: 7 });
  const later = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE });
  server.refusals['device.user_get'] = '网络异常，请检查您的网络';
  // Both pages fail to reach the server, but the one that had loaded before keeps its 7 g, while
  // the new one has no membership to show.
  await Promise.all([show('active'), later.show()]);
  expect([limits()?.minWeight, later.state.device_member]).toEqual([7, undefined]);
  server.refusals = {};
  await later.show('active');
  expect(later.state.device_member).toEqual(state.device_member);
});
