/*
 * Runs the pause page against a simulated feeder whose data another user may change between steps.
 * The tests follow a choice from the wheels to the stored window, and check that unsaved choices
 * survive a reload and a refusal. The helper opens the page with a window that crosses midnight
 * and returns a function that goes through the sheet once, ending in either confirm or cancel.
 */
import { DEVICE, serveFeeder, timerEntry } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

const key = {
  openTime: 'func3',
  turnTime: 'func10',
  applyTime: 'func5',
  cancelTime: 'func6',
  save: 'func9',
} as const;
const everyDay = [1, 2, 3, 4, 5, 6, 7];

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

async function open() {
  const server = serveFeeder([timerEntry('07:00')]);
  // The number 1 and the second window are there on purpose: saving turns the first into true and
  // leaves a single window for all days.
  server.config.catFoodMode = {
    isOpen: 1,
    data: [
      { startTime: '22:30', endTime: '06:10', week: everyDay },
      { startTime: '12:00', endTime: '13:00', week: [1] },
    ],
  };
  const page = fakePage(workflowStoreOptionsFactory, { uuid: DEVICE });
  await page.show();
  const { run, state } = page;
  const chooseTime = async (
    end: 'start_time' | 'end_time',
    positions: number[],
    close: 'func5' | 'func6',
  ) => {
    await run(key.openTime, { eventData: end });
    await run(key.turnTime, { data: { detail: { value: positions } } });
    await run(close);
  };
  // Reads the state at each call, so it gives the times after the latest step.
  return { ...page, server, chooseTime, times: () => [state.start_time, state.end_time] };
}

it('stores one window for all days, once, beside a plan that others have changed meanwhile', async () => {
  const { run, server, chooseTime, navigation, messages } = await open();
  // Positions are hour and minute, so this gives 23:05. The next line is cancelled, which is why
  // 06:10 remains below.
  await chooseTime('start_time', [23, 5], key.applyTime);
  await chooseTime('end_time', [9, 9], key.cancelTime);
  // The plan changes after the page has loaded it. Saving must not bring back the 07:00 that the
  // page saw.
  server.config.timerMode.data = [timerEntry('08:00')];
  // Two taps at once must lead to one message and one step back.
  await Promise.all([run(key.save), run(key.save)]);
  expect(server.config.catFoodMode).toEqual({
    isOpen: true,
    data: [{ startTime: '23:05', endTime: '06:10', week: everyDay }],
  });
  expect(server.times()).toEqual(['08:00']);
  expect([messages, navigation.goBack.mock.calls.length]).toEqual([['操作成功'], 1]);
});

it('shows what others changed when it comes back, unless something was chosen here', async () => {
  const { show, server, chooseTime, times } = await open();
  server.config.catFoodMode.data[0]!.startTime = '21:00';
  await show('active');
  expect(times()).toEqual(['21:00', '06:10']);
  // From here on the page differs from what it loaded, so the next reload is ignored as a whole:
  // the start stays 21:00 although the server now has 20:00.
  await chooseTime('end_time', [7, 0], key.applyTime);
  server.config.catFoodMode.data[0]!.startTime = '20:00';
  await show('active');
  expect(times()).toEqual(['21:00', '07:00']);
});

it('stays open with what was chosen when saving is refused', async () => {
  const { run, server, chooseTime, times, messages, navigation } = await open();
  server.refusals['mqtt.send_feed_config'] = '暂无权限';
  await chooseTime('start_time', [1, 0], key.applyTime);
  await run(key.save);
  expect([times(), messages]).toEqual([['01:00', '06:10'], ['暂无权限']]);
  // Leaving the page here would lose the choice that the user may want to save again.
  expect(navigation.goBack).not.toHaveBeenCalled();
});
