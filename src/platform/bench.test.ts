/*
 * Tests the browser forms of the facilities against a bench played by the test. The spy catches
 * what the app posts, the tests read the ids of its questions there, and `say` answers as message
 * events. The test window is its own parent, so events with this window as source count as the
 * bench's.
 */
import type * as AndroidPermissions from './androidPermissions';
import { BENCH_CHANNEL, type FromBench, type PhoneState, windowNameOf } from './bench.protocol';
import type * as Network from './network';
import type * as Wechat from './wechat';

const phone: PhoneState = {
  network: 'wifi',
  ssid: 'Home',
  bluetooth: true,
  wechat: true,
  alipay: false,
  insets: { top: 28, bottom: 0 },
  position: { latitude: 22.5, longitude: 114 },
};

const told = jest.spyOn(window, 'postMessage').mockImplementation(() => {});

// The facilities as they load in a window that stands in the bench's phone.
window.name = windowNameOf(phone);
/**
 * Loaded by a call, since an import would run before the window has its name, and the bench reads
 * the phone's state from that name as it loads.
 */
const { wechat } = jest.requireActual<typeof Wechat>('./wechat');
const { network } = jest.requireActual<typeof Network>('./network');
const { androidPermissions } = jest.requireActual<typeof AndroidPermissions>('./androidPermissions');

const say = (message: FromBench, origin = location.origin) =>
  window.dispatchEvent(
    new MessageEvent('message', { data: { channel: BENCH_CHANNEL, ...message }, source: window, origin }),
  );

/**
 * The greeting and other messages go through the same spy, so only questions are kept.
 */
const questions = () =>
  told.mock.calls
    .map(([message]) => message as { type: string; id: number; kind: string })
    .filter(({ type }) => type === 'ask');

beforeEach(() => told.mockClear());
afterAll(() => {
  window.name = '';
});

test('each question settles with its own answer, once, and only by the bench', async () => {
  const first = wechat.authorize('snsapi_userinfo');
  const second = wechat.pay({});
  // Lets pending promise steps run, so that the questions are out before they are read.
  await Promise.resolve();
  const [consent, payment] = questions();

  // Has the right id but another origin, so it must not settle the question.
  say({ type: 'answer', id: consent!.id, answer: { code: 'forged' } }, 'https://elsewhere.test');
  // Answered in reverse order, so only the ids can match them. This one carries no answer, as when
  // the sheet is closed, and the payment reports that as -2.
  say({ type: 'answer', id: payment!.id });
  say({ type: 'answer', id: consent!.id, answer: { code: 'real' } });
  // The id was forgotten with the first answer, so this one finds nobody waiting.
  say({ type: 'answer', id: consent!.id, answer: { code: 'late' } });

  expect(await first).toEqual({ code: 'real' });
  expect(await second).toMatchObject({ errCode: -2 });
});

test('the phone is known before the first message and changes with the next', async () => {
  const changes = jest.fn();
  network.onChange(changes);
  expect(await network.type()).toBe('wifi');
  expect(await wechat.isInstalled()).toBe(true);

  // The network is still "wifi" here, so the listener stays silent; only the next message changes
  // it. The bench keeps the last state, so the tests below run without WeChat and without a
  // network.
  say({ type: 'state', state: { ...phone, wechat: false } });
  say({ type: 'state', state: { ...phone, wechat: false, network: 'none' } });
  expect(changes.mock.calls).toEqual([['none']]);
  await expect(wechat.authorize('snsapi_userinfo')).rejects.toThrow();
});

test('permissions that belong together are one question, whoever asks', async () => {
  const names = ['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION'];
  // Two callers at the same time, one with both names and one with the first alone: they share a
  // question, and each gets results for just the names it gave.
  const answers = Promise.all([androidPermissions.request(names), androidPermissions.request([names[0]!])]);
  await Promise.resolve();
  await Promise.resolve();
  expect(questions()).toHaveLength(1);
  say({ type: 'answer', id: questions()[0]!.id, answer: true });
  expect(await answers).toEqual([
    { [names[0]!]: 'granted', [names[1]!]: 'granted' },
    { [names[0]!]: 'granted' },
  ]);
});

test('a refusal holds for all names of a group', async () => {
  const names = ['android.permission.BLUETOOTH_SCAN', 'android.permission.BLUETOOTH_CONNECT'];
  const results = androidPermissions.request(names);
  await Promise.resolve();
  await Promise.resolve();
  // A single `false` has to deny both names, and the count at the end shows that the second wasn't
  // asked about separately.
  say({ type: 'answer', id: questions()[0]!.id, answer: false });
  expect(await results).toEqual({ [names[0]!]: 'denied', [names[1]!]: 'denied' });
  expect(questions()).toHaveLength(1);
});
