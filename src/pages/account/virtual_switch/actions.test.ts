import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('keeps a change also when an answer from before it, or from meanwhile, comes last', async () => {
  let virtual_play = false;
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'member.get_create_member': () => ({ object: { id: 5, data: { virtual_play } } }),
      'member.update': () => void (virtual_play = true),
    }),
  );
  const { show, run, delay, state } = fakePage(workflowStoreOptionsFactory);
  await show();
  const deliver = delay('member.get_create_member');
  const reload = show('active');
  await new Promise((resolve) => setTimeout(resolve));
  const save = delay('member.update');
  const saving = run('func2', { data: true });
  virtual_play = false;
  await show('active');
  save();
  await saving;
  deliver();
  await reload;
  expect(state.member?.data.virtual_play).toBe(true);
});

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

it('shows what holds after a change whose answer got lost', async () => {
  let virtual_play = false;
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'member.get_create_member': () => ({ object: { id: 5, data: { virtual_play } } }),
      'member.update': () => {
        virtual_play = true;
        throw new TypeError('Failed to fetch');
      },
    }),
  );
  const { show, run, state } = fakePage(workflowStoreOptionsFactory);
  await show();
  await run('func2', { data: true });
  await new Promise((resolve) => setTimeout(resolve));
  expect(state.member?.data.virtual_play).toBe(true);
});
