/*
 * Opens the feeder radio to the bench's phones over HTTP: one route looks around, one carries a
 * Bluetooth write, and one passes a body to a feeder's hotspot. A feeder's silence is passed on as
 * such: a write reports that it was not acknowledged, and the hotspot request is left open.
 */
import { type FastifyInstance } from 'fastify';

import { BrokenRequest } from '../base/brokenRequest';
import { type FeederRadio } from '../feeder/provisioning';

/** What a phone finds around it. */
export interface RadioView {
  feeders: ReturnType<FeederRadio['nearby']>;
  networks: ReturnType<FeederRadio['networks']>;
}
export const lookAround = (radio: FeederRadio): RadioView => ({
  feeders: radio.nearby(),
  networks: radio.networks(),
});

/** The answer to a Bluetooth write, bytes as base64. */
export interface Written {
  isAcknowledged: boolean;
  notified?: string;
}

/** By these calls the bench's phones reach feeders without the server. */
export function registerRadio(app: FastifyInstance, radio: FeederRadio): void {
  app.get('/bench/radio', () => lookAround(radio));

  app.post<{ Params: { id: string }; Body: { bytes: string } }>(
    '/bench/radio/:id/write',
    { schema: { body: { type: 'object', properties: { bytes: { type: 'string' } }, required: ['bytes'] } } },
    ({ params, body }): Written => {
      try {
        const notified = radio.write(params.id, Buffer.from(body.bytes, 'base64'));
        // Null means silence; an acknowledged write without a reply leaves notified out instead.
        if (notified === null) return { isAcknowledged: false };
        return {
          isAcknowledged: true,
          ...(notified && { notified: Buffer.from(notified).toString('base64') }),
        };
      } catch (error) {
        // A RangeError from the radio is answered as a 409 with its words, and other errors pass
        // through unchanged.
        throw error instanceof RangeError ? new BrokenRequest(409, error.message) : error;
      }
    },
  );

  app.post<{ Params: { ssid: string } }>('/bench/hotspots/:ssid', ({ params, body }, reply) => {
    const result = radio.configure(params.ssid, body);
    // After hijack Fastify sends no reply of its own, so the phone's request stays pending.
    return result ?? reply.hijack();
  });
}
