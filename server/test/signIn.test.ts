/*
 * Exercises sign-in, sign-out, token renewal, WeChat consent and the app socket against one
 * running server, so accounts made by one test remain for those after it. Phones act as separate
 * clients, each with its own stored installation, while the bench addresses work the server's
 * side: the inbox, token replacement, consents and button presses. A sign-in by password or mobile
 * code is two calls, a login that yields a token and a loginByToken that stores the new
 * installation. Codes and login tokens are spent by use, so steps that need another one fetch it.
 */
import { Phone, type Reply } from './phone';
import { type RunningServer, startServer } from './server';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.end());

/**
 * Goes past Phone: no installation headers and no enciphered body, just the JSON that comes back.
 */
const bench = async (path: string, method = 'GET') =>
  (await (await fetch(`${server.root}/bench/${path}`, { method })).json()) as Reply;

/**
 * Has a code sent and then reads it from the inbox. The first message listed for the number wins,
 * and without one the result is an empty string.
 */
async function codeFor(phone: Phone, mobile: string): Promise<string> {
  await phone.post('verification_code/send_verify_code', { mobile });
  const inbox = (await bench('inbox')) as unknown as { mobile: string; code: string }[];
  return inbox.find((message) => message.mobile === mobile)?.code ?? '';
}

const password = { username: '13800000001', password: 'kestrino2027' };

/**
 * Each call gives a new consent code, and a code works for one request, so callers ask again for
 * every attempt.
 */
const consent = async (openid: string) => (await bench(`wechat-users/${openid}/consent`, 'POST')).code;

test('an unknown number with its code becomes a new account, and the code serves once', async () => {
  const phone = await Phone.registered(server.root);
  const mobile = '13911112222';
  const code = await codeFor(phone, mobile);
  // The guess must differ from the real code: it is 000000, or 000001 when the real code happens
  // to be 000000.
  const wrong = { mobile, code: code === '000000' ? '000001' : '000000' };
  expect(await phone.post('capi_company_account/login_with_mobile', wrong)).toEqual({
    status: 'error',
    message: '验证码错误或已过期',
  });

  // The right code still has to work after the wrong guess above, so one failed try must not use
  // it up.
  const login = await phone.post('capi_company_account/login_with_mobile', { mobile, code });
  expect(await phone.loginByToken(login.siteuser_token)).toMatchObject({
    qstore_state: { siteuser: { mobile } },
  });
  expect(await phone.run('member.get_create_member')).toMatchObject({
    object: { data: { nickname: '', mobile, password: '' } },
  });
  expect(await phone.post('capi_company_account/login_with_mobile', { mobile, code })).toHaveProperty(
    'message',
  );
});

test('a login token serves once, and only the phone that obtained it', async () => {
  const [phone, thief] = [await Phone.registered(server.root), await Phone.registered(server.root)];
  const login = () => phone.post('capi_company_account/login', password);

  // The token belongs to the login made by phone, and the other installation presents it first.
  expect(await thief.loginByToken((await login()).siteuser_token)).toHaveProperty('status', 'error');
  // A fresh token keeps the next check independent of what the refused attempt did to the first
  // one.
  const { siteuser_token } = await login();
  expect(await phone.loginByToken(siteuser_token)).toHaveProperty('status', 'success');
  expect(await phone.loginByToken(siteuser_token)).toHaveProperty('message', '登录已失效，请重新登录');
});

// One case pairs a number that has an account with a wrong password, the other pairs a valid
// password with a different number. Both must give exactly the same answer, since toEqual fails on
// any additional field with a value.
test.each([
  ['13800000001', 'wrong1'],
  ['13700000000', 'kestrino2027'],
])('%s with %s is refused without telling which is wrong', async (username, password) => {
  const phone = await Phone.registered(server.root);
  expect(await phone.post('capi_company_account/login', { username, password })).toEqual({
    status: 'error',
    message: '账号与密码不匹配',
  });
});

test.each<[string, (phone: Phone) => Promise<unknown>]>([
  ['the server replaced', () => bench('tokens/replace', 'POST')],
  [
    'a new sign-in replaced',
    async (phone) =>
      phone.loginByToken((await phone.post('capi_company_account/login', password)).siteuser_token),
  ],
])('a token that %s serves on, and the phone is told to renew it', async (_, replace) => {
  const phone = await Phone.signedIn(server.root, '13800000001');
  // loginByToken assigns a new object to stored and does not alter the old one, so this reference
  // keeps the replaced token.
  const old = phone.stored;
  await replace(phone);
  // Needed for the case that signs in again, which has just overwritten stored with the new token.
  phone.stored = old;
  expect(await phone.run('member.get_siteuser_id')).toEqual(expect.any(Number));
  // Reflects the run() just above, as the flag is set anew by each POST.
  expect(phone.needsRefresh).toBe(true);
  // Of several requests under way each fetches the token, and the phone keeps the first answer.
  const renewed = new Phone(server.root);
  renewed.stored = (await phone.post('zolapp/get_installation_detail')).installation_store as Phone['stored'];
  await phone.post('zolapp/get_installation_detail');
  expect(await renewed.run('member.get_siteuser_id')).toEqual(expect.any(Number));
  expect(renewed.needsRefresh).toBe(false);
});

