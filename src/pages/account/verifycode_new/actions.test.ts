import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('tells of the new number once the profile has it, too, and binds it with its code only once', async () => {
  const answers = [{ status: 'error', message: '暂无权限' }, { status: 'success' }];
  const saved: object[] = [];
  const requests = fakeServer({
    '/qapi/psiteuser/bind_mobile': () => ({ body: { status: 'success' } }),
    ...cloudFunctions({
      'member.get_create_member': () => ({ object: { id: 5, data: {} } }),
      'member.update': (kwargs) => answers[saved.push(kwargs) - 1],
    }),
  });
  const { run, state, messages, opened } = fakePage(workflowStoreOptionsFactory);
  Object.assign(state, { username: '13800000009', code: '123456' });
  await run('func16');
  expect([messages, opened]).toEqual([['暂无权限'], []]);

  await run('func16');
  expect([messages.at(-1), opened]).toEqual(['手机号修改成功', ['app_kestrino-account_security']]);
  expect(saved).toEqual(Array(2).fill({ id: 5, formData: { mobile: '13800000009' } }));
  expect(requests.filter(({ path }) => path.includes('bind_mobile'))).toHaveLength(1);
});

it('tells that the number may have changed when the answer to its code got lost', async () => {
  fakeServer({});
  const { run, state, messages, opened } = fakePage(workflowStoreOptionsFactory);
  Object.assign(state, { username: '13800000009', code: '123456' });
  await run('func16');
  expect([messages, opened]).toEqual([['修改可能已生效，如需重试请重新获取验证码'], []]);
});
