/*
 * Starts the bench's routes on a free port, with small hand-written feeders, radio, maker and
 * payments behind them, and calls them over HTTP, so that schemas, handlers and the mapping of
 * errors to status codes are checked together. `serve` has to run before `post`, because it sets
 * the shared `address` that `post` builds on. The phones group leaves HTTP out and drives
 * `createPhones` directly, with a callback in the place of an open page.
 */
import fastify, { type FastifyInstance } from 'fastify';

import { redeemConsentCode } from '../api/wechat';
import { Refusal } from '../base/registry';
import { type FeederControls, type FeederView, UnknownFeeder } from '../feeder/controls';
import { type FeederRadio } from '../feeder/provisioning';
import { type Order, type OrderAnswer } from './actions';
import { type BenchDeps, registerBench } from './index';
import { createPhones } from './phones';

/**
 * The cast allows a view with just the fields that these tests look at. `set` answers with a copy
 * that has the switches laid over it, so a call in one test leaves this object as it was for the
 * next.
 */
const feeder = { deviceId: 'KSO01A0001', jammed: false } as FeederView;
const feeders = {
  list: () => [feeder],
  set(deviceId, switches) {
    if (deviceId !== feeder.deviceId) throw new UnknownFeeder(`No feeder ${deviceId}`);
    return { ...feeder, ...switches };
  },
  // Throws whatever the amount, since what counts is how a RangeError becomes status 400. The
  // schema of the call asks for a number and nothing more, so 0 grams does get this far.
  petEats() {
    throw new RangeError('Not from 1 to 1000: 0');
  },
} as Partial<FeederControls> as FeederControls;

const radio: FeederRadio = {
  nearby: () => [{ deviceId: 'KSO01F0001', hotspot: 'kr_F0001' }],
  networks: () => [{ ssid: 'Home', password: 'secret' }],
  // Has three outcomes: null for a feeder that leaves the write unanswered, an error for an
  // unknown one, and otherwise the bytes in reverse, which can't be mistaken for an echo of the
  // request.
  write(deviceId, bytes) {
    if (deviceId === 'deaf') return null;
    if (deviceId !== 'KSO01F0001') throw new RangeError(`No feeder ${deviceId}`);
    // `reverse` works in place, so the copy keeps it off the caller's bytes.
    return Uint8Array.from(bytes).reverse();
  },
  configure: (hotspot) => ({ code: hotspot === 'kr_F0001' ? 1 : 0 }),
};

const maker = { letters: () => [], publish: () => '', answerOrder() {}, answerWithdrawal() {} };
/**
 * The return type `never` fits whatever result the three payment methods are declared to have.
 */
const unknownOrder = (): never => {
  throw new Refusal('没有这笔订单');
};
const payments = { look: unknownOrder, pay: unknownOrder, acceptVoucher: unknownOrder };

