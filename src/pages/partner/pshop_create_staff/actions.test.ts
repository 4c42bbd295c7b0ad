/*
 * Runs the staff form's actions against a fake server, from refused numbers through a wrong code
 * to one successful addition.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('adds the number whose code was told, as it stands in the field', async () => {
  const added: unknown[] = [];
  // The code is correct for the number ending in 2 only, so the outcome shows which number was
  // sent along for checking.
  const requests = fakeServer({
    '/qapi/psiteuser/send_token': () => ({ body: { status: 'success' } }),
    '/qapi/verification_code/verify_code': ({ kwargs }) => ({
      body: {
        status: 'success',
        correct: kwargs?.mobile === '13900000002' && kwargs.verification === '123456',
      },
    }),
    ...cloudFunctions({
      'service_agency.get': () => ({ member: {}, service_agency: { uuid: 'shop', data: {} } }),
      'service_agency.bind_staff': (kwargs) => void added.push(kwargs),
    }),
  });
  const { run, show, messages, navigation } = fakePage(workflowStoreOptionsFactory);
  const type = (action: 'func3' | 'func4', value: string) => run(action, { data: { detail: { value } } });
  await show();

  // Eleven digits with a wrong first one, ten digits, and nothing at all: each is refused.
  for (const wrong of ['23900000001', '1390000000', '']) {
    await type('func3', wrong);
    await run('func1');
    expect(messages.pop()).toBe('请填写正确的手机号！');
  }
  // The refusals above must come before any request for a code.
  expect(requests.filter(({ path }) => path.includes('send_token'))).toEqual([]);

  await type('func3', '13900000001');
  await run('func1');
  expect(messages).toEqual(['发送成功']);
  await type('func4', '123456');
  await run('func5');
  expect([messages.pop(), added]).toEqual(['验证码错误！', []]);

  // Only the number changes here; the code typed earlier still stands. Two confirmations at once
  // must add one person.
  await type('func3', '13900000002');
  await Promise.all([run('func5'), run('func5')]);
  expect(added).toEqual([{ mobile: '13900000002', service_agency_uuid: 'shop' }]);
  expect(messages.pop()).toBe('添加成功');
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
