/*
 * Runs the list actions on a fake page with a loader that the test answers by hand, so replies can
 * come late or out of order. `asked` holds the loads in the order they were started, each with its
 * range and its own `answer`. Actions that load are started with `void`, since awaiting one before
 * its load is answered would block the test.
 */
import { type Reply } from '#/records';
import { fakePage } from '#/test/fakePage';

import { type PageContext } from './context';
import { type ListState, listState, pagedList } from './pagedList';

interface Row {
  id: number;
  day?: string;
}
type Answer = Reply<{ objects: Row[] }>;

const rows = (from: number, count: number, day?: string) =>
  Array.from({ length: count }, (_, index) => ({ id: from + index, day }));

/** A list of five rows a page; every load waits until the test answers it. */
function openList() {
  const asked: { limit: number; offset: number; answer: (reply: Answer) => Promise<void> }[] = [];
  const page = fakePage((context: PageContext<ListState<Row>>) => {
    const load = (range: { limit: number; offset: number }) =>
      new Promise<Answer>((resolve) => {
        asked.push({
          ...range,
          // The timer lets the promise steps behind the reply run first, so the state is up to
          // date once `answer` has been awaited.
          answer: async (reply) => (resolve(reply), new Promise((done) => setTimeout(done))),
        });
      });
    return { actions: { onCreateState: () => listState<Row>(), ...pagedList(context, 5, load) } };
  });
  const ids = () => page.state.items.map(({ id }) => id);
  return { ...page, asked, ids };
}

it('loads page by page, and then as many rows anew as are there', async () => {
  const { run, asked, ids, state } = openList();
  void run('reload');
  await asked[0]!.answer({ objects: rows(1, 5) });
  void run('more');
  // Both calls pass an `await` before they look at `running`. The first then starts a load, and
  // the second finds it running and gives up: two loads in all, not three.
  void run('more');
  await Promise.resolve();
  expect(asked).toHaveLength(2);
  // One row was new on top, so the last of the first page comes again.
  await asked[1]!.answer({ objects: rows(5, 5) });
  expect([asked[1], ids(), state.reachBottom]).toMatchObject([
    { offset: 5 },
    [1, 2, 3, 4, 5, 6, 7, 8, 9],
    false,
  ]);

  // Ten rows were sent, 5 and 5, though nine are shown, so the limit is max(5, 10) = 10. Nine rows
  // are fewer than that, which marks the bottom.
  void run('reload');
  await asked[2]!.answer({ objects: rows(0, 9) });
  expect([asked[2], ids(), state.reachBottom]).toMatchObject([
    { offset: 0, limit: 10 },
    [0, 1, 2, 3, 4, 5, 6, 7, 8],
    true,
  ]);
  await run('more');
  expect(asked).toHaveLength(3);
});

it('shows the last choice, however late the answer to an earlier one comes', async () => {
  const { run, asked, state } = openList();
  void run('reload');
  await asked[0]!.answer({ objects: rows(1, 5, 'today') });
  void run('more');
  await Promise.resolve();
  void run('restart');
  expect(state.ready).toBe(false);
  await asked[2]!.answer({ objects: rows(50, 5, 'yesterday') });
  // The restart has replaced this load, so its reply is dropped. Otherwise `loaded` would become
  // 10 and the next offset with it.
  await asked[1]!.answer({ objects: rows(6, 5, 'today') });
  expect(state.items.every(({ day }) => day === 'yesterday')).toBe(true);
  void run('more');
  await Promise.resolve();
  expect(asked[3]).toMatchObject({ offset: 5 });
});

it('skips nothing after a failure, and says what went wrong', async () => {
  const { run, asked, ids, state, messages } = openList();
  void run('reload');
  await asked[0]!.answer({ status: 'error', message: '网络异常' });
  expect([state.failure, messages]).toEqual(['网络异常', []]);
  void run('reload');
  await asked[1]!.answer({ objects: rows(1, 5) });
  void run('more');
  await Promise.resolve();
  await asked[2]!.answer({ status: 'error', message: '网络异常' });
  expect([ids().length, messages]).toEqual([5, ['网络异常']]);
  void run('more');
  await Promise.resolve();
  // A failed load leaves `loaded` at 5, so the same page is asked for again.
  expect(asked[3]).toMatchObject({ offset: 5 });

  // An empty list says it in its own place.
  void run('restart');
  await asked[4]!.answer({ objects: [] });
  void run('reload');
  await asked[5]!.answer({ status: 'error', message: '网络异常' });
  expect([state.failure, messages.length]).toEqual(['网络异常', 1]);

  // What was there for another choice may not stand for this one.
  void run('restart');
  // `restart` has cleared `ready` and a failure doesn't set it again.
  await asked[6]!.answer({ status: 'error', message: '无权限' });
  expect(state).toMatchObject({ items: [], ready: false, failure: '无权限' });
});
