/*
 * Runs the deletion request against a fake server and fake timers, first without a reason and then
 * with one.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

it('files a reason once, and closes only its own page', async () => {
  jest.useFakeTimers();
  const filed: object[] = [];
  fakeServer(cloudFunctions({ 'accountdelete_admin.create': (kwargs) => void filed.push(kwargs) }));
  const { run, state, messages, navigation } = fakePage(workflowStoreOptionsFactory);
  await run('func3');
  expect(messages).toEqual(['是否确认注销?', '请输入注销说明!']);

  state.value = ' ';
  // Two runs at once stand for a double tap; singleFlight must let one request through.
  const asking = Promise.all([run('func3'), run('func3')]);
  await jest.advanceTimersByTimeAsync(0);
  expect(messages.at(-1)).toBe('提交成功');
  // The page loses focus before the 1000 ms are over, so going back would close another page.
  await navigation.blur();
  await jest.advanceTimersByTimeAsync(1000);
  await asking;
  expect(filed).toEqual([{ remark: ' ' }]);
  expect(navigation.goBack).not.toHaveBeenCalled();
});