test('signing out ends this phone only', async () => {
  // Two installations of the same account, so that ending one can be told apart from ending the
  // account's sign-ins altogether.
  const [phone, other] = [
    await Phone.signedIn(server.root, '13800000002'),
    await Phone.signedIn(server.root, '13800000002'),
  ];
  const reply = await phone.post('zolapp/logout');
  expect(reply).toMatchObject({
    status: 'success',
    installation: { siteuser_token: '' },
    qstore_state: { siteuser: {} },
  });
  // post() does not change stored, so the phone still sends the token from before the logout, and
  // null shows that it no longer stands for a user.
  expect(await phone.run('member.get_siteuser_id')).toBeNull();
  expect(await other.run('member.get_siteuser_id')).toEqual(expect.any(Number));
  // The app counts an answer without an installation as a failure, so a dead token gets one too.
  expect(await phone.post('zolapp/logout')).toHaveProperty('installation.installation_id');
});

describe('WeChat', () => {
  test('a user with an account is signed in at once; a consent serves once', async () => {
    const phone = await Phone.registered(server.root);
    const code = await consent('wechat-xiaoman');
    const reply = await phone.post('wechat_app/update_or_create_appuser', { code });
    expect(reply).toMatchObject({ installation: { siteuser_id: expect.any(Number) as number } });
    // This sign-in needs no loginByToken: the reply already carries the record to keep.
    phone.stored = reply.installation_store as Phone['stored'];
    expect(await phone.run('member.get_create_member')).toHaveProperty('object.data.nickname', '小满');
    expect(await phone.post('wechat_app/update_or_create_appuser', { code })).toEqual({
      status: 'error',
      message: '授权已失效，请重试',
    });
  });

  test('a new one waits, gets an account without a number, and is known from then on', async () => {
    const [phone, other] = [await Phone.registered(server.root), await Phone.registered(server.root)];
    // The other phone brings the same WeChat user first and stays waiting, which matters for the
    // last part of this test.
    await other.post('wechat_app/update_or_create_appuser', { code: await consent('wechat-achen') });
    // This phone has not presented a consent yet, so there is no WeChat user to make an account
    // for.
    expect(await phone.run('member.login_by_nothing')).toHaveProperty('message', '请先使用微信授权');
    const waiting = await phone.post('wechat_app/update_or_create_appuser', {
      code: await consent('wechat-achen'),
    });
    // Waiting means an installation with neither a user nor a token.
    expect(waiting).toMatchObject({ installation: { siteuser_id: null, siteuser_token: '' } });

    // The account comes with a generated username and password, which then go through the ordinary
    // login.
    const { username, password } = await phone.run('member.login_by_nothing');
    const { siteuser_token } = await phone.post('capi_company_account/login', { username, password });
    await phone.loginByToken(siteuser_token);
    expect(await phone.run('member.get_create_member')).toMatchObject({
      object: { data: { nickname: '阿晨', mobile: '', password: '' } },
    });

    // Where the same user still waited, a sign-in does not take over what may be their only way in.
    const zhou = { username: '13800000003', password: 'kestrino2027' };
    // The other phone now signs in to a different account while its WeChat user is still noted as
    // waiting. If that tied the WeChat user to this account, the fresh phone below would land here
    // and not in the account made above.
    await other.loginByToken((await other.post('capi_company_account/login', zhou)).siteuser_token);
    const again = await Phone.registered(server.root);
    const reply = await again.post('wechat_app/update_or_create_appuser', {
      code: await consent('wechat-achen'),
    });
    expect(reply).toMatchObject({ installation: { siteuser_id: await phone.run('member.get_siteuser_id') } });
  });
});

describe('the app socket', () => {
  // Looks every 20 ms and has no time limit of its own, so a missing event ends in the test's
  // timeout. The event is not removed, so the list must be emptied before waiting for another.
  async function nextEvent(events: unknown[]): Promise<unknown> {
    while (!events.length) await new Promise((resolve) => setTimeout(resolve, 20));
    return events[0];
  }
  const pressButton = (device: string) => bench(`feeders/${device}/button`, 'POST');

  test('tells the members of a device, and nobody else', async () => {
    const owner = await Phone.signedIn(server.root, '13800000001');
    const family = await Phone.signedIn(server.root, '13800000002');
    const stranger = await Phone.signedIn(server.root, '13800000004');
    const [one, two, other] = [await owner.listen(), await family.listen(), await stranger.listen()];
    await pressButton('KSO01A0001');
    for (const { events } of [one, two]) {
      expect(await nextEvent(events)).toMatchObject({ type: 'deviceStatusUpdate', device_id: 'KSO01A0001' });
    }
    // Checked only after both members have their event, which gives a stray one time to show up.
    expect(other.events).toEqual([]);

    await owner.post('zolapp/logout');
    // The socket handlers push into these same arrays, so they are emptied in place; a new array
    // would never receive anything.
    one.events.length = two.events.length = 0;
    await pressButton('KSO01A0001');
    // The event at the second phone shows that the press was delivered, without which the empty
    // list below would prove little.
    await nextEvent(two.events);
    expect(one.events).toEqual([]);
    for (const { socket } of [one, two, other]) socket.close();
  });

  test('ends with a sign-in, as whoever knew the installation could have opened it before', async () => {
    const phone = await Phone.registered(server.root);
    const { socket } = await phone.listen();
    // Listens before the sign-in, since a close that came earlier than the listener would be
    // missed and the wait would never end.
    const isClosed = new Promise((resolve) => socket.once('close', resolve));
    await phone.loginByToken((await phone.post('capi_company_account/login', password)).siteuser_token);
    await isClosed;
  });

  test('needs a session for each connection', async () => {
    const phone = await Phone.signedIn(server.root, '13800000001');
    const { socket } = await phone.listen();
    const again = await fetch(`${server.root}/ws/ccode/?connection_uuid=${phone.stored.installation_id}`);
    expect(again.status).toBeGreaterThanOrEqual(400);
    socket.close();

    // No event would ever reach a phone that is not registered here.
    phone.stored.installation_id = 'f'.repeat(24);
    await expect(phone.listen()).rejects.toThrow();
  });
});
