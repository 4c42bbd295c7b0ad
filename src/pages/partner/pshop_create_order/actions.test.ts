/*
 * Tests the order form's actions against a fake server and a fixed clock: what may be submitted,
 * and how date and code follow the day in China. `openForm` starts the server, shows the page and
 * hands back its controls; the tests then run actions by name and look at messages, state and
 * submitted orders.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

// 17:00 UTC is 01:00 of the next day at UTC+8, so a date taken from UTC would be one day early
// here.
beforeEach(() => {
  signInUser();
  // Still 4 March in most of the world, already the 5th in China.
  jest.useFakeTimers({ now: new Date('2024-03-04T17:00:00Z'), advanceTimers: true });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const model = (uuid: string) => ({ uuid, data: { name: `Kestrino-${uuid}`, image: `${uuid}.webp` } });

async function openForm() {
  const submitted: unknown[] = [];
  /** Orders on days other than today, as long as nobody holds their count back. */
  const counts: Record<string, Promise<number> | number> = { '2024-03-05': 2 };
  // Order counts are answered here because a test may hold one back with a promise; other calls go
  // on to `others`. That constant is declared further down, which works because the handler first
  // runs when the page is shown.
  fakeServer({
    '/qapi/ccode/run_ccode': async (request) => {
      const { action, kwargs } = request.kwargs as { action: string; kwargs: { filters: object } };
      if (action === 'device_order.list') {
        // The day is cut from the lower bound: '2024-03-05T00:00:00.000' gives '2024-03-05'. A day
        // without an entry counts 0 orders.
        const from = (kwargs.filters as { data__datetime__gte: string }).data__datetime__gte;
        const total_count = await (counts[from.slice(0, 10)] ?? 0);
        return { body: { status: 'success', result: { objects: [], meta: { total_count } } } };
      }
      return others(request);
    },
  });
  const others = cloudFunctions({
    'service_agency.get': () => ({ member: {}, service_agency: { uuid: 'shop', data: {} } }),
    'device_model.list': () => ({ objects: [model('One'), model('Two')], meta: {} }),
    'device_order.submit': (order) => void submitted.push(order),
  })['/qapi/ccode/run_ccode']!;
  const page = fakePage(workflowStoreOptionsFactory);
  await page.show();
  const choose = (action: 'func8' | 'func10', value: unknown) =>
    page.run(action, { data: { detail: { value } } });
  return { ...page, choose, counts, submitted };
}

it('orders what was chosen, once, in whole numbers above 0', async () => {
  const { run, choose, messages, submitted, navigation, state } = await openForm();
  // The empty order gives the first message, and the second pick of index 1 gives the other.
  await run('func12');
  await choose('func10', 1);
  await choose('func10', 0);
  await choose('func10', 1);
  expect(messages).toEqual(['没有添加任何产品', '当前产品已经添加，可编辑产品数量']);

  // '012' is refused too, since text never counts as a whole number, even if it reads like one.
  for (const quantity of [0, -1, 2.5, '012', '', NaN]) {
    await run('func11', { data: quantity, eventData: 'Two' });
    await run('func12');
    expect(messages.pop()).toBe('产品数量需大于0且整数');
  }
  await run('func11', { data: 12, eventData: 'Two' });
  await run('removeLine', { eventData: 'One' });
  await Promise.all([run('func12'), run('func12')]);
  expect(submitted).toEqual([{ detail: state.formData.detail, datetime: '2024-03-05' }]);
  expect(state.formData.detail).toMatchObject([{ product_uuid: 'Two', quantity: 12 }]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('names the order by its date in China, which stays until it has passed', async () => {
  const { choose, counts, show, state } = await openForm();
  expect(state.formData).toMatchObject({ datetime: '2024-03-05', code: 'ORDER202403050003' });

  // The count for the 10th arrives after the 11th was chosen, and must not put its code on the
  // newer date.
  let countOfTenth!: (count: number) => void;
  counts['2024-03-10'] = new Promise((resolve) => (countOfTenth = resolve));
  const early = choose('func8', '2024-03-10');
  await choose('func8', '2024-03-11');
  countOfTenth(7);
  await early;
  await show('active');
  expect(state.formData).toMatchObject({ datetime: '2024-03-11', code: 'ORDER202403110001' });

  // 16:00 UTC on the 11th is midnight in China, so the chosen day has just passed.
  jest.setSystemTime(new Date('2024-03-11T16:00:00Z'));
  await show('active');
  expect(state.formData).toMatchObject({ datetime: '2024-03-12', code: 'ORDER202403120001' });
});
