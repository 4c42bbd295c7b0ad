import { type FastifyInstance } from 'fastify';

import { type FeederControls, type FeederView, UnknownFeeder } from '../feeder';
import { BrokenRequest } from '../api/brokenRequest';

const flag = { type: 'boolean' };
const number = { type: 'number' };

/** The calls below /bench/feeders/. */
export function registerFeeders(app: FastifyInstance, feeders: FeederControls): void {
  /** A call with these fields in its body, all needed. */
  function control<Fields extends object>(
    name: string,
    properties: Record<keyof Fields, object>,
    run: (id: string, fields: Fields) => FeederView,
  ): void {
    const required = Object.keys(properties);
    app.post<{ Params: { id: string }; Body: Fields }>(
      `/bench/feeders/:id/${name}`,
      { schema: required.length ? { body: { type: 'object', properties, required } } : {} },
      ({ params, body }) => {
        try {
          return run(params.id, body as Fields);
        } catch (error) {
          if (error instanceof UnknownFeeder) throw new BrokenRequest(404, error.message);
          if (error instanceof RangeError) throw new BrokenRequest(400, error.message);
          throw error;
        }
      },
    );
  }

  app.get('/bench/feeders', () => feeders.list());
  control<{ online: boolean }>('online', { online: flag }, (id, { online }) => feeders.setOnline(id, online));
  control<{ out: boolean }>('bowl', { out: flag }, (id, { out }) => feeders.setBowlOut(id, out));
  control<{ jammed: boolean }>('jam', { jammed: flag }, (id, { jammed }) => feeders.setJammed(id, jammed));
  control<{ grams: number }>('store', { grams: number }, (id, { grams }) => feeders.fillStore(id, grams));
  control('fill', {}, (id) => feeders.fillStore(id));
  control<{ grams: number }>('eat', { grams: number }, (id, { grams }) => feeders.petEats(id, grams));
  control('button', {}, (id) => feeders.pressButton(id));
  control<{ minutes: number }>('forward', { minutes: number }, (id, { minutes }) =>
    feeders.forward(id, minutes),
  );
  control('reset-clock', {}, (id) => feeders.resetClock(id));
}
