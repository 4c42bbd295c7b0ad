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
  /** Number of the order that it pays, while the money is awaited. */
  voucherFor?: string;
}

export interface MakerDesk {
  /** Latest first. */
  letters(): Letter[];
  /** Makes a new release of the app, and returns its version. */
  publish(summary: string): string;
}

const text = { type: 'string', minLength: 1 };

export function registerMaker(app: FastifyInstance, desk: MakerDesk): void {
  app.get('/bench/letters', () => desk.letters());
  app.post<{ Body: { summary: string } }>(
    '/bench/releases',
    { schema: { body: { type: 'object', properties: { summary: text }, required: ['summary'] } } },
    ({ body }) => ({ code: desk.publish(body.summary) }),
  );
}
