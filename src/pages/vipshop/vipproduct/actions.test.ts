import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('lists the plans of a tab, and the level that the member has at this moment', async () => {
  let running = [{ data: { vip_type: '2' } }];
  fakeServer(
    cloudFunctions({
      'auto_group_product.list': ({ filters }) => ({
        objects: [{ id: (filters as { data__video_save_hours: number }).data__video_save_hours }],
      }),
      'member.get_create_member': () => ({ object: { data: { nickname: '小满' } } }),
      'order.list': () => ({ objects: running }),
    }),
  );
  const { context, show, run, state, opened } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect(state).toMatchObject({ items: [{ id: 24 }], vip_type: '2', member: { data: { nickname: '小满' } } });

  context.store.commit('setState', { 'state.tab': '48' });
  await run('refresh');
  expect(state.items).toMatchObject([{ id: 48 }]);
  await run('clickItem', { eventData: 'p' });
  expect(opened).toEqual(['app_kestrino-vipcheckout?uuid=p']);

  running = [];
  await show('focus');
  expect(state.vip_type).toBe('0');
});
