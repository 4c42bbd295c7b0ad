/*
 * Lets the bench play the maker's part: read the letters, publish a release from its summary, and
 * accept or decline orders and withdrawals.
 */
import { type FastifyInstance } from 'fastify';

import { type MakerDesk } from '../maker/desk';
import { refused } from './refused';

const text = { type: 'string', minLength: 1 };

export function registerMaker(app: FastifyInstance, desk: MakerDesk): void {
  app.get('/bench/letters', () => desk.letters());
  app.post<{ Body: { summary: string } }>(
    '/bench/releases',
    { schema: { body: { type: 'object', properties: { summary: text }, required: ['summary'] } } },
    ({ body }) => ({ code: desk.publish(body.summary) }),
  );
  const decision = {
    type: 'object',
    properties: { id: { type: 'integer' }, accept: { type: 'boolean' } },
    required: ['id', 'accept'],
  };
  // Both methods are called without `desk`, so they can't rely on `this`. They share one schema,
  // as each decision is an id with a yes or no.
  for (const [path, answer] of [
    ['orders', desk.answerOrder],
    ['withdrawals', desk.answerWithdrawal],
  ] as const)
    app.post<{ Body: { id: number; accept: boolean } }>(
      `/bench/partners/${path}`,
      { schema: { body: decision } },
      ({ body }) => {
        refused(() => answer(body.id, body.accept));
        return {};
      },
    );
}
