import { randomUUID } from 'node:crypto';

import { BrokenRequest } from '../base/brokenRequest';
import { type OrderAnswer, type PhoneAction, type PhoneActions, type PhoneView } from './actions';

/** A page that hangs, or was put to sleep by its browser. */
const ANSWER_MS = 10_000;

type Send = (event: string, data: unknown) => void;

/** The phones of all bench pages that are open now. */
export function createPhones() {
  const pages = new Set<{ phone: string; send: Send }>();
  const waiting = new Map<string, (answer: OrderAnswer) => void>();

  function order(send: Send, action: PhoneAction, fields: unknown): Promise<OrderAnswer> {
    const id = randomUUID();
    return new Promise((resolve) => {
      const timer = setTimeout(() => settle({ refusal: 'The phone does not answer.' }), ANSWER_MS);
      const settle = (answer: OrderAnswer) => {
        clearTimeout(timer);
        waiting.delete(id);
        resolve(answer);
      };
      waiting.set(id, settle);
      send('order', { id, action, fields });
    });
  }

  return {
    isEmpty: () => pages.size === 0,

    /** Returns the function that takes the page away again. */
    open(phone: string, send: Send): () => void {
      const page = { phone, send };
      pages.add(page);
      return () => void pages.delete(page);
    },

    tellAll(event: string, data: unknown): void {
      for (const { send } of pages) send(event, data);
    },

    /** Does it to one phone, or to "all", and returns how they are then. */
    async run<Action extends PhoneAction>(
      phone: string,
      action: Action,
      fields: PhoneActions[Action],
    ): Promise<PhoneView[]> {
      const meant = [...pages].filter((page) => phone === 'all' || page.phone === phone);
      if (!meant.length) {
        throw new BrokenRequest(404, phone === 'all' ? 'No phone is open.' : `No phone "${phone}" is open.`);
      }
      const answers = await Promise.all(meant.map(({ send }) => order(send, action, fields)));
      return answers.map((answer) => {
        if ('refusal' in answer) throw new BrokenRequest(409, answer.refusal);
        return answer.view;
      });
    },

    /** A page's answer to an order. */
    settle(id: string, answer: OrderAnswer): void {
      waiting.get(id)?.(answer);
    },
  };
}
