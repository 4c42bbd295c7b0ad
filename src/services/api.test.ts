/*
 * Drives the API layer against a fake server that records each request, from the first
 * registration to the refresh of a token. Calls through `Api.fetch` register first when no
 * installation is stored, while `makeRequest` goes straight to the server, so tests of the
 * exchange alone use the latter. Stored installation and state link the calls: what one reply
 * leaves there decides the headers of the next request.
 */
import { fakeServer } from '#/test/fakeServer';

import { Api, clearRegisterPromiseCache, makeRequest } from './api';
import { siteuserLogin } from './launch';
import { getInstallation, getQstoreState, setInstallation } from './stored';

const installation = { installation_id: 'phone-1', company_id: 2001 };
const success = (fields: object = {}) => ({ body: { status: 'success', ...fields } });
const register = () => success({ installation });

// A registration that succeeded stays cached in the module, so a later test without a stored
// installation would get the old promise and send no register request.
beforeEach(clearRegisterPromiseCache);

test('the first calls register the installation once, then carry its id', async () => {
  const requests = fakeServer({ '/qapi/zolapp/register': register, '/qapi/': () => success() });

  // Both calls start before an installation is stored and wait for the same promise, hence a
  // single register request ahead of the two.
  await Promise.all([Api.fetch('post/a/one'), Api.fetch('post/a/two')]);

  expect(requests.map(({ path }) => path)).toEqual(['/qapi/zolapp/register', '/qapi/a/one', '/qapi/a/two']);
  expect(requests[0]!.headers).not.toHaveProperty('X-App-Install-Id');
  expect(requests[1]!.headers).toMatchObject({ 'X-App-Platform': 'zolapp', 'X-App-Install-Id': 'phone-1' });
  expect(requests[1]!.headers).not.toHaveProperty('X-App-Token');
});

test('a refused registration fails every waiting call, and the next call registers again', async () => {
  let isRefused = true;
  const requests = fakeServer({
    '/qapi/zolapp/register': () => (isRefused ? { body: { status: 'error' } } : register()),
    '/qapi/': () => success({ answer: 42 }),
  });

  const results = await Promise.allSettled([Api.fetch('post/a/one'), Api.fetch('post/a/two')]);
  expect(results.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(requests).toHaveLength(1);

  // The failed promise has removed itself from the cache by now; otherwise this call would be
  // refused again without asking the server.
  isRefused = false;
  expect((await Api.fetch('post/a/one')).data).toMatchObject({ answer: 42 });
});

// Columns are path, arguments, options, then the expected method, address and body. A GET drops
// null and empty values from its query but keeps 0 and false. Only the second and third parts of a
// path reach the address, so "ignored" is lost. An "app" path turns into a POST that wraps slug,
// action and arguments in its body.
test.each([
  [
    'get/items/list',
    { lang: 'en', none: null, empty: '', zero: 0, no: false },
    undefined,
    'GET',
    '/qapi/items/list?lang=en&zero=0&no=false',
    undefined,
  ],
  [
    'post/items/save/ignored',
    { name: '猫' },
    { params: { action: 'x' } },
    'POST',
    '/qapi/items/save?action=x',
    { name: '猫' },
  ],
  ['post/items/save', undefined, undefined, 'POST', '/qapi/items/save', {}],
  [
    'app/terms/terms_web.get',
    {},
    undefined,
    'POST',
    '/qapi/ccode/run_ccode_union',
    { papp_slug: 'terms', action: 'terms_web.get', kwargs: {} },
  ],
])('%s becomes a request', async (path, kwargs, options, method, expectedPath, body) => {
  const [request] = await (async () => {
    const requests = fakeServer({ '/qapi/': () => success() });
    await makeRequest(path, kwargs, options);
    return requests;
  })();

  expect(request).toMatchObject({ method, path: expectedPath });
  // The body travels enciphered; what is compared here are the arguments after the fake server has
  // opened it.
  expect(request!.kwargs).toEqual(body);
  // The timestamp is part of the body's passphrase, so it goes along only where there is a body.
  expect('X-Request-Timestamp' in request!.headers).toBe(method === 'POST');
});

test('an error status with JSON is the reply; anything else becomes an error reply', async () => {
  fakeServer({
    '/qapi/a/busy': () => ({ status: 502, body: { status: 'error', message: '稍后再试' } }),
    '/qapi/a/page': () => ({ status: 502, body: '<html>' }),
  });

  expect((await makeRequest('post/a/busy')).data).toEqual({ status: 'error', message: '稍后再试' });
  // The first answer is no JSON and fails while being parsed, the second path has no route here.
  // Both end in the same catch, which makes a reply instead of rejecting.
  for (const path of ['post/a/page', 'post/b/offline']) {
    const { data } = await makeRequest(path);
    expect(data).toEqual({
      status: 'error',
      message: '网络异常，请检查您的网络',
      error: expect.stringContaining('网络错误: http'),
    });
  }
});

test('a server that never answers is given up, and the next call registers again', async () => {
  jest.useFakeTimers();
  const requests = fakeServer({ '/qapi/zolapp/register': () => new Promise(() => {}) });
  // The expectation is attached before the clock moves, so that the rejection finds a handler when
  // it comes.
  const failed = expect(Api.fetch('post/a/one')).rejects.toThrow();
  // Exactly the patience of one request. The async variant also lets promises run on, which
  // carries the abort through to the cleared registration.
  await jest.advanceTimersByTimeAsync(30_000);
  await failed;
  // Never answered either, so it is not awaited; its register request leaves before the first
  // await inside, and can be counted at once.
  void Api.fetch('post/a/one').catch(() => {});
  expect(requests).toHaveLength(2);
  jest.useRealTimers();
});

test('an answer that breaks off on its way is given up, too', async () => {
  jest.useFakeTimers();
  globalThis.fetch = (async (_url: string, { signal }: RequestInit) => ({
    headers: new Map(),
    // The headers are there at once and the body ends only by the abort. If the timer were cleared
    // once the headers had come, this would hang for good.
    json: () =>
      new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new Error('aborted')))),
  })) as never;
  const asking = makeRequest('post/a/one');
  await jest.advanceTimersByTimeAsync(30_000);
  expect((await asking).data).toMatchObject({ status: 'error', message: '网络异常，请检查您的网络' });
  jest.useRealTimers();
});

