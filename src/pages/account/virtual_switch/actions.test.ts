import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('shows what the server holds: a refused change goes back, and a tap while one is saved does nothing', async () => {
  const saved: object[] = [];
  const answers = [{ status: 'success' }, { status: 'error', message: '暂无权限' }];
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'member.get_create_member': () => ({ object: { id: 5, data: { mobile: '1' } } }),
      'member.update': (kwargs) => answers[saved.push(kwargs) - 1],
    }),
  );
  const { show, run, state, messages } = fakePage(workflowStoreOptionsFactory);
  await show();
  await Promise.all([run('func2', { data: true }), run('func2', { data: false })]);
  expect(saved).toEqual([{ id: 5, formData: { virtual_play: true } }]);
  await run('func2', { data: false });
  expect(state.member?.data.virtual_play).toBe(true);
  expect(messages).toEqual(['虚拟体验已开启', '暂无权限']);
});
