/*
 * Checks sendOnce against a small pool whose server can refuse, be out of reach, or lose either
 * the request or its answer. The pool on the server and the number shown are kept apart, and just
 * a successful load copies one to the other. That gap is what sendOnce has to notice, so each case
 * compares the messages with the pool or the number shown.
 */
import { type Reply } from '#/records';
import { OFFLINE } from '#/services/api';
import { fakePage, signInUser } from '#/test/fakePage';

import { sendOnce } from './sendOnce';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/** A pool of 100 that shows on a page, and phones that take 10 out of it. */
function openPool() {
  // With 'request' the pool stays untouched, with 'answer' it has shrunk although the caller gets
  // the same error. The two look alike to sendOnce until it loads again.
  const server = { pool: 100, isReachable: true, loses: null as 'request' | 'answer' | null };
  let shown = server.pool;
  const { context, messages } = fakePage(() => ({ actions: { onCreateState: () => ({}) } }));
  const send = sendOnce(context, {
    read: () => shown,
    load: async () => {
      // Out of reach, the old number stays on show and load resolves with false, which leaves
      // sendOnce unsure.
      if (server.isReachable) shown = server.pool;
      return server.isReachable;
    },
    warning: 'look first',
  });
  const withdraw = () =>
    send(async (): Promise<Reply> => {
      if (server.loses === 'request') return { status: 'error', message: OFFLINE, error: 'lost' };
      if (server.pool < 10) return { status: 'error', message: 'too much' };
      server.pool -= 10;
      return server.loses ? { status: 'error', message: OFFLINE, error: 'lost' } : {};
    });
  return { server, messages, withdraw, shown: () => shown };
}

it('tells whoever lost an answer that the request may have arrived, and shows what became of it', async () => {
  const { server, messages, withdraw, shown } = openPool();
  server.loses = 'answer';
  // The withdrawal did take place, yet it resolves with false: the reload finds 90 where 100 stood
  // before, so the user gets the warning.
  expect(await withdraw()).toBe(false);
  expect([messages, shown()]).toEqual([['look first'], 90]);
  server.loses = null;
  expect(await withdraw()).toBe(true);
  expect(server.pool).toBe(80);
});

it('sends nothing more until the server has told what became of it', async () => {
  const { server, messages, withdraw } = openPool();
  Object.assign(server, { loses: 'answer', isReachable: false });
  await withdraw();
  await withdraw();
  Object.assign(server, { loses: null, isReachable: true });
  await withdraw();
  // The second attempt stops at the failed load. The third can load, finds 90 instead of 100 and
  // warns, so it sends nothing either; the pool has lost 10 once.
  expect([messages, server.pool]).toEqual([[OFFLINE, OFFLINE, 'look first'], 90]);
});

it('sends again what never arrived', async () => {
  const { server, messages, withdraw } = openPool();
  server.loses = 'request';
  await withdraw();
  server.loses = null;
  expect(await withdraw()).toBe(true);
  // The reload still shows 100, so the request left no trace. The error itself is reported, and
  // the next attempt takes the pool to 90.
  expect([messages, server.pool]).toEqual([[OFFLINE], 90]);
});

it('shows what another phone has done when the server refuses', async () => {
  const { server, messages, withdraw, shown } = openPool();
  // Another phone has taken 95, which this page, still showing 100, doesn't know yet.
  server.pool = 5;
  expect(await withdraw()).toBe(false);
  expect([messages, shown()]).toEqual([['too much'], 5]);
});
