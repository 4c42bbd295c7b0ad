import { type FastifyInstance } from 'fastify';

import { BrokenRequest } from '../base/brokenRequest';
import { Refusal } from '../base/registry';
import { type PaymentDesk } from '../shop/payments';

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
