/*
 * Runs devicePage on a fake page whose server calls stay open until a test answers them, so that
 * each test picks the order in which replies, changes and refreshes meet. `open` builds the page
 * and collects one resolver for each call in `answers`; `ask` shows the page and hands back a
 * function that answers that very question. The assertions then read the feeding mode from the
 * page's state, or the messages that the user was shown.
 */
import { type DeviceMember, type FeedingMode } from '#/records';
import { fakePage, signInUser } from '#/test/fakePage';

import { type PageContext } from './context';
import { devicePage, type DeviceState, noDevice } from './devicePage';
import { publishDeviceMembers } from './devices';

beforeEach(signInUser);
// The published list is kept in GLOBAL_LOCALS, outside the page, so it would outlast the test that
// set it.
afterEach(() => {
  jest.restoreAllMocks();
  publishDeviceMembers(null);
});

const device_member = { uuid: 'm1', data: { device_uuid: 'd1' } };
const deviceIn = (auto_feed_type: FeedingMode) => ({ uuid: 'd1', data: { auto_feed_type } });
/**
 * There is no `status` here: askDevice takes a reply for a failure only when the status is
 * 'error', or when the object or membership is lacking.
 */
const replyWith = (mode: FeedingMode) => ({ object: deviceIn(mode), device_member });

/** A page about a device; `ask` shows it, and returns how the server answers. */
function open() {
  let actions!: ReturnType<typeof devicePage<DeviceState>>;
  const page = fakePage(
    (context: PageContext<DeviceState>) => {
      actions = devicePage(context);
      return { actions: { onCreateState: noDevice, onLoad: actions.onLoad, onShow: actions.load } };
    },
    { uuid: 'd1' },
  );
  const answers: ((reply: object) => void)[] = [];
  // Nothing resolves by itself: `answers[0]` belongs to the first question, `answers[1]` to the
  // second, and so on.
  const hold = () => new Promise<never>((resolve) => answers.push(resolve as (reply: object) => void));
  jest.spyOn(page.context.app, 'run').mockImplementation(hold);
  async function ask() {
    const shown = page.show();
    // A timer runs after the promise steps that come before the request, such as the network
    // check, so the last resolver is then the one for this show.
    await new Promise((resolve) => setTimeout(resolve));
    const answer = answers.at(-1)!;
    return (reply: object) => {
      answer(reply);
      return shown;
    };
  }
  const mode = () => page.state.device?.data.auto_feed_type;
  return { ...page, ...actions, ask, answers, mode };
}

it('shows the device as home knows it at once, and drops the reply to an earlier question', async () => {
  const data = { ...device_member.data, device_uuid__toone: deviceIn('manual') };
  publishDeviceMembers([{ ...device_member, data } as unknown as DeviceMember]);
  const { run, ask, mode, messages } = open();
  void run('onLoad');
  expect(mode()).toBe('manual');
  // Both loads are under way before either is answered, as turns 1 and 2. The replies then come in
  // reverse: turn 2 is the latest and shows 'buffet', while turn 1 returns before its refusal is
  // reported, hence no message.
  const [answerFirst, answerSecond] = [await ask(), await ask()];
  await answerSecond(replyWith('buffet'));
  await answerFirst({ status: 'error', message: '请求超时' });
  expect([mode(), messages]).toEqual(['buffet', []]);
});

it('keeps a change over a reply from before it, and shows what holds when the change has failed', async () => {
  const { ask, answers, change, mode } = open();
  await (
    await ask()
  )(replyWith('manual'));
  const answer = await ask();
  // The reply to the open load arrives while the change is being sent. `change` has already raised
  // `latestLoad`, so that 'manual' is dropped.
  await change('state.device.data.auto_feed_type', 'timer', async () => {
    await answer(replyWith('manual'));
    expect(mode()).toBe('timer');
    return true;
  });
  // The first change succeeded, so 'timer' is what this failed one goes back to; the refresh that
  // follows it then brings 'buffet'.
  await change('state.device.data.auto_feed_type', 'buffet', async () => false);
  expect(mode()).toBe('timer');
  answers.at(-1)!(replyWith('buffet'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(mode()).toBe('buffet');
});

it('asks anew after a load or change, not meanwhile', async () => {
  const { ask, answers, refresh, change, mode } = open();
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  await (
    await ask()
  )(replyWith('manual'));
  const answer = await ask();
  // This waits for the load that is still open, so the number of questions stays at 2 until that
  // load is answered.
  void refresh();
  await settled();
  expect(answers).toHaveLength(2);
  await answer(replyWith('manual'));
  await settled();
  expect(answers).toHaveLength(3);

  // The refresh is answered while a change is under way. It finds that `work` has moved on,
  // discards 'manual' and waits for the change to end before it sends the fourth question.
  await change('state.device.data.auto_feed_type', 'timer', async () => {
    await settled();
    answers[2]!(replyWith('manual'));
    await settled();
    expect([mode(), answers.length]).toEqual(['timer', 3]);
    return true;
  });
  await settled();
  answers[3]!(replyWith('buffet'));
  await settled();
  expect(mode()).toBe('buffet');
});

it('goes back to what the server has confirmed when two changes fail in a row', async () => {
  const { ask, change, mode } = open();
  await (
    await ask()
  )(replyWith('manual'));
  const modes = ['timer', 'buffet'] as const;
  // Both start from 'manual', and only the first records it as confirmed. Had the second recorded
  // what showed then, the page would end on 'timer', which was refused too.
  await Promise.all(modes.map((next) => change('state.device.data.auto_feed_type', next, async () => false)));
  expect(mode()).toBe('manual');
});

it.each([
  ['is refused', { status: 'error', message: '设备不存在' }, '设备不存在'],
  ['comes without a membership', { object: {}, device_member: null }, '当前设备数据加载错误'],
])('offers to try again when the device %s, and keeps what it had', async (_, refusal, message) => {
  const { ask, state, messages } = open();
  await (
    await ask()
  )(refusal);
  // Undefined, not null: the load has failed, rather than not finished yet.
  expect([state.device, messages]).toEqual([undefined, [message]]);
  await (
    await ask()
  )(replyWith('timer'));
  await (
    await ask()
  )(refusal);
  // A page that has a device keeps it on a later refusal, but the user is told again.
  expect([state.device?.uuid, messages]).toEqual(['d1', [message, message]]);
});
