/*
 * Checks how codes are sent, tried and used up, on a fake clock that moves only when a test
 * advances it. The sent codes live in the module and outlast a test, so each test uses phone
 * numbers of its own.
 */
import { Refusal } from '../base/registry';
import { inbox, purposeOf, sendCode, takeCode } from './codes';

const MINUTE = 60_000;
beforeEach(() => jest.useFakeTimers({ now: Date.now() + 60 * MINUTE }));
afterEach(() => jest.useRealTimers());

/**
 * sendCode returns nothing, so the code is read from the inbox, where the newest comes first.
 */
const send = (mobile: string) => {
  sendCode(mobile);
  return inbox()[0]!.code;
};
/**
 * The second value steps in when the random code happens to be the first.
 */
const wrongFor = (code: string) => (code === '123456' ? '654321' : '123456');

test('a code serves once and for five minutes; a new one replaces it', () => {
  const first = send('13900000001');
  jest.advanceTimersByTime(5 * MINUTE - 1);
  expect(purposeOf('13900000001', first)).toBe('any');
  expect(purposeOf('13900000002', first)).toBeNull();
  takeCode('13900000001', first, 'login');
  expect(purposeOf('13900000001', first)).toBeNull();

  const late = send('13900000001');
  jest.advanceTimersByTime(5 * MINUTE);
  expect(purposeOf('13900000001', late)).toBeNull();
});

// A right try between the wrong ones neither counts nor resets the count.
test('the fifth wrong try voids it', () => {
  const code = send('13900000003');
  for (let tries = 1; tries <= 4; tries += 1) expect(purposeOf('13900000003', wrongFor(code))).toBeNull();
  expect(purposeOf('13900000003', code)).toBe('any');
  expect(purposeOf('13900000003', wrongFor(code))).toBeNull();
  expect(purposeOf('13900000003', code)).toBeNull();
});

test('ten codes in ten minutes for a number, and only for a number', () => {
  for (let count = 0; count < 10; count += 1) sendCode('13900000004');
  expect(() => sendCode('13900000004')).toThrow('验证码发送过于频繁，请稍后再试');
  sendCode('13900000005');
  jest.advanceTimersByTime(10 * MINUTE);
  sendCode('13900000004');
  expect(() => sendCode('23900000004')).toThrow(new Refusal('手机号格式错误'));
});
