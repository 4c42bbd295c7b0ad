/*
 * Runs the binding and unbinding of a number against a fake server, checking requests, messages
 * and whether the page is left. The user is stored before the page is created, because the form's
 * number is already filled in from it by then.
 */
import { setQstoreState } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const mobile = '13800000005';

// Both rows go through the same steps. Binding names the number in both requests; unbinding names
// it just when asking for the code, together with a purpose, and then sends the code alone.
it.each([
  {
    bound: '',
    typed: mobile,
    send: 'func5',
    sent: ['/qapi/company_account/send_siteuser_bind_token', { mobile }],
    change: 'func11',
    changed: ['/qapi/psiteuser/bind_mobile', { code: '123456', mobile }],
    done: '绑定成功',
  },
  {
    bound: mobile,
    typed: undefined,
    send: 'func6',
    sent: ['/qapi/verification_code/send_verify_code', { mobile, purpose: 'unbind' }],
    change: 'func12',
    changed: ['/qapi/psiteuser/unbind_mobile', { code: '123456' }],
    done: '解绑成功',
  },
] as const)('$done, once, and leaves', async ({ bound, typed, send, sent, change, changed, done }) => {
  setQstoreState({ siteuser: { id: 7, mobile: bound } });
  const requests = fakeServer({ '/qapi': () => ({ body: { status: 'success' } }) });
  const { context, run, state, messages, navigation } = fakePage(workflowStoreOptionsFactory);
  expect(state.username).toBe(bound);

  // It has eleven digits but starts with 2, so it is refused before a request goes out.
  state.username = '23800000005';
  await run(send);
  expect([messages, requests]).toEqual([['请输入正确的手机号'], []]);

  // The unbinding row types nothing, so its number comes from `bound`.
  state.username = typed ?? bound;
  state.code = '123456';
  await run(send);
  // Two taps at once must give one change and one step back.
  await Promise.all([run(change), run(change)]);
  expect(requests.map(({ path, kwargs }) => [path, kwargs])).toEqual([sent, changed]);
  expect(messages.at(-1)).toBe(done);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // Ends the countdown to the next code.
  await context.store.dispatch('onHide');
});

it('tells that it may have worked when the answer to a code got lost', async () => {
  setQstoreState({ siteuser: { id: 7, mobile } });
  // With no route the answer never arrives, so the outcome is unknown: the message must allow for
  // a change that took effect, and the page stays open.
  fakeServer({});
  const { run, messages, navigation } = fakePage(workflowStoreOptionsFactory);
  await run('func12');
  expect(messages).toEqual(['修改可能已生效，如需重试请重新获取验证码']);
  expect(navigation.goBack).not.toHaveBeenCalled();
});

it('closes the refusal of a code by "确认"', async () => {
  setQstoreState({ siteuser: { id: 7, mobile } });
  fakeServer({ '/qapi': () => ({ body: { status: 'error', message: '发送太频繁' } }) });
  const { context, run } = fakePage(workflowStoreOptionsFactory);
  const showModal = jest.spyOn(context, 'showModal');
  // Asking for a code is refused here, and the server's own words must appear in the modal.
  await run('func6');
  expect(showModal).toHaveBeenCalledWith(
    expect.objectContaining({ content: '发送太频繁', confirmText: '确认' }),
  );
});
