/*
 * Checks the hidden tap counter: showQconsole raises it, and func6 opens the debug page once it is
 * high enough.
 */
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('opens console and debug pages only to those who know how often to tap', async () => {
  const { context, run, messages, opened } = fakePage(workflowStoreOptionsFactory);
  context.showQconsole = jest.fn();
  const tap = async (times: number) => {
    for (let count = 0; count < times; count += 1) await run('showQconsole');
  };
  await tap(4);
  expect(messages).toEqual([]);
  // Taps 5, 6 and 7 each give the message, and at 7 func6 still opens nothing.
  await tap(3);
  await run('func6');
  expect([messages, opened]).toEqual([Array(3).fill('已开启调试'), []]);
  await tap(1);
  await run('func6');
  // The func6 before set the count back to 0.
  await run('func6');
  expect(opened).toEqual(['app_kestrino-device_debug']);
});
