/*
 * Checks how the buffet page chooses and stores a portion, using a fake feeder whose stored weight
 * can be compared with what the page shows. The tests cover unsaved choices, refusals, weights
 * outside the range and the tip that is shown once.
 */
import { DEVICE, serveFeeder } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { isChanged, portionOf, workflowStoreOptionsFactory } from './actions';

const key = { draw: 'func5', save: 'func3', openLimits: 'func1' } as const;

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/** The page of a feeder whose portions go from 12 to 15 grams. */
async function open(autoOutWeight: number, refusals?: Record<string, string>) {
  const server = serveFeeder([], refusals);
  // Set before the page is shown, so that it is the weight the page loads.
  server.config.buffetMode.data.autoOutWeight = autoOutWeight;
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE });
  await page.show();
  return { ...page, server, stored: () => server.config.buffetMode.data.autoOutWeight };
}

it('runs the buffet, and stores each portion that was chosen, also the first one again', async () => {
  const { run, server, stored, state, messages } = await open(12);
  expect(server.mode).toBe('buffet');
  // Nothing was chosen yet, so this save adds no message to those compared below.
  await run(key.save);
  // Going back to 12 must count as a change from the stored 15, though 12 was the weight first
  // loaded.
  for (const portion of [15, 12]) {
    await run(key.draw, { data: portion });
    await run(key.save);
    expect([stored(), isChanged(state)]).toEqual([portion, false]);
  }
  expect(messages).toEqual(['喂食器已改为自助餐', '编辑成功', '编辑成功']);
});

it('keeps the portion that was chosen when saving is refused, and after coming back', async () => {
  const { run, show, server, stored, state } = await open(12);
  server.refusals['mqtt.send_feed_config'] = '暂无权限';
  await run(key.draw, { data: 14 });
  await run(key.save);
  await show('focus');
  expect([stored(), portionOf(state), isChanged(state)]).toEqual([12, 14, true]);
});

it('shows a portion outside the range as the smallest one, which can then be chosen', async () => {
  const { run, state, stored } = await open(30);
  expect([portionOf(state), isChanged(state)]).toEqual([12, false]);
  // The same figure as shown, but now chosen, so it replaces the stored 30.
  await run(key.draw, { data: 12 });
  await run(key.save);
  expect(stored()).toBe(12);
});

it('goes on with the usual range when the settings are refused, and hands it on', async () => {
  const { run, messages, opened } = await open(12, { 'config.get': '' });
  expect(messages).toContain('操作错误(action70)');
  await run(key.openLimits);
  expect(decodeURIComponent(opened[0]!)).toContain(`buffet_index?uuid=${DEVICE}&ruleValue={"startValue":10,`);
});

it('shows its tip once', async () => {
  const first = await open(12);
  // Opening the page may already have used up the tip; without the stored entry it is due again.
  await first.context.removeStorage('buffet-set-view');
  await first.show();
  const again = await open(12);
  expect([first.state.showTips, again.state.showTips]).toEqual([true, false]);
});
