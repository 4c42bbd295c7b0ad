/*
 * Runs the sharing actions against a fake server and checks that a partly refused removal ends
 * with the server's list.
 */
import { type SocketTask } from '#/runtime/socket';
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('shows who still shares the device when one of several removals is refused', async () => {
  let sharers = [1, 2, 3];
  serveDevice(
    {},
    {
      'device_member.list': () => ({ objects: sharers.map((id) => ({ id, data: {} })) }),
      'device_member.delete': ({ id }) => {
        // Of 1, 2 and 3 only 2 is refused, so sharers ends as [2].
        if (id === 2) return { status: 'error', message: '记录不存在' };
        sharers = sharers.filter((it) => it !== id);
        return {};
      },
    },
  );
  const { context, run, show, state, messages } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  // A task that does nothing, so no event reloads the list on its own.
  const task = { onMessage() {}, onOpen() {}, close() {} };
  jest.spyOn(context.app, 'connectSocket').mockReturnValue(task as unknown as SocketTask);
  await show();
  // Enters edit mode, then func7 ticks all three and func8 removes them.
  await run('func5');
  await run('func7');
  await run('func8');
  expect([state.items?.map(({ id }) => id), state.mode, state.ticked]).toEqual([[2], 'preview', []]);
  expect(messages).toEqual(['记录不存在']);
});