describe('when the server asks for a new token', () => {
  const refreshed = { ...installation, siteuser_token: 'new' };
  const needsRefresh = { headers: { 'X-App-Need-Refresh-Token': 'true' }, ...success() };

  // With an installation stored, `Api.fetch` skips registering and the requests start with the old
  // token.
  beforeEach(() => void setInstallation({ ...installation, siteuser_token: 'old' }));

  test('it is stored before the caller goes on, and used from then on', async () => {
    const requests = fakeServer({
      '/qapi/zolapp/get_installation_detail': () =>
        success({ installation_store: refreshed, qstore_state: { siteuser: { id: 7 } } }),
      '/qapi/': () => needsRefresh,
    });

    await Api.fetch('post/a/one');
    expect(getQstoreState()?.siteuser?.id).toBe(7);
    await makeRequest('post/zolapp/launch');

    // The launch reply asks for a refresh as well, but launch is among the operations exempt from
    // it, so no fourth request follows.
    expect(requests.map(({ path, headers }) => [path, headers['X-App-Token']])).toEqual([
      ['/qapi/a/one', 'old'],
      ['/qapi/zolapp/get_installation_detail', 'old'],
      ['/qapi/zolapp/launch', 'new'],
    ]);
  });

  test('a login that ends meanwhile stays', async () => {
    let answerRefresh = () => {};
    fakeServer({
      '/qapi/zolapp/get_installation_detail': () =>
        new Promise((resolve) => {
          // Holds the refresh reply back until the test lets it go, after the login has ended.
          answerRefresh = () => resolve(success({ installation_store: refreshed, qstore_state: {} }));
        }),
      '/qapi/zolapp/login_by_token': () =>
        success({
          installation: { ...installation, siteuser_token: 'login' },
          qstore_state: { siteuser: { id: 9 } },
        }),
      '/qapi/': () => needsRefresh,
    });

    const call = Api.fetch('post/a/one');
    await siteuserLogin('from-sms');
    answerRefresh();
    await call;

    // The login changed the state's version while the refresh was under way, so its reply is
    // dropped. Stored, it would have put the token "new" and a state without a user over the
    // login's.
    expect(getInstallation()?.siteuser_token).toBe('login');
    expect(getQstoreState()?.siteuser?.id).toBe(9);
  });
});
