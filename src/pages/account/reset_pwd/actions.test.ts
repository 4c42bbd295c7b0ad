import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it.each<[Record<string, string>, string[]]>([
  [{ username: '13800000001' }, ['feature-login']],
  [{ type: 'set' }, ['app_kestrino-account_security', 'app_kestrino-system_settings']],
])('sets the password of %j once, and leaves only when that has worked', async (query, next) => {
  const asked: object[] = [];
  const answers = [
    { status: 'error', message: '请先验证手机号' },
    { status: 'success', member: { id: 3 } },
  ];
  const marked: object[] = [];
  fakeServer(
    cloudFunctions({
      'member.update_pwd': (kwargs) => answers[asked.push(kwargs) - 1],
      'member.get_create_member': () => ({ object: { id: 4 } }),
      'member.update': (kwargs) => void marked.push(kwargs),
    }),
  );
  const { run, state, messages, opened } = fakePage(workflowStoreOptionsFactory, query);
  Object.assign(state, { password1: 'newword1', password2: 'newword1' });
  await run('func1');
  expect([messages, opened]).toEqual([['请先验证手机号'], []]);
  await Promise.all([run('func1'), run('func1')]);
  expect(asked).toEqual(Array(2).fill({ password: 'newword1', username: query.username }));
  expect(marked).toEqual([{ id: query.username ? 3 : 4, formData: { password: true } }]);
  expect(opened).toEqual(next);
});
