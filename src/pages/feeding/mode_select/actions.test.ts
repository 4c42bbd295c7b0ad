import { DEVICE, serveFeeder } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

async function open() {
  const server = serveFeeder([]);
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE });
  await page.run('onShow');
  return { ...page, server, marked: () => page.state.device!.data.auto_feed_type };
}

it('marks a mode at once, and takes no second choice while the first is sent', async () => {
  const { run, marked, server } = await open();
  const first = run('func18', { eventData: 'buffet' });
  await run('func18', { eventData: 'manual' });
  await first;
  expect([marked(), server.mode]).toEqual(['buffet', 'buffet']);
});

it.each([
  ['暂无权限', '暂无权限'],
  ['', '操作错误！'],
])('marks the old mode again when the new one is refused with "%s"', async (refusal, message) => {
  const { run, marked, messages, server } = await open();
  server.refusals['device.update_auto_feed'] = refusal;
  await run('func18', { eventData: 'manual' });
  expect([marked(), messages]).toEqual(['timer', [message]]);
});

it('hands the device on without the keys to its voice and picture', async () => {
  const { run, opened } = await open();
  await run('func20', { eventData: 'timer_index' });
  expect(opened[0]).toMatch(`app_kestrino-timer_index?uuid=${DEVICE}&pageInfo=`);
  expect(opened[0]).toContain('feed_config');
  expect(opened[0]).not.toContain('secret');
});
