/*
 * Feeds three times from two days to the grouping, with the later day standing between the two
 * others.
 */
import { byDay } from './days';

it('puts the latest day first, and leaves the records of a day in their order', () => {
  const times = ['2027-03-05T09:00:00.000', '2027-03-07T08:00:00.000', '2027-03-05T23:59:59.999'];
  expect(byDay(times, (time) => time)).toEqual([
    { day: '2027-03-07', items: [times[1]] },
    { day: '2027-03-05', items: [times[0], times[2]] },
  ]);
});
