import { type FastifyInstance } from 'fastify';

import { BrokenRequest } from '../api/brokenRequest';
import { Refusal } from '../functions/registry';

/** Where money comes in. What can't be done is a `Refusal`. */
export interface PaymentDesk {
  /** What a payment app was handed an order for, and how much it is. */
  look(order: unknown): string;
  pay(order: unknown): void;
  /** The money of a bank transfer has been found; the order goes by its number. */
  acceptVoucher(order: unknown): void;
}

export function registerPayments(app: FastifyInstance, desk: PaymentDesk): void {
  const schema = { body: { type: 'object', required: ['order'] } };
  const call = (path: string, run: (order: unknown) => string | void) =>
    app.post<{ Body: { order: unknown } }>(`/bench/payments${path}`, { schema }, ({ body }) => {
      try {
        return { text: run(body.order) };
      } catch (error) {
        throw error instanceof Refusal ? new BrokenRequest(409, error.message) : error;
      }
    });
  call('', desk.pay);
  call('/look', desk.look);
  call('/accept-voucher', desk.acceptVoucher);
}
