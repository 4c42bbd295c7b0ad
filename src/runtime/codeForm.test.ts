/*
 * Tests the number and code fields shared by pages that send a code to a phone. Each test opens a
 * fake page whose actions come from `codeForm`, runs them by name and reads the state and the
 * messages shown. Sending goes to a fake server, with fake timers for the countdown.
 */
import { valueEvent } from '#/kit/elements';
import { fakePage, signInUser } from '#/test/fakePage';
import { fakeServer } from '#/test/fakeServer';

import { codeForm, codeFormState, type CodeFormState } from './codeForm';
import { type PageContext } from './context';

beforeEach(signInUser);
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/**
 * The initial state is copied for each page, so one test's typing cannot leak into the next.
 */
const open = () =>
  fakePage((context: PageContext<CodeFormState>) => ({
    actions: { onCreateState: () => ({ ...codeFormState }), ...codeForm(context, 'sms/send', 'recovery') },
  }));

// Each row is typed over 1380000000. Twelve digits keep the old number and warn; the same ten
// digits with a prefix and blanks stay silent, but with a letter they warn.
it.each([
  ['+86 138 0000 0001', '13800000001', []],
  ['1380000000a', '1380000000', ['您的手机号输入有误']],
  ['+86 138 0000 000', '1380000000', []],
  ['13800000009', '13800000009', []],
  ['138000000091', '1380000000', ['您的手机号输入有误']],
  ['', '', []],
])('takes the digits of "%s"', async (typed, username, expected) => {
  const { run, state, messages } = open();
  state.username = '1380000000';
  await run('setNumber', { data: valueEvent(typed) });
  expect([state.username, messages]).toEqual([username, expected]);
});

it.each([
  ['setCode', ' 310394', '310394'],
  ['keepCode', ' 3103 94ab ', '310394ab'],
] as const)('%s takes a pasted code whole', async (action, pasted, code) => {
  const { run, state } = open();
  await run(action, { data: valueEvent(pasted) });
  expect(state.code).toBe(code);
});

it('has one code sent at a time, to a whole number, and counts down only then', async () => {
  jest.useFakeTimers();
  let status = 'error';
  const requests = fakeServer({ '/qapi/sms/send': () => ({ body: { status, message: '太频繁' } }) });
  const { run, state, messages } = open();
  state.username = '1380000000';
  await run('sendCode');
  expect([requests.length, messages]).toEqual([0, ['请输入11位手机号']]);

  state.username = '13800000001';
  await run('sendCode');
  expect([state.sending, messages.at(-1)]).toEqual([false, '太频繁']);

  status = 'success';
  // The second of the two simultaneous calls is dropped while the first runs, and the third stops
  // at `sending`. With the refused attempt before, that makes two requests.
  await Promise.all([run('sendCode'), run('sendCode')]);
  await run('sendCode');
  expect(requests.map(({ kwargs }) => kwargs)).toEqual(
    Array(2).fill({ mobile: '13800000001', purpose: 'recovery' }),
  );
  expect(state).toMatchObject({ sending: true, timeout: 60 });
  jest.advanceTimersByTime(60_000);
  expect(state).toMatchObject({ sending: false, timeout: 60 });
});
