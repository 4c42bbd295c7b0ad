/*
 * Checks what leaving a shared device does when the server answers with an error: the list of
 * memberships then decides whether that was a failure.
 */
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it.each([
  ['stays while the user still has the device', ['d1'], ['记录不存在'], 0],
  ['goes home from a device that was left on another phone', ['d2'], ['操作成功'], 1],
])('%s', async (_, uuids, told, pages) => {
  // With d1 in the list the error is real; with only d2 the membership of d1 is gone already.
  const deviceMemberItems = uuids.map((device_uuid) => ({ data: { device_uuid } }));
  serveDevice(
    {},
    {
      'device_member.delete': () => ({ status: 'error', message: '记录不存在' }),
      'device_member.main_list': () => ({ deviceMemberItems }),
    },
  );
  const { show, run, messages, opened } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  // Drops what loading may have reported, so that the messages compared below come from leaving.
  messages.length = 0;
  await run('cancleShareWin');
  expect([messages, opened.length]).toEqual([told, pages]);
});
