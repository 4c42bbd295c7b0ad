/*
 * Tests the clock of memos together with the functions that write, list, finish and delete them.
 * Time is faked and starts on the morning of 2027-01-31 in China, so reminders and repetitions are
 * brought about by moving the clock. Each test gets freshly loaded modules with one category and
 * one cat, and the clock is started before any memo is written.
 */
import type * as Fixture from '../test/fixture';
import type * as Memos from './memoClock';

jest.mock('../base/socket', () => ({ push: () => {} }));

const DAY = 86_400_000;
/**
 * The fixed offset makes the times mean the same on a machine in any time zone.
 */
const at = (time: string) => Date.parse(`${time}:00+08:00`);
/**
 * Runs the timers up to five seconds past the minute. That is the clock's interval, so a look
 * falls after the named time.
 */
const goTo = (time: string) => jest.advanceTimersByTime(at(time) - Date.now() + 5000);

let server: typeof Fixture;
let stop: () => void;
let kind: string;
let cat: string;
beforeEach(() => {
  // nextTick stays real, as asynchronous code of the server could otherwise hang while the faked
  // time stands still.
  jest.useFakeTimers({ now: at('2027-01-31T08:00'), doNotFake: ['nextTick'] });
  // From here on modules load anew. Fixture and clock must both be required after this, so that
  // they share the same records.
  jest.resetModules();
  server = jest.requireActual<typeof Fixture>('../test/fixture');
  stop = jest.requireActual<typeof Memos>('./memoClock').startMemos();
  const { categories, pets } = server.records;
  kind = categories.create({ type: 'todo', name: '驱虫', image: '' }).uuid;
  cat = pets.create({
    name: '小橘',
    image: '',
    type: 'cat',
    member_uuid: server.person('owner').uuid,
    device_member_uuid: '',
  }).uuid;
});
afterEach(() => {
  // Has to come before the real timers return, because the interval belongs to the faked ones.
  stop();
  jest.useRealTimers();
});

/**
 * Fields in more are spread last and so replace the defaults, as with cycle or notify.
 */
const write = (start_date: string, start_time: string, more = {}, who = 'owner') =>
  server.ask(who, 'memorandum.create', {
    formData: {
      category_uuid: kind,
      start_date,
      start_time,
      cycle: 'none',
      notify: '0',
      remark: '',
      pet_uuids: [cat],
      ...more,
    },
  });
type Listed = { uuid: string; data: { start_time: string; is_finish: boolean; note_uuid: string } };
const listed = async (): Promise<Listed[]> =>
  (
    await server.ask('owner', 'memorandum.user_list', {
      limit: 10,
      offset: 0,
      filters: { is_active: true },
      order_by: ['data__start_date'],
    })
  ).objects;
const times = async () => (await listed()).map(({ data }) => data.start_time.slice(0, 16));
/**
 * Summaries of all messages, whoever they are for.
 */
const reminders = () => server.records.messages.all().map(({ data }) => data.summary);

test('memos stand in the order of their time, each with its kind and pets', async () => {
  await write('2027-02-02', '09:00');
  // The date may carry a time, of which nothing is used. This memo is written before the one at
  // 10:00 on the same day, so their order must come from the start time.
  await write('2027-02-01T00:00:00.000', '20:00');
  await write('2027-02-01', '10:00');
  expect(await times()).toEqual(['2027-02-01T10:00', '2027-02-01T20:00', '2027-02-02T09:00']);
  expect((await listed())[0]).toMatchObject({
    data: {
      category_uuid__toone: { data: { name: '驱虫' } },
      pet_uuids__manytomany: [{ data: { name: '小橘' } }],
    },
  });
  await server.ask('owner', 'auto_group_pet.delete', { id: 1 });
  // Phones that have not heard of it yet.
  expect(await server.ask('owner', 'auto_group_pet.delete', { id: 1 })).not.toHaveProperty('message');
  // The form still lists the deleted cat; the memo is written all the same, without it.
  await write('2027-02-01', '08:00');
  expect(await listed()).toHaveLength(4);
  // This covers the three older memos too, from which the deletion has to remove the cat.
  for (const memo of await listed())
    expect(memo).toMatchObject({ data: { pet_uuids: [], pet_uuids__manytomany: [] } });
});

test.each([
  ['another’s pet', {}, 'family'],
  ['a day that no calendar has', { start_date: '2027-02-30' }, 'owner'],
  ['an unknown kind', { category_uuid: 'x' }, 'owner'],
  ['an unknown cycle', { cycle: 'year' }, 'owner'],
])('a memo with %s is refused', async (_, wrong, who) => {
  // In the first case the cat is the owner's, while family writes the memo.
  expect(await write('2027-02-01', '09:00', wrong, who)).toHaveProperty('status', 'error');
});