let app: FastifyInstance;
let address: string;
const serve = async (deps: Partial<BenchDeps> = {}) => {
  // Connections that `fetch` keeps alive would otherwise hold up `app.close()` after a test.
  app = fastify({ forceCloseConnections: true });
  // What a test passes comes last and so replaces the default of the same name.
  registerBench(app, { inbox: () => [], feeders, radio, maker, payments, ...deps });
  // Port 0 lets the system choose a free port, so runs side by side don't collide.
  address = await app.listen({ port: 0 });
};
const post = async (path: string, body: object = {}) => {
  const response = await fetch(address + path, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
  return { status: response.status, answer: (await response.json()) as Record<string, unknown> };
};
// The `?.` covers a run in which nothing has called `serve`, as when the phones group runs alone.
afterEach(() => app?.close());

test('feeders obey, and what is no feeder or no amount is refused as the caller’s fault', async () => {
  await serve();
  const set = '/bench/feeders/KSO01A0001/set';
  expect(await post(set, { jammed: true })).toMatchObject({ status: 200, answer: { jammed: true } });
  // "lost" is not among the bowl's states, so the schema refuses it before `feeders.set` is
  // called.
  expect(await post(set, { bowl: 'lost' })).toMatchObject({ status: 400 });
  expect(await post('/bench/feeders/KSO99/set', { jammed: true })).toMatchObject({ status: 404 });
  expect(await post('/bench/feeders/KSO01A0001/eat', { grams: 0 })).toMatchObject({ status: 400 });
});

test('a phone reaches feeders without the server: whole bytes, and what they refuse or leave unanswered', async () => {
  await serve();
  const write = (id: string, ...bytes: number[]) =>
    post(`/bench/radio/${id}/write`, { bytes: Buffer.from(bytes).toString('base64') });
  // 128 and 255 are no valid UTF-8 by themselves, so a detour through text anywhere on the way
  // would show here.
  expect(await write('KSO01F0001', 0, 128, 255)).toEqual({
    status: 200,
    answer: { isAcknowledged: true, notified: Buffer.from([255, 128, 0]).toString('base64') },
  });
  expect(await write('deaf', 1)).toEqual({ status: 200, answer: { isAcknowledged: false } });
  expect(await write('KSO99', 1)).toMatchObject({ status: 409, answer: { message: 'No feeder KSO99' } });
  expect(await post('/bench/hotspots/kr_F0001')).toEqual({ status: 200, answer: { code: 1 } });
});

test('a consent code tells once who agreed, and for five minutes', async () => {
  await serve();
  const consent = async () => {
    const { answer } = await post('/bench/wechat-users/wechat-xiaoman/consent');
    return answer.code as string;
  };
  const code = await consent();
  expect(redeemConsentCode(code)).toMatchObject({ nickname: '小满' });
  // The first redemption used the code up, so the same code now yields nothing.
  expect(redeemConsentCode(code)).toBeUndefined();
  expect(await post('/bench/wechat-users/nobody/consent')).toMatchObject({ status: 404 });

  const stale = await consent();
  // The argument is worked out while the spy still passes calls on to the real clock; from then on
  // the time stands still, five minutes later.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5 * 60_000);
  expect(redeemConsentCode(stale)).toBeUndefined();
  now.mockRestore();
});

test('nothing counts as paid that the server does not know', async () => {
  await serve();
  expect(await post('/bench/payments', { order: 'made up' })).toMatchObject({
    status: 409,
    answer: { message: '没有这笔订单' },
  });
});

test('an open page hears of the inbox, and a call for its phone waits for its answer', async () => {
  await serve({ inbox: () => [{ mobile: '13800000001', code: '123456', sent: '2027-01-01T00:00:00.000Z' }] });
  const stream = (await fetch(`${address}/bench/events?phone=anna`)).body!.pipeThrough(
    new TextDecoderStream(),
  );
  let heard = '';
  const reader = stream.getReader();
  // Reads on until the pattern turns up in all that has been heard so far. An event may arrive in
  // several chunks, or several events in one, so matching single chunks would miss some.
  const hear = async (part: RegExp) => {
    while (!part.test(heard)) heard += (await reader.read()).value ?? '';
    return part.exec(heard)!;
  };
  await hear(/event: inbox\ndata: .*123456/);

  // Not awaited here: the call ends only once the page has answered the order, which this test
  // does itself a few lines below.
  const pressed = post('/bench/phones/anna/press', { key: 'back' });
  // The blank line in the pattern marks the end of the event, so the JSON is complete when it is
  // parsed.
  const order = JSON.parse((await hear(/event: order\ndata: (.*)\n\n/))[1]!) as Order;
  expect(order).toMatchObject({ action: 'press', fields: { key: 'back' } });
  await post(`/bench/orders/${order.id}`, { view: { phone: 'anna', app: 'background' } });
  expect(await pressed).toEqual({ status: 200, answer: [{ phone: 'anna', app: 'background' }] });

  expect(await post('/bench/phones/berta/press', { key: 'back' })).toMatchObject({ status: 404 });
  // "anna" is open, so it is the schema that refuses the unknown key.
  expect(await post('/bench/phones/anna/press', { key: 'off' })).toMatchObject({ status: 400 });
});

describe('phones', () => {
  /** A page that answers each order at once. */
  const open = (phones: ReturnType<typeof createPhones>, phone: string, answer: OrderAnswer) =>
    phones.open(
      phone,
      (_event, order) => void Promise.resolve().then(() => phones.settle((order as Order).id, answer)),
    );
  const view = (phone: string) => ({ view: { phone } }) as OrderAnswer;

  test('a call reaches the phone that it names, or all of them, and none that is closed', async () => {
    const phones = createPhones();
    open(phones, 'anna', view('anna'));
    const close = open(phones, 'berta', view('berta'));
    expect(await phones.run('berta', 'look', {})).toEqual([{ phone: 'berta' }]);
    expect(await phones.run('all', 'look', {})).toHaveLength(2);
    close();
    await expect(phones.run('berta', 'look', {})).rejects.toMatchObject({ statusCode: 404 });
  });

  test('what the page refuses or leaves unanswered is a refusal', async () => {
    // The clock must be replaced before `run` starts its time limit, or advancing it would have no
    // effect on that limit.
    jest.useFakeTimers();
    const phones = createPhones();
    open(phones, 'anna', { refusal: 'No such button.' });
    await expect(phones.run('anna', 'look', {})).rejects.toMatchObject({ message: 'No such button.' });

    phones.open('asleep', () => {});
    // The expectation is attached before time moves on, so the rejection already has a handler
    // when it comes.
    const silent = expect(phones.run('asleep', 'look', {})).rejects.toMatchObject({ statusCode: 409 });
    jest.advanceTimersByTime(10_000);
    await silent;
    jest.useRealTimers();
  });
});
