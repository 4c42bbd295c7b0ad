/*
 * Runs the actions of the feeding page against a fake server, without drawing anything. One test
 * shifts the log between two pages and checks that no entry is doubled or gets another id; the
 * other has several days loading at once and checks which of them remains. The clock is faked, so
 * today is fixed and the delays pass only when a test advances it.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

const TODAY = '2027-03-07';

beforeEach(() => {
  // This is 01:00 in UTC, so `TODAY` is the date there as well as in China.
  jest.useFakeTimers({ now: Date.parse(`${TODAY}T09:00:00+08:00`) });
  signInUser();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Each day has eaten as many grams as its number says; the later it is, the faster is its answer. */
function openStatistics() {
  const path = '/qapi/ccode/run_ccode';
  const asked: unknown[] = [];
  const functions = cloudFunctions({
    'device.user_get': () => ({
      object: {},
      device_member: { uuid: 'mine', data: { auth: '2', parent_device_member_uuid: 'owners' } },
    }),
    'eat.today_agg': ({ date, device_member_uuid }) => {
      asked.push(device_member_uuid);
      return { aggs: { sum__weight: Number((date as string).slice(8)), count: 1 }, weekAvg: 5 };
    },
    'eat.feed_eat_list': ({ filters }) => {
      const { data__start_time__gte: start } = filters as Record<string, string>;
      return { objects: [{ created: start, type: 'eat', weight: Number(start!.slice(8, 10)) }] };
    },
  });
  // The wait is 100 ms for each day that is left to the 31st: 2600 for the 5th, but 3000 for the
  // 1st, so the earlier choice has the slower answer.
  fakeServer({
    [path]: async (request) => {
      const { filters, date } = (request.kwargs as { kwargs: { filters?: object; date?: string } }).kwargs;
      const day = date ?? (filters as Record<string, string> | undefined)?.data__start_time__gte ?? '';
      await new Promise((resolve) => setTimeout(resolve, 100 * (31 - Number(day.slice(8, 10)))));
      return functions[path]!(request);
    },
  });
  return { ...fakePage(workflowStoreOptionsFactory, { uuid: 'd1' }), asked };
}

it('shows each entry once, also when something new has moved them between two pages', async () => {
  const entry = (minute: number) => ({ created: `${TODAY}T08:${minute}:00.000`, type: 'eat', weight: 5 });
  // Two of them are alike.
  const log = [58, 57, 57, ...Array.from({ length: 17 }, (_, index) => 40 - index)].map(entry);
  fakeServer(
    cloudFunctions({
      'device.user_get': () => ({ object: {}, device_member: { uuid: 'mine', data: { auth: '1' } } }),
      'eat.today_agg': () => ({ aggs: {}, weekAvg: 5 }),
      'eat.feed_eat_list': ({ limit, offset }) => ({
        objects: log.slice(offset as number, (offset as number) + (limit as number)),
      }),
    }),
  );
  const { show, run, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  const { id } = state.items[0]!;
  // The fifteenth entry moves to offset 15, so a second page that starts there brings it again.
  // The new entry itself shows up only with the refresh, hence first 20 and then 21.
  log.unshift(entry(59));
  await run('handleScrollToLower');
  expect(state.items).toHaveLength(20);
  await run('handlePullRefresh');
  expect([state.items.length, state.items[1]!.id]).toEqual([21, id]);
});

it('shows the day that was chosen last, under the membership of the owner', async () => {
  const { show, run, state, asked } = openStatistics();
  // None of the three is awaited, so their loads overlap until the clock is advanced.
  void show();
  void run('selectDay', { data: '2027-03-01' });
  void run('selectDay', { data: '2027-03-05' });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(state).toMatchObject({
    date: '2027-03-05',
    totals: { date: '2027-03-05', aggs: { sum__weight: 5 } },
    items: [{ weight: 5 }],
  });
  // The set drops repeats: it matters which membership was asked for, not how often.
  expect(new Set(asked)).toEqual(new Set(['owners']));
});
