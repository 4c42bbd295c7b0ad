/*
 * Follows passwords, phone numbers and one-time codes through a running server: who may set a
 * password, who may bind or release a number, and which code serves which step. A code is asked
 * for as a page would ask, read back from the bench's inbox and then spent by verifying, binding,
 * signing in or resetting. The tests share one server and build on each other: a later one signs
 * in with the number or password that an earlier one has set, so they have to run in the order
 * written.
 */
import { Phone, type Reply } from './phone';
import { type RunningServer, startServer } from './server';

/**
 * What the prepared accounts start with. Once a test has changed an account's password, later ones
 * pass the new one instead.
 */
const PASSWORD = 'kestrino2027';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.end());

const signedIn = (mobile: string, password = PASSWORD) => Phone.signedIn(server.root, mobile, password);
const registered = () => Phone.registered(server.root);

/** Has a code sent as a page would, and reads it on the phone that it went to. */
async function codeFrom(phone: Phone, path: string, kwargs: { mobile: string; purpose?: string }) {
  expect(await phone.post(path, kwargs)).toEqual({ status: 'success' });
  const inbox = (await (await fetch(`${server.root}/bench/inbox`)).json()) as Record<string, string>[];
  // Takes the first entry for the number, so the inbox has to list the newest message first when a
  // number has been sent several codes.
  return inbox.find(({ mobile }) => mobile === kwargs.mobile)!.code!;
}
/**
 * Asks without a purpose; such a code also serves for passwords and for binding, as the last test
 * shows.
 */
const loginCode = (phone: Phone, mobile: string) =>
  codeFrom(phone, 'verification_code/send_verify_code', { mobile });
const passwordCode = (phone: Phone, mobile: string, purpose = 'recovery') =>
  codeFrom(phone, 'verification_code/send_verify_code', { mobile, purpose });
const numberCode = (phone: Phone, mobile: string) => codeFrom(phone, 'psiteuser/send_token', { mobile });
const bindCode = (phone: Phone, mobile: string) =>
  codeFrom(phone, 'company_account/send_siteuser_bind_token', { mobile });

/**
 * Gives the bare answer, true or false, since a wrong code is no error here. After a true one for
 * recovery, that same phone may set the password of that number through member.update_pwd.
 */
const verify = async (phone: Phone, mobile: string, verification: string) =>
  (await phone.post('verification_code/verify_code', { mobile, verification })).correct;
const bind = (phone: Phone, mobile: string, code: string) =>
  phone.post('psiteuser/bind_mobile', { mobile, code, auto_unbind: true });
/**
 * Each attempt comes from a newly registered phone, so it can neither succeed through an earlier
 * session nor disturb the phones under test.
 */
const login = async (username: string, password: string) =>
  (await (await registered()).post('capi_company_account/login', { username, password })).status;
const profile = async (phone: Phone) =>
  ((await phone.run('member.get_create_member')).object as { data: Reply }).data;

test('a forgotten password is replaced once by whoever has proved the number, on that phone', async () => {
  // Nobody is signed in on either phone. The first proves the number, the second shows that the
  // proof does not carry over.
  const [phone, other] = [await registered(), await registered()];
  const recover = (from: Phone, password = 'newword1', username = '13800000001') =>
    from.run('member.update_pwd', { username, password });
  const refusal = { status: 'error', message: '请先验证手机号' };
  expect(await recover(phone)).toEqual(refusal);

  const code = await passwordCode(phone, '13800000001');
  // The try with another number does not use the code up: it still passes for the right one just
  // after.
  expect(await verify(phone, '13800000002', code)).toBe(false);
  expect(await verify(phone, '13800000001', code)).toBe(true);
  expect(await recover(other)).toEqual(refusal);
  expect(await recover(phone, 'newword1', '13800000002')).toEqual(refusal);
  // A password that breaks the rule leaves the proof unspent, or the next call would meet the
  // refusal to verify first.
  expect(await recover(phone, 'letters')).toHaveProperty('message', '密码需为6-18位，且同时包含字母和数字');
  expect(await recover(phone)).toMatchObject({
    status: 'success',
    member: { data: { mobile: '13800000001' } },
  });

  expect(await login('13800000001', PASSWORD)).toBe('error');
  expect(await login('13800000001', 'newword1')).toBe('success');
  // The change has used up both the proof and the code, so neither a second password nor a second
  // check gets through.
  expect(await recover(phone, 'newword2')).toEqual(refusal);
  expect(await verify(phone, '13800000001', code)).toBe(false);
});

test('a code that lets somebody join the staff of a shop sets no password and moves no number', async () => {
  const [shopOwner, mobile] = [await signedIn('13800000003'), '13800000002'];
  const code = await codeFrom(shopOwner, 'psiteuser/send_token', { mobile, purpose: 'staff' });
  expect(await bind(shopOwner, mobile, code)).toHaveProperty('status', 'error');
  // The code is right for this number and the check says so, yet unlike a recovery code it leaves
  // no proof that member.update_pwd accepts. The failed binding before has not spent it either.
  expect(await verify(shopOwner, mobile, code)).toBe(true);
  const taken = await shopOwner.run('member.update_pwd', { username: mobile, password: 'newword1' });
  expect(taken).toHaveProperty('message', '请先验证手机号');
});

