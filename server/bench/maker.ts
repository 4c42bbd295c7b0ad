import { type FastifyInstance } from 'fastify';

/** What a member has written to the maker. */
export interface Letter {
  /** China time. */
  created: string;
  /** Mobile number. */
  from: string;
  text: string;
  /** Keys of stored pictures. */
  pictures: string[];
  /** What the maker can do about it: buttons, each with the bench's call behind it. */
  answers?: { text: string; call: string; body: object }[];
}

export interface MakerDesk {
  /** Latest first. */
  letters(): Letter[];
  /** Makes a new release of the app, and returns its version. */
  publish(summary: string): string;
  /** Sends what a partner has ordered, or cancels the order. */
  answerOrder(id: number, isAccepted: boolean): void;
  /** Pays a partner, or refuses to. */
  answerWithdrawal(id: number, isAccepted: boolean): void;
}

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
  for (const [path, answer] of [
    ['orders', desk.answerOrder],
    ['withdrawals', desk.answerWithdrawal],
  ] as const)
    app.post<{ Body: { id: number; accept: boolean } }>(
      `/bench/partners/${path}`,
      { schema: { body: decision } },
      ({ body }) => {
        answer(body.id, body.accept);
        return {};
      },
    );
}
