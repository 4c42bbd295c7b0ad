/*
 * Tests the withdrawal page's actions against a fake server, and the preview of the next level on
 * its own. The page cases start from open(), which builds a server with its own balance, list of
 * submissions and scripted answers, so no case inherits another's pool. They drive the page
 * through its bound actions and then compare the messages, the requests sent and the state left
 * behind.
 */
import { valueEvent } from '#/kit/elements';
import { globalEvents, LATE_CHANGE } from '#/kit/events';
import { type PartnerLevel, type ServiceAgency } from '#/records';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';
import { nextLevelOf } from './nextLevel';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/**
 * The balance is in cents and the rate in percent; the cast leaves out the fields of an agency
 * that these cases don't need.
 */
const agency = (level: number, balance: number, pshop_rate: number) =>
  ({ data: { level, balance, pshop_rate } }) as ServiceAgency;
/**
 * Levels 1, 2 and 3 get the rates 2, 3 and 35, so the step from 2 to 3 is large enough to show in
 * the result.
 */
const levels = [1, 2, 3].map(
  (level) => ({ data: { level, pshop_rate: [2, 3, 35][level - 1] } }) as PartnerLevel,
);

// For 1001 at 30 percent the whole is 3336.67, rounded to 3337, and 35 percent of that is 1167.95,
// so 1168. For 3 at 2 percent the whole is 150, and 3 percent of it is 4.5, so 5.
it.each([
  ['rounds at both steps', agency(2, 1001, 30), 1168],
  ['rounds halves up', agency(1, 3, 2), 5],
  ['has no level above the top', agency(3, 1001, 35), undefined],
  ['has no share to begin with', agency(1, 1001, 0), undefined],
])('the preview %s', (_, own, balance) => {
  expect(nextLevelOf(own, levels)?.balance).toBe(balance);
});

function open() {
  const sent: object[] = [];
  const answers = [{ status: 'error', message: '提现金额超过待分润金额' }, { status: 'success' }];
  let balance = 100_00;
  fakeServer(
    cloudFunctions({
      'service_agency.get': () => ({ service_agency: agency(2, balance, 30) }),
      'auto_group_pshop_level.list': () => ({ objects: levels }),
      'withdraw.submit': (kwargs) => {
        // push returns the new length, so the first submission leaves the balance alone and the
        // second empties the pool. The same length then picks the answer: refused first, accepted
        // second.
        if (sent.push(kwargs) > 1) balance = 0;
        return answers[sent.length - 1];
      },
    }),
  );
  return { ...fakePage(workflowStoreOptionsFactory), sent };
}

it.each([
  ['', '输入的金额不正确'],
  [' -3 ', '输入的金额不正确'],
  ['1.2.3', '输入的金额有误'],
  ['.', '输入的金额有误'],
  ['0x10', '输入的金额有误'],
])('asks for nothing when the amount is "%s"', async (amount, message) => {
  const { run, sent, messages } = open();
  await run('func1', { data: valueEvent(amount) });
  await run('func4');
  expect([messages, sent]).toEqual([[message], []]);
});

it('asks once, keeps the form when refused, and shows the smaller pool afterwards', async () => {
  const { run, show, delay, state, sent, messages } = open();
  await show();
  await run('func1', { data: valueEvent(' 12.30') });
  await run('func4');
  await show('focus');
  expect([messages, state.formData.amount]).toEqual([['提现金额超过待分润金额'], ' 12.30']);

  const deliver = delay('service_agency.get');
  const slow = show('active');
  await run('func2', { data: valueEvent('货款') });
  // Two taps at once must make one request, which is why the list below holds one entry for this
  // pair besides the refused one.
  await Promise.all([run('func4'), run('func4')]);
  // The load that began before the submission gets its answer after it, and the page must still
  // end up with the balance 0.
  deliver();
  await slow;
  expect(sent).toEqual([{ amount: 12.3 }, { amount: 12.3, remark: '货款' }]);
  expect(messages.at(-1)).toBe('申请成功, 请等待平台处理');
  expect(state).toMatchObject({
    data: { service_agency: { data: { balance: 0 } } },
    formData: { amount: '', remark: '' },
  });
});

it('lets the page to which the user went back show the smaller pool, unless it was refused', async () => {
  const { context, run, sent } = open();
  const lateChange = jest.fn();
  const stop = globalEvents.on(LATE_CHANGE, lateChange);
  // Stands for a user who has left the page while its request was under way.
  jest.spyOn(context, 'isInFront').mockReturnValue(false);
  await run('func1', { data: valueEvent('12.3') });
  await run('func4');
  expect([sent.length, lateChange.mock.calls.length]).toEqual([1, 0]);
  await run('func4');
  expect([sent.length, lateChange.mock.calls.length]).toEqual([2, 1]);
  stop();
});