test('a first password needs a code for the bound number, and no password yet', async () => {
  const mobile = '13911112222';
  const phone = await registered();
  // Signing in with a code leads to an account without a password here, which is the state that
  // the rest of the test needs.
  const { siteuser_token } = await phone.post('capi_company_account/login_with_mobile', {
    mobile,
    code: await loginCode(phone, mobile),
  });
  await phone.loginByToken(siteuser_token);
  // Without a username the call concerns whoever is signed in, not the recovery of a forgotten
  // password.
  const choose = () => phone.run('member.update_pwd', { password: 'newword1' });
  const send = (number: string) =>
    phone.post('verification_code/send_verify_code', { mobile: number, purpose: 'firstPassword' });

  expect(await send('13800000001')).toHaveProperty('message', '请使用已绑定的手机号验证');
  // A recovery code for another number can be had and verified on this phone, but proves nothing
  // about the signed-in account, so choosing a password is still refused.
  expect(await verify(phone, '13800000001', await passwordCode(phone, '13800000001'))).toBe(true);
  expect(await choose()).toHaveProperty('message', '请先验证手机号');

  expect(await verify(phone, mobile, await passwordCode(phone, mobile, 'firstPassword'))).toBe(true);
  expect(await choose()).toHaveProperty('status', 'success');
  expect(await profile(phone)).toHaveProperty('password', true);
  expect(await login(mobile, 'newword1')).toBe('success');
  // Once a password exists, both steps refuse: no further code is sent for a first one, and none
  // can be chosen.
  expect(await send(mobile)).toHaveProperty('message', '已设置过密码，请使用修改密码');
  expect(await choose()).toHaveProperty('message', '已设置过密码，请使用修改密码');
});

test('a password changes with the old one only', async () => {
  const phone = await signedIn('13800000004');
  // The repetition equals the new password unless a call sets it apart.
  const change = (password: string, password1: string, password2 = password1) =>
    phone.post('psiteuser/set_password', { password, password1, password2 });
  expect(await change('wrong', 'newword1')).toHaveProperty('message', '旧密码错误');
  expect(await change(PASSWORD, 'newword1', 'newword2')).toHaveProperty('message', '两次密码不一致');
  // Neither refusal has touched the old password.
  expect(await login('13800000004', PASSWORD)).toBe('success');
  expect(await change(PASSWORD, 'newword1')).toEqual({ status: 'success' });
  expect(await login('13800000004', PASSWORD)).toBe('error');
  expect(await login('13800000004', 'newword1')).toBe('success');
});

test('feedback and the wish to be deleted are filed under whoever sends them', async () => {
  const phone = await signedIn('13800000002');
  // The ids are not the sender's, and the form is accepted all the same.
  const formData = { content: '很好', images: ['a.png'], mobile: '1', member_uuid: 'x', siteuser_id: 99 };
  const send = (changes: object) =>
    phone.run('auto_group_feedback.create', { formData: { ...formData, ...changes } });
  expect(await send({})).toEqual({ status: 'success' });
  // Each case spoils one field of a form that has just been accepted, so that field alone explains
  // the refusal: empty content, an empty number, four pictures, or 401 characters.
  for (const wrong of [
    { content: '' },
    { mobile: '' },
    { images: ['1', '2', '3', '4'] },
    { content: 'a'.repeat(401) },
  ])
    expect(await send(wrong)).toHaveProperty('message', '反馈内容有误');

  // A remark of one space will do. Asking does not remove the account, whose profile can still be
  // read below, and a second request is turned down while the first waits.
  const ask = () => phone.run('accountdelete_admin.create', { remark: ' ' });
  expect(await ask()).toEqual({ status: 'success' });
  expect(await ask()).toHaveProperty('message', '您已提交过注销申请，请等待处理');
  expect(await profile(phone)).toHaveProperty('nickname', '奶奶');
  expect(await (await registered()).run('accountdelete_admin.create', { remark: '' })).toHaveProperty(
    'message',
    '请先登录',
  );
});

