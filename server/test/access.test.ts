/*
 * Checks against a running server who gets an answer: phones with a wrong or missing token,
 * foreign sites in a browser, members who touch another's profile, and malformed requests. One
 * server serves all the tests, so a record that one of them changes stays changed for those after
 * it. Requests go through a Phone, which holds an installation and its token, or through rawGet
 * where the exact path or header matters.
 */
import { request } from 'node:http';

import WebSocket from 'ws';

import { enciphered, Phone, type Reply } from './phone';
import { type RunningServer, startServer } from './server';

const OWNER = '13800000001';
const FAMILY = '13800000002';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.end());

/**
 * Keeps the record's id beside its data, since member.update names the record to change by that
 * id.
 */
const profileOf = async (phone: Phone) =>
  (await phone.run('member.get_create_member')).object as { id: number; data: Record<string, unknown> };

describe('who asks', () => {
  test('a wrong token counts as nobody, and the phone is told to fetch a new one', async () => {
    const phone = await Phone.signedIn(server.root, OWNER);
    const { installation_id } = phone.stored;
    // Only the token is replaced; the installation id stays a real one, so the refusals below come
    // from the token alone.
    phone.stored = { ...phone.stored, siteuser_token: 'wrong' };

    // With nobody signed in this call answers null rather than an error, while the one for the
    // member's record is refused.
    expect(await phone.run('member.get_siteuser_id')).toBeNull();
    expect(phone.needsRefresh).toBe(true);
    expect(await phone.run('member.get_create_member')).toEqual({ status: 'error', message: '请先登录' });

    const detail = await phone.post('zolapp/get_installation_detail');
    expect(detail.installation_store).toMatchObject({ siteuser_token: '', company_id: 2001 });
    // Somebody is signed in on that installation; this phone goes on as another one.
    expect(detail.installation_store).not.toMatchObject({ installation_id });
  });

  test('an installation id proves nothing without its token', async () => {
    const phone = await Phone.signedIn(server.root, OWNER);
    phone.stored = { ...phone.stored, siteuser_token: '' };
    expect(await phone.run('member.get_siteuser_id')).toBeNull();
    expect((await phone.post('zolapp/launch')).installation).toMatchObject({ siteuser_token: '' });
    // A string given to toThrow is looked for within the message, so the rest of its wording is
    // free.
    await expect(phone.listen()).rejects.toThrow('403');
  });

  test('an installation that the server does not know gets a new one at launch', async () => {
    const phone = new Phone(server.root);
    // Has the form of a real id, 24 hexadecimal digits, but no installation behind it.
    phone.stored = { installation_id: 'f'.repeat(24), siteuser_token: 'old', company_id: 2001 };
    const reply = await phone.post('zolapp/launch');
    expect(reply).toMatchObject({
      status: 'success',
      refresh_installation: true,
      qstore_state: { siteuser: {} },
    });
    expect((reply.installation as Phone['stored']).installation_id).toMatch(/^[0-9a-f]{24}$/);
  });
});

// Each row sets the app's language against the browser's, so a page that followed Accept-Language
// would show the other language's words and fail.
test.each([
  ['en', 'zh-CN', 'Privacy Policy', 'Newest version'],
  ['zh-cn', 'en-GB', '隐私政策', '最新版本'],
])(
  'an app in "%s" opens pages in its language, in a browser in "%s", too',
  async (lang, browser, ...words) => {
    const phone = new Phone(server.root);
    phone.lang = lang;
    const { private_link } = ((await phone.run('config.get')).object as { data: Record<string, string> })
      .data;
    const [release] = (await phone.run('version.list', { filters: { data__type: 'APP' } })).objects as {
      data: Record<string, string>;
    }[];
    // The index pairs each address with its words: the privacy page with the third column, the
    // release's page with the fourth.
    for (const [index, address] of [private_link!, release!.data.file_path!].entries()) {
      const page = await fetch(address, { headers: { 'Accept-Language': browser } });
      expect(await page.text()).toContain(words[index]);
    }
  },
);

// %62 is an encoded b, so the third row names the bench too once its path is decoded, and has to
// be refused like the second. The start page lets the same header through, or no link on another
// site could open it.
test.each([
  ['its own name for this machine', '/', { host: 'evil.example' }, 403],
  ['a request to the bench', '/bench/feeders', { 'sec-fetch-site': 'cross-site' }, 403],
  ['the same in other letters', '/%62ench/feeders', { 'sec-fetch-site': 'cross-site' }, 403],
  ['a link to the page', '/', { 'sec-fetch-site': 'cross-site' }, 200],
])('a foreign site in the browser comes with %s', async (_, path, headers, status) => {
  expect((await rawGet(server.root, path, headers)).status).toBe(status);
});

test('a foreign site opens no socket', async () => {
  const address = `${server.root.replace('http', 'ws')}/audio-service/ws?deviceId=KSO01A0001`;
  const outcome = (origin: string) =>
    new Promise((resolve) => {
      const socket = new WebSocket(address, { origin });
      // A refused handshake arrives as an error event whose message holds the HTTP status.
      // Resolving with it instead of rejecting lets both origins be checked in the same way.
      socket.once('error', ({ message }) => resolve(message));
      socket.once('open', () => {
        socket.close();
        resolve('open');
      });
    });
  expect(await outcome(server.root)).toBe('open');
  expect(await outcome('http://evil.example')).toContain('403');
});

