/*
 * Maps HTTP calls onto the feeder controls. Calls that change a feeder are POSTs built by
 * `control`, which checks the body against a schema and answers with the view that the controls
 * return. Work on a single feeder runs inside `asked`, where the controls' errors become status
 * codes.
 */
import { type FastifyInstance } from 'fastify';

import { BrokenRequest } from '../base/brokenRequest';
import { type FeederControls, type FeederSwitches, type FeederView, UnknownFeeder } from '../feeder/controls';

const flag = { type: 'boolean' };
const number = { type: 'number' };
/**
 * The key type makes a switch added to `FeederSwitches` fail to compile until it has a schema
 * here.
 */
const switches: Record<keyof FeederSwitches, object> = {
  hasPower: flag,
  isConnected: flag,
  bowl: { enum: ['in', 'out', 'faulty'] },
  scaleError: number,
  jammed: flag,
  piled: flag,
  failsUpdate: flag,
  radio: { enum: ['fine', 'refusing', 'silent', 'away'] },
};

/** What can't be done is the caller's fault. */
function asked<Result>(work: () => Result): Result {
  // The result is not awaited, so this catches what `work` throws at once, not a promise that
  // rejects later.
  try {
    return work();
  } catch (error) {
    if (error instanceof UnknownFeeder) throw new BrokenRequest(404, error.message);
    if (error instanceof RangeError) throw new BrokenRequest(400, error.message);
    throw error;
  }
}

/** The calls below /bench/feeders/. */
export function registerFeeders(app: FastifyInstance, feeders: FeederControls): void {
  /** A call with these fields in its body, all needed unless others are named. */
  function control<Fields extends object>(
    name: string,
    properties: Record<keyof Fields, object>,
    run: (id: string, fields: Fields) => FeederView,
    required = Object.keys(properties),
  ): void {
    app.post<{ Params: { id: string }; Body: Fields }>(
      `/bench/feeders/:id/${name}`,
      {
        schema: Object.keys(properties).length
          ? { body: { type: 'object', properties, required, additionalProperties: false } }
          : {},
      },
      ({ params, body }) => asked(() => run(params.id, body as Fields)),
    );
  }

  app.get('/bench/feeders', () => feeders.list());
  app.get<{ Params: { id: string } }>('/bench/feeders/:id/voice.wav', ({ params }, reply) => {
    const voice = asked(() => feeders.voice(params.id));
    if (!voice) throw new BrokenRequest(404, 'Nobody has talked through it.');
    return reply.type('audio/wav').send(voice);
  });
  // The empty list makes each switch optional: `{ jammed: true }` passes on that one alone.
  control<FeederSwitches>('set', switches, (id, changes) => feeders.set(id, changes), []);
  control<{ grams: number }>('store', { grams: number }, (id, { grams }) => feeders.fillStore(id, grams));
  // No grams are passed, which leaves the amount to `fillStore`. Without properties there is no
  // body schema either, so the POST needs no fields.
  control('fill', {}, (id) => feeders.fillStore(id));
  control<{ grams: number }>('eat', { grams: number }, (id, { grams }) => feeders.petEats(id, grams));
  control('button', {}, (id) => feeders.pressButton(id));
  control('reset', {}, (id) => feeders.pressReset(id));
  control<{ minutes: number }>('forward', { minutes: number }, (id, { minutes }) =>
    feeders.forward(id, minutes),
  );
  control('reset-clock', {}, (id) => feeders.resetClock(id));
}
