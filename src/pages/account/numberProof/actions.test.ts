import { fakePage, signInUser } from '#/test/fakePage';
import { fakeServer } from '#/test/fakeServer';

import { numberProof } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it.each([
  ['recovery', ['验证码发送错误', '验证码错误！']],
  ['firstPassword', ['验证码发送错误', '操作错误！']],
] as const)('%s tells what has failed where the server gives no reason', async (purpose, expected) => {
  fakeServer({ '/qapi/verification_code': () => ({ body: { status: 'error' } }) });
  const { run, state, messages } = fakePage(numberProof(purpose));
  Object.assign(state, { username: '13800000001', code: '123456' });
  await run('func12');
  await run('func22');
  expect(messages).toEqual(expected);
});

const wrong = '验证码错误或已过期';
it.each([
  ['recovery', '请输入11位手机号', '验证码错误！', 'app_kestrino-reset_pwd?username=13800000001'],
  ['firstPassword', '请填写验证码！', wrong, 'app_kestrino-reset_pwd?type=set'],
] as const)('%s goes on only with a code that the server confirms', async (purpose, first, refusal, next) => {
  let correct = false;
  const answer = () => ({ body: { status: 'success', correct, message: correct ? undefined : wrong } });
  const requests = fakeServer({ '/qapi/verification_code/verify_code': answer });
  const { run, state, messages, opened } = fakePage(numberProof(purpose));
  await run('func22');
  state.username = '13800000001';
  await run('func22');
  expect([requests, messages.splice(0)]).toEqual([[], [first, '请填写验证码！']]);
  state.code = '123456';
  await run('func22');
  expect([messages, opened]).toEqual([[refusal], []]);
  correct = true;
  await Promise.all([run('func22'), run('func22')]);
  expect(opened).toEqual([next]);

  // Nobody has looked at the code.
  fakeServer({});
  await run('func22');
  expect(messages.at(-1)).toBe('网络异常，请检查您的网络');
  expect(state).toMatchObject({ username: '13800000001', code: '123456' });
});
