import { asyncStore } from '#/platform/asyncStore';
import { getInstallation } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

const GUIDE = 'lum:storage:kestrino-guide-show';

function open({ user = 7 as number | null, release = '9.0.0' } = {}) {
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => user,
      'member.get_create_member': () => ({ object: { id: 5, data: {} } }),
      'config.get': () => ({ object: { data: { ios_approve: true } } }),
      'version.list': () => ({ objects: release ? [{ data: { code: release } }] : [] }),
    }),
  );
  return fakePage(workflowStoreOptionsFactory);
}

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it.each([
  ['9.0.0', true],
  ['1.2.101', true],
  ['1.2.100', false],
  ['1.2.9', false],
  ['', false],
])('compares release "%s" with the running one', async (release, isNew) => {
  const { show, state } = open({ release });
  await show();
  expect(state).toMatchObject({ is_new_version: isNew, member: { id: 5 } });
});

it('asks for its settings beside the member, and can do without them', async () => {
  const { show, delay, state } = open();
  const deliver = delay('member.get_create_member');
  const showing = show();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(state).toMatchObject({ member: null, config: { data: { ios_approve: true } } });
  deliver();
  await showing;

  fakeServer({});
  const offline = fakePage(workflowStoreOptionsFactory);
  await offline.show();
  expect(offline.state.config).toEqual({ data: {} });
});

it('sends whoever is not signed in to the personal centre', async () => {
  const { show, opened } = open({ user: null });
  await show();
  expect(opened).toEqual(['app_kestrino-dcenter']);
});

it('clears what pages have stored, keeps guide and sign-in, and says when it could not', async () => {
  await asyncStore.setItem(GUIDE, '1');
  await asyncStore.setItem('device_setting/device', 'x'.repeat(640));
  const { context, show, run, state, messages } = open();
  await show();
  expect(state.size).toBe(1.25);

  jest.spyOn(asyncStore, 'multiRemove').mockRejectedValueOnce(new Error('disk'));
  await run('func6');
  context.messageBox!.popUp = async () => false;
  await run('func6');
  expect([messages, state.size]).toEqual([['清理失败'], 1.25]);

  context.messageBox!.popUp = async () => true;
  await run('func6');
  expect([messages.at(-1), state.size]).toEqual(['清理成功', 0]);
  expect(await asyncStore.getAllKeys()).toEqual([GUIDE]);
  expect(getInstallation()?.siteuser_token).toBe('t');
});