test('an emulator on this machine may call it by its number', async () => {
  // An Android emulator reaches the machine it runs on under this address. The connection itself
  // still goes to server.root; only the Host header differs.
  expect((await rawGet(server.root, '/', { host: '10.0.2.2:8080' })).status).toBe(200);
});

describe("somebody else's records", () => {
  test('a profile changes for its own member only, and only in the fields that are theirs', async () => {
    const [owner, family] = [
      await Phone.signedIn(server.root, OWNER),
      await Phone.signedIn(server.root, FAMILY),
    ];
    // The id is that of the owner's record, and both phones send the same one, so the refusal
    // depends on who asks and not on a missing record.
    const { id } = await profileOf(owner);
    const formData = {
      nickname: '新名字',
      role_uuid: 'x',
      mobile: '13900000000',
      password: 'x',
      siteuser_id: 1,
    };

    expect(await family.run('member.update', { id, formData })).toEqual({
      status: 'error',
      message: '暂无权限',
    });
    // Read again through the owner, to show that the refused call left the record as it was.
    expect((await profileOf(owner)).data.nickname).toBe('小满');

    expect(await owner.run('member.update', { id, formData })).toEqual({ status: 'success' });
    const { data } = await profileOf(owner);
    // The update succeeds as a whole, yet of the fields checked here only the nickname took
    // effect: the number is still the owner's, the password reads true instead of the text sent,
    // and no role_uuid was added.
    expect(data).toMatchObject({ nickname: '新名字', mobile: OWNER, password: true });
    expect(data).not.toHaveProperty('role_uuid');
  });
});

describe('broken requests get a plain refusal, and the server goes on', () => {
  // Enciphers under timestamp 1 and returns that timestamp with the text, since the two belong
  // together: a text made with 1 but sent with 2 is answered with 400 below.
  const body = (kwargs: object, key?: string) => [enciphered(kwargs, 1, key), 1] as const;
  // Would be answered if it came properly enciphered, so the rows that use it fail for their
  // wrapping and not for the call.
  const call = { action: 'config.get', kwargs: {} };

  // 400 answers a text that cannot be read as a request, 404 a name that is not served, 413 one
  // that is too long. Plain objects inherit __proto__ and constructor, so a bare property lookup
  // would find something under these names.
  test.each<[string, string, readonly [string, number], number]>([
    ['another key', 'ccode/run_ccode', body(call, 'another-key'), 400],
    ['another timestamp', 'ccode/run_ccode', [enciphered(call, 1), 2], 400],
    ['no body', 'zolapp/launch', ['', 1], 400],
    ['plain JSON', 'ccode/run_ccode', [JSON.stringify(call), 1], 400],
    ['a list as arguments', 'ccode/run_ccode', body([1]), 400],
    ['an unknown path', 'no/where', body({}), 404],
    ['__proto__ as path', '__proto__/constructor', body({}), 404],
    ['constructor as operation', 'zolapp/constructor', body({}), 404],
    ['__proto__ as function', 'ccode/run_ccode', body({ action: '__proto__' }), 404],
    ['constructor as function', 'ccode/run_ccode', body({ action: 'member.constructor' }), 404],
    ['50 MB', 'ccode/run_ccode', ['x'.repeat(50_000_000), 1], 413],
  ])('%s', async (_, path, [text, timestamp], status) => {
    const phone = await Phone.registered(server.root);
    const response = await phone.send(path, text, timestamp);
    expect(response.status).toBe(status);
    expect((await response.json()) as Reply).toEqual({
      status: 'error',
      message: expect.any(String) as string,
    });
    // The same phone now asks properly, which shows that the server outlived the request before.
    expect(await phone.run('config.get')).toHaveProperty('object.data.one_key_gram', 10);
  });

  // The last row encodes the slash twice, as %252f, because decoding the query once still leaves
  // %2f in the uri.
  test.each([
    '/cdn/../records.jsonl',
    '/cdn/..%2frecords.jsonl',
    '/cdn/u/..%2f..%2frecords.jsonl',
    '/cdn/%2e%2e/%2e%2e/package.json',
    '/app/..%2f..%2fpackage.json',
    '/qapi/oss/get_public_url?uri=oss://cos/../records.jsonl',
    '/qapi/oss/get_public_url?uri=oss://cos/..%252frecords.jsonl',
  ])('no way out of the folders: %s', async (path) => {
    const { status, text } = await rawGet(server.root, path);
    // The records would contain the first word and package.json the second, so neither file came
    // back. The status may be a redirect or an error, hence a lower bound instead of one number.
    expect(text).not.toContain('siteuser');
    expect(text).not.toContain('"dependencies"');
    expect(status).toBeGreaterThanOrEqual(300);
  });
});

/** `fetch` would straighten the path, and names the host itself. */
function rawGet(root: string, path: string, headers = {}): Promise<{ status: number; text: string }> {
  const { hostname, port } = new URL(root);
  return new Promise((resolve, reject) => {
    request({ hostname, port, path, headers }, (response) => {
      let text = '';
      response.on('data', (chunk: Buffer) => (text += chunk.toString()));
      response.on('end', () => resolve({ status: response.statusCode ?? 0, text }));
    })
      .on('error', reject)
      .end();
  });
}
