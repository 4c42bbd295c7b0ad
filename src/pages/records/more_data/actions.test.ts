/*
 * Runs the actions of the month page against a fake server: the range of the wheels, the loads for
 * a month and a pet, and the recovery from a failed load. The clock stands in March 2027, so the
 * year wheel has 2026 at position 0 and 2027 at position 1. The calls for the monthly figures are
 * collected and compared as a list, so their number and order count too.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { monthRange, workflowStoreOptionsFactory } from './actions';

beforeEach(() => {
  // `nextTick` stays real, so what is queued with it runs without the clock being advanced.
  jest.useFakeTimers({ now: Date.parse('2027-03-07T09:00:00+08:00'), doNotFake: ['nextTick'] });
  signInUser();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

it('offers the months of two years up to now, and keeps the wheels within them', () => {
  // Position 11 would be December, which 2027 does not offer yet; its list still ends with March.
  const months = (position: number) => monthRange([position, 11])[1]!.map(({ value }) => value);
  expect(months(0)).toHaveLength(12);
  expect(months(1)).toEqual(['2027-01', '2027-02', '2027-03']);
});

it('loads the chosen month and pet, and opens its wheels where they were left', async () => {
  const asked: object[] = [];
  fakeServer(
    cloudFunctions({
      'device.user_get': () => ({ object: {}, device_member: { uuid: 'm1', data: { auth: '1' } } }),
      'pet.list': () => ({ objects: [{ uuid: 'cat', data: { name: '小橘' } }] }),
      'eat.list': () => ({ objects: [] }),
      'eat.month_agg': (kwargs) => {
        asked.push(kwargs);
        return { group: [], avg: 3 };
      },
    }),
  );
  const { show, run, state, delay } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  expect(state.pets.map(({ uuid }) => uuid)).toEqual(['all', 'cat', 'null']);

  // Holds the answer back until `deliver` is called, which leaves time to look at the state in
  // between.
  const deliver = delay('eat.month_agg');
  const chosen = run('selectPet', { eventData: 'cat' });
  // Nobody takes the figures of all pets for hers.
  expect(state.month).toBeNull();
  deliver();
  await chosen;
  expect(state.month).toMatchObject({ avg: 3 });
  await run('openMonthPicker');
  // Positions count from 0, so 2 is March.
  expect(state.monthValue).toEqual([1, 2]);
  // The month wheel still stood at November when the year wheel came back to this year.
  await run('handleMonthPickerChange', { data: { detail: { value: [0, 10] } } });
  await run('confirmMonth');
  await run('openMonthPicker');
  expect(state.monthValue).toEqual([0, 10]);
  await run('handleMonthPickerChange', { data: { detail: { value: [1, 10] } } });
  await run('closeMonthPicker');
  expect(state.selectMonth).toBe('2026-11');
  // Closing has kept the wheels at [1, 10]. November 2027 is not on offer, so this ends at March,
  // the last call expected below.
  await run('confirmMonth');
  expect(asked).toMatchObject([
    { month: '2027-03', pet_uuid: 'all' },
    { month: '2027-03', pet_uuid: 'cat' },
    { month: '2026-11', pet_uuid: 'cat' },
    { month: '2027-03', pet_uuid: 'cat' },
  ]);
});

it('tells once what could not be loaded, and offers another try', async () => {
  const functions = {
    'device.user_get': () => ({ object: {}, device_member: { uuid: 'm1', data: { auth: '1' } } }),
    'eat.month_agg': () => ({ group: [], avg: 3 }),
  };
  // Pets and log are missing.
  fakeServer(cloudFunctions(functions));
  const { messages, show, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  // Two calls fail, yet there is one message. The device is held back as well, although its own
  // call was answered.
  expect([messages.length, state.device, state.ready]).toEqual([1, undefined, false]);

  const none = () => ({ objects: [] });
  fakeServer(cloudFunctions({ ...functions, 'pet.list': none, 'eat.list': none }));
  // The page goes on with its old state, so a count of 1 means that the second load added no
  // message.
  await show('focus');
  expect([messages.length, Boolean(state.device), state.ready]).toEqual([1, true, true]);
});