test('a memo is announced once, as many days ahead as asked, or at once when that is past', async () => {
  // Three days ahead of 02-04 09:00 is 02-01 09:00, the moment checked from both sides below.
  await write('2027-02-04', '09:00', { notify: '3', remark: '<b>' });
  // Seven days ahead would have been 01-26, already past, so the first look announces it.
  await write('2027-02-02', '09:00', { notify: '7' });
  // One minute before the faked now: it counts as announced from the start and never gives a
  // reminder.
  await write('2027-01-31', '07:59');
  jest.advanceTimersByTime(5000);
  expect(reminders()).toEqual(['驱虫 · 小橘 · 2027-02-02 09:00']);
  goTo('2027-02-01T08:59');
  expect(reminders()).toHaveLength(1);
  goTo('2027-02-01T09:00');
  expect(reminders()[1]).toBe('驱虫 · 小橘 · 2027-02-04 09:00 · <b>');
  // The summary keeps the remark as written, but the description is HTML and needs it escaped.
  expect(server.records.messages.all()[1]!.data.description).toContain('<p>&lt;b&gt;</p>');
  goTo('2027-02-05T00:00');
  expect(reminders()).toHaveLength(2);
});

test('a repeating memo comes again when its time has come, and keeps two rows at most', async () => {
  // The 31st is chosen because February 2027 ends on the 28th.
  await write('2027-01-31', '09:00', { cycle: 'month' });
  goTo('2027-01-31T09:00');
  expect(await times()).toEqual(['2027-01-31T09:00', '2027-02-28T09:00']);
  // The day is the first one's, where the month has it.
  goTo('2027-02-28T09:00');
  // The January row has left the list. March is back on the 31st, since each occurrence is counted
  // from the first time and not from the shortened one before.
  expect(await times()).toEqual(['2027-02-28T09:00', '2027-03-31T09:00']);

  // While the server was off, months went by.
  stop();
  // This leads to 2027-06-08. The April and May occurrences are past by then and get no rows, so
  // the next is 06-30.
  jest.setSystemTime(Date.now() + 100 * DAY);
  stop = jest.requireActual<typeof Memos>('./memoClock').startMemos();
  expect(await times()).toEqual(['2027-03-31T09:00', '2027-06-30T09:00']);
});

test('one that is done comes again at once; deleting the one to come ends it for good', async () => {
  await write('2027-02-01', '09:00', { cycle: 'week' });
  const [first] = await listed();
  const finish = (who: string) => server.ask(who, 'memorandum.user_accomplish', { uuid: first!.uuid });
  expect(await finish('family')).toHaveProperty('message', '暂无权限');
  await finish('owner');
  // The second call finds the memo done and must not write another successor.
  await finish('owner');
  expect((await listed()).map(({ data }) => [data.start_time.slice(0, 10), data.is_finish])).toEqual([
    ['2027-02-01', true],
    ['2027-02-08', false],
  ]);
  // The done memo is not announced at its time, and its successor is not due before 02-08.
  goTo('2027-02-01T09:00');
  expect(reminders()).toEqual([]);

  const remove = (who: string, { data: { note_uuid } }: Listed) =>
    server.ask(who, 'memorandum.delete', { note_uuid });
  expect(await remove('family', first!)).toHaveProperty('message', '暂无权限');
  // Each occurrence has a note_uuid of its own, so deleting the done one leaves its successor.
  await remove('owner', first!);
  expect(await times()).toEqual(['2027-02-08T09:00']);

  goTo('2027-02-08T09:00');
  expect(await times()).toEqual(['2027-02-08T09:00', '2027-02-15T09:00']);
  // Index 1 is the row of 02-15, the only one that still repeats. With it gone, nothing follows
  // the row of 02-08.
  await remove('owner', (await listed())[1]!);
  goTo('2027-03-01T09:00');
  expect(await times()).toEqual(['2027-02-08T09:00']);
});

test('a repeating memo ends with the calendar', async () => {
  await write('9999-12-31', '09:00', { cycle: 'day' });
  const [last] = await listed();
  // The next day would lie in the year 10000, so no successor is written and the finished memo
  // stays alone.
  await server.ask('owner', 'memorandum.user_accomplish', { uuid: last!.uuid });
  expect(await times()).toEqual(['9999-12-31T09:00']);
});