test('a number is released with a code that it was sent itself, by whoever gets in without it', async () => {
  const unbind = (phone: Phone, mobile: string) =>
    phone.post('verification_code/send_verify_code', { mobile, purpose: 'unbind' });
  const release = (phone: Phone, code: string) => phone.post('psiteuser/unbind_mobile', { code });
  const shopOwner = await signedIn('13800000005');
  const refusal = '该账号没有其他登录方式，不能解绑。更换手机号请前往“账号与安全”';
  expect(await unbind(shopOwner, '13800000005')).toHaveProperty('message', refusal);
  // A code without a purpose can still be had for this number, so the release has to check for
  // another way in by itself; refusing to send an unbind code would not be enough.
  const own = await loginCode(shopOwner, '13800000005');
  expect(await release(shopOwner, own)).toHaveProperty('message', refusal);

  // This one has WeChat.
  const phone = await signedIn('13800000001', 'newword1');
  expect(await unbind(phone, '13911114444')).toHaveProperty('message', '请使用已绑定的手机号验证');
  // A valid code, but sent to another number than the bound one. The release refuses it without
  // spending it, and it binds that number further down.
  const foreign = await bindCode(phone, '13911114444');
  expect(await release(phone, foreign)).toHaveProperty('message', '验证码错误或已过期');

  expect(await release(phone, await passwordCode(phone, '13800000001', 'unbind'))).toEqual({
    status: 'success',
  });
  expect(phone.needsRefresh).toBe(true);
  expect(await profile(phone)).toHaveProperty('mobile', '');
  // With no number bound any more there is nothing to release, and this refusal leaves the code
  // unspent as well.
  expect(await release(phone, foreign)).toHaveProperty('message', '未绑定手机号');
  expect(await phone.post('psiteuser/bind_mobile', { mobile: '13911114444', code: foreign })).toEqual({
    status: 'success',
  });
  // The password stayed with the account through the release and now works with the new number.
  expect(await login('13911114444', 'newword1')).toBe('success');
});

test('a code and two equal passwords replace a forgotten one; a weak one leaves the code good', async () => {
  const [phone, mobile] = [await registered(), '13911114444'];
  const reset = (code: string, password1: string, password2 = password1) =>
    phone.post('company_account/reset_password_by_mobile', { mobile, code, password1, password2 });
  const refusal = '修改失败，请确认密码输入一致和验证码正确';
  // A code sent for binding does not reset a password, even for the right number.
  expect(await reset(await bindCode(phone, mobile), 'another1')).toHaveProperty('message', refusal);
  const code = await passwordCode(phone, mobile);
  // Neither unequal nor weak passwords spend the code: the same one succeeds below, and only then
  // is it used up.
  expect(await reset(code, 'another1', 'another2')).toHaveProperty('message', refusal);
  expect(await reset(code, 'letters')).toHaveProperty('message', '密码需为6-18位，且同时包含字母和数字');
  expect(await login(mobile, 'newword1')).toBe('success');
  expect(await reset(code, 'another1')).toEqual({ status: 'success' });
  expect(await login(mobile, 'another1')).toBe('success');
  expect(await reset(code, 'another2')).toHaveProperty('message', refusal);
});

test('a number goes to whoever proves it, from an account that keeps another way in', async () => {
  // The second is the account that released its number above and bound this one, signed in with
  // the password from the reset.
  const [one, other] = [await signedIn('13800000003'), await signedIn('13911114444', 'another1')];
  const code = await numberCode(one, '13911114444');
  // The code went to another number, so it cannot bind this one, and it stays good for its own.
  expect(await bind(one, '13911112222', code)).toHaveProperty('status', 'error');
  expect(await bind(one, '13911114444', code)).toEqual({ status: 'success' });
  expect(one.needsRefresh).toBe(true);
  expect(await profile(one)).toMatchObject({ nickname: '阿周', mobile: '13911114444' });
  // The account that lost the number lives on with its nickname and its session; only the number
  // is gone.
  expect(await profile(other)).toMatchObject({ nickname: '小满', mobile: '' });
  expect(await login('13800000003', PASSWORD)).toBe('error');
  expect(await bind(other, '13911114444', code)).toHaveProperty('status', 'error');

  // Nobody could use the account any more.
  const taken = await bind(other, '13800000002', await numberCode(other, '13800000002'));
  expect(taken).toHaveProperty('message', '该手机号已绑定其他账号');
  // The refusal left the number and its password with the account that had them.
  expect(await login('13800000002', PASSWORD)).toBe('success');
});

test('a code serves what it was asked for, and one without a purpose serves all', async () => {
  const phone = await signedIn('13800000002');
  // Each use reduces its answer to yes or no, so that those which worked can be collected by name.
  const uses = {
    password: async (mobile: string, code: string) => (await verify(phone, mobile, code)) === true,
    number: async (mobile: string, code: string) => (await bind(phone, mobile, code)).status === 'success',
    login: async (mobile: string, code: string) =>
      (await phone.post('capi_company_account/login_with_mobile', { mobile, code })).status === 'success',
  };
  // The names stand in the order of the uses above, because the lists are compared with their
  // order.
  for (const [mobile, ask, served] of [
    ['13911113331', passwordCode, ['password']],
    ['13911113332', bindCode, ['number']],
    ['13911113333', loginCode, ['password', 'number', 'login']],
    ['13911113334', numberCode, ['password', 'number', 'login']],
  ] as const) {
    const found: string[] = [];
    // Each attempt gets a code of its own, since a successful one could spend it and make the next
    // fail for the wrong reason.
    for (const [use, attempt] of Object.entries(uses))
      if (await attempt(mobile, await ask(phone, mobile))) found.push(use);
    // The number is compared along with the list, so a failure shows its row.
    expect([mobile, found]).toEqual([mobile, served]);
  }
});
