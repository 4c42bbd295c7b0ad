/*
 * Registers three payment routes that hand the body's order to the desk and answer with its text,
 * or with the reason for a refusal.
 */
import { type FastifyInstance } from 'fastify';

import { type PaymentDesk } from '../shop/payments';
import { refused } from './refused';

export function registerPayments(app: FastifyInstance, desk: PaymentDesk): void {
  // The order must be present but may be of any type.
  const schema = { body: { type: 'object', required: ['order'] } };
  const call = (path: string, run: (order: unknown) => string | void) =>
    app.post<{ Body: { order: unknown } }>(`/bench/payments${path}`, { schema }, ({ body }) => ({
      text: refused(() => run(body.order)),
    }));
  call('', desk.pay);
  call('/look', desk.look);
  call('/accept-voucher', desk.acceptVoucher);
}
