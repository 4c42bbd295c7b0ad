import { faultOf } from './actions';

const long = (length: number) => 'a'.repeat(length);

it.each([
  [{ password: '', password1: '', password2: '' }, '请填写旧密码！'],
  [{ password: 'a', password1: '', password2: 'b' }, '请填写新密码！'],
  [{ password1: long(255), password2: long(255) }, '请填写新密码！'],
  [{ password1: 'b', password2: '' }, '请填写确认密码！'],
  [{ password1: 'b', password2: 'B' }, '两次密码不一致,请检查！'],
  [{ password1: long(254), password2: long(254) }, undefined],
])('%j: %s', (typed, fault) => {
  expect(faultOf({ focus_input: null, ...typed })).toBe(fault);
});
