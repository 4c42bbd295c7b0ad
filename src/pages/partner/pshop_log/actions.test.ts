/*
 * Fixes the clock and records the filters sent to `pshop_item.list`, to check the month tabs and
 * the range requested for a tab.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { months, workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.useRealTimers());

it('lists the entries of whole months in China, also while the year is still the old one elsewhere', async () => {
  // China is eight hours ahead of UTC, so this moment is 00:30 on 1 January 2025 there. `nextTick`
  // and `setImmediate` stay real, so asynchronous code that waits on them can go on.
  jest.useFakeTimers({ now: Date.parse('2024-12-31T16:30:00Z'), doNotFake: ['nextTick', 'setImmediate'] });
  const asked: unknown[] = [];
  fakeServer(
    cloudFunctions({
      'service_agency.get': () => ({ member: {}, service_agency: { uuid: 'shop' } }),
      'pshop_item.list': ({ filters }) => {
        asked.push(filters);
        return { objects: [] };
      },
    }),
  );
  const { context, run, show } = fakePage(workflowStoreOptionsFactory, { type: 'vip' });
  expect(months()).toEqual(['2024-08', '2024-09', '2024-10', '2024-11', '2024-12', '2025-01']);

  await show();
  context.store.commit('setState', { 'state.tab': '2024-09' });
  await run('func4');
  // Coming back to the page must keep the chosen month: the third request asks for September
  // again, not January.
  await show('active');
  const of = (first: string, last: string) => ({
    data__type: 'vip',
    data__service_agency_uuid: 'shop',
    created__range: [`${first}T00:00:00.000`, `${last}T23:59:59.999`],
  });
  expect(asked).toEqual([
    of('2025-01-01', '2025-01-31'),
    of('2024-09-01', '2024-09-30'),
    of('2024-09-01', '2024-09-30'),
  ]);
});
