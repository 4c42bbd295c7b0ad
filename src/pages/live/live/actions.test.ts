import { waitFor } from '@testing-library/react';

import { globalEvents, LATE_CHANGE } from '#/kit/events';
import { audio } from '#/platform/audio';
import { mqtt } from '#/platform/mqtt';
import { type DeviceData, type DeviceEvent } from '#/records';
import { type PageContext } from '#/runtime/context';
import { reportedChanges } from '#/runtime/deviceEvents';
import { type SocketTask } from '#/runtime/socket';
import { DEVICE, timerEntry } from '#/test/fakeFeeder';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { alertsOf } from '../alerts';
import { type State } from '../state';
import { workflowStoreOptionsFactory } from './actions';

/** What went through the relay. */
let relayed: unknown[];
beforeEach(() => {
  signInUser();
  relayed = [];
  globalThis.WebSocket = class {
    static readonly OPEN = 1;
    readyState = 1;
    send = (frame: unknown) => void relayed.push(frame);
    close() {}
  } as unknown as typeof WebSocket;
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

async function open({
  auth = '1',
  more = {},
  refusals = {},
  stopped = {},
  channel = 'tcp',
  streamStatus = 200,
  isLying,
  onCall,
}: {
  auth?: string;
  more?: Partial<DeviceData>;
  refusals?: Record<string, string>;
  /** What the server says of a recording that was ended. */
  stopped?: { message?: string };
  channel?: 'tcp' | 'mqtt';
  streamStatus?: number;
  isLying?: boolean;
  /** What happens before the server answers; when it throws, the answer gets lost. */
  onCall?: (name: string) => void;
} = {}) {
  const called: string[] = [];
  const answers: Record<string, object> = {
    'device_member.main_list': {
      device: {
        id: 1,
        uuid: DEVICE,
        data: {
          device_id: 'K1',
          device_type: 'default',
          privacy_state: 'off',
          push_url_1080: 'http://server/live/K1',
          _isAlive: true,
          auto_feed_type: 'timer',
          plate_food_weight: 0,
          ...more,
        },
      },
      device_member: {
        id: 2,
        uuid: 'm1',
        data: { auth, dryer_days: 9, feed_config: { timerMode: { data: [timerEntry('18:00')] } } },
      },
      food_reports: [],
      aggs: [],
      deviceMemberItems: [{ data: { device_uuid: DEVICE } }],
    },
    'tc_cloud_biz.stop_record_task': stopped,
    'config.get': {
      object: { data: { one_key_gram: 10, audio_channel: channel, sample_rate: 16_000, channels: 1 } },
    },
  };
  const names = [
    ...Object.keys(answers),
    'device_conn.get_stream_log',
    'device.switch_catfood_mode',
    'mqtt.send_app_feed',
    'mqtt.send_push_cmd',
    'tc_cloud_biz.create_record_task',
  ];
  fakeServer({
    ...cloudFunctions(
      Object.fromEntries(
        names.map((name) => [
          name,
          () => {
            called.push(name);
            onCall?.(name);
            return name in refusals
              ? { status: 'error', message: refusals[name] }
              : { status: 'success', ...answers[name] };
          },
        ]),
      ),
    ),
    '/live': () => ({ status: streamStatus, body: '' }),
  });
  const page = fakePage((context: PageContext<State>) => workflowStoreOptionsFactory(context, isLying), {
    uuid: DEVICE,
  });
  let push!: (message: { data: { result: DeviceEvent } }) => void;
  const task = { onMessage: (callback: typeof push) => (push = callback), onOpen() {}, close() {} };
  jest.spyOn(page.context.app, 'connectSocket').mockReturnValue(task as unknown as SocketTask);
  await page.show('focus');
  return {
    ...page,
    called,
    event: (result: DeviceEvent) => push({ data: { result } }),
    /** A feeder's own words, as the server passes them on. */
    report: (payload: Record<string, unknown>, clientid = 'K1') =>
      push({ data: { result: { type: 'report', payload: { clientid, payload } } } }),
  };
}

it('shows the player once the stream is there, and takes it away with the page', async () => {
  const { state, run, called } = await open();
  await waitFor(() => expect(state.showPlayer).toBe(true));
  expect(called).not.toContain('mqtt.send_push_cmd');
  await run('onHide');
  expect(state.showPlayer).toBe(false);
});

it('knows that there is no device to be shown', async () => {
  const { state, messages } = await open({ refusals: { 'device_member.main_list': '设备不存在' } });
  expect([state.device, messages]).toEqual([undefined, ['设备不存在']]);
});

it('goes by what the feeder itself reports', async () => {
  const { report, state } = await open();
  const facts = () => [state.device!.data.plate_food_weight, state.aggs!.foodWeight];
  report({ action: 'statusReport', data: { plateFoodWeight: 7 } });
  report({ action: 'outFoodReport', code: '1', weight: '12' });
  expect(facts()).toEqual([7, 12]);
  report({ action: 'outFoodReport', code: '0', weight: '12' });
  report({ action: 'statusReport', data: {} });
  report({ action: 'statusReport', data: { plateFoodWeight: 9 } }, 'K2');
  expect(facts()).toEqual([7, 12]);
});

it('takes a report without a privacy mode for an open camera, which no other page does', async () => {
  const { event, state } = await open({ more: { privacy_state: 'on' } });
  const report = { type: 'deviceStatusUpdate', device_id: 'K1', data: { plateFoodWeight: 3 } };
  event(report);
  expect(state.device!.data.privacy_state).toBe('off');
  expect(reportedChanges(report)).not.toHaveProperty('privacy_state');
});

it.each([
  ['a member who may only watch', { auth: '3' }, '暂无权限'],
  ['the demo device', { more: { device_type: 'virtual' as const } }, '虚拟体验暂不支持该功能'],
  ['a feeder without a network', { more: { _isAlive: false } }, '设备已离线'],
])('feeds nothing for %s', async (_, options, message) => {
  const { run, messages, called } = await open(options);
  await run('func7');
  expect(messages).toEqual([message]);
  expect(called).not.toContain('mqtt.send_app_feed');
});

it('feeds one portion for taps that follow closely, however soon the feeder has fed', async () => {
  const { run, report, messages, called } = await open();
  const feedings = () => called.filter((name) => name === 'mqtt.send_app_feed').length;
  jest.useFakeTimers();
  void run('func7');
  await jest.advanceTimersByTimeAsync(100);
  report({ action: 'outFoodReport', code: 1 });
  await jest.advanceTimersByTimeAsync(5000);
  void run('func7');
  await jest.advanceTimersByTimeAsync(2000);
  expect([feedings(), messages]).toEqual([1, ['出粮成功']]);
  void run('func7');
  await jest.advanceTimersByTimeAsync(100);
  expect(feedings()).toBe(2);
});

it('has fed the last of the store, and then nothing more', async () => {
  const status = { type: 'deviceStatusUpdate', device_id: 'K1', data: { remainFoodStatus: 3 } };
  const { event, run, report, messages } = await open({
    onCall(name) {
      if (name !== 'mqtt.send_app_feed') return;
      event(status);
      report({ action: 'outFoodReport', code: 1, weight: 4 });
    },
  });
  jest.useFakeTimers();
  for (const _ of [1, 2]) {
    void run('func7');
    await jest.advanceTimersByTimeAsync(6100);
  }
  expect(messages).toEqual(['出粮成功', '出粮失败，余粮不足']);
});

it.each([
  ['has told that food fell', true, ['出粮成功'], ''],
  ['says nothing either', false, [], '网络异常，可能已经出粮，请先看看碗里'],
])('feeds one portion where the answer got lost and the feeder %s', async (_, tells, said, error) => {
  const { run, report, state, messages, called } = await open({
    onCall(name) {
      if (name !== 'mqtt.send_app_feed') return;
      if (tells) report({ action: 'outFoodReport', code: 1 });
      throw new Error('lost');
    },
  });
  jest.useFakeTimers();
  void run('func7');
  await jest.advanceTimersByTimeAsync(5000);
  void run('func7');
  await jest.advanceTimersByTimeAsync(1100);
  expect([messages, state.error]).toEqual([said, error]);
  expect(called.filter((name) => name === 'mqtt.send_app_feed')).toHaveLength(1);
});

it('pauses the plan as its sheet said, also when somebody else has just done so', async () => {
  const { context, run, state } = await open();
  await run('func24');
  context.store.commit('setState', { 'state.device.data.feed_type': 'cat_food' });
  await run('func63');
  expect(state.device!.data.feed_type).toBe('cat_food');
});

it('lets the demo device rest for today, too', async () => {
  const { run, state, messages } = await open({ more: { device_type: 'virtual' } });
  await run('func24');
  expect(state.cat_food_pop).toBe(true);
  await run('func63');
  expect([state.device!.data.feed_type, messages]).toEqual(['cat_food', ['操作成功']]);
});

it('gives up a player that always stops before its picture has moved, until the user tries again', async () => {
  const { run, state } = await open();
  const starts = async () => {
    let count = 0;
    for (; state.playStatus === 'wait'; count++) {
      await waitFor(() => expect(state.showPlayer).toBe(true));
      await run('onStopped');
    }
    return count;
  };
  expect([await starts(), state.playStatus]).toEqual([3, 'stop']);
  await run('switchShow');
  await waitFor(() => expect(state.showPlayer).toBe(true));
  await run('onPlaying');
  await run('onStopped');
  expect([await starts(), state.playStatus]).toEqual([3, 'stop']);
});

it('tells who no longer shares the feeder, and looks for no picture any more', async () => {
  const refusals: Record<string, string> = {};
  const { event, state, messages } = await open({ auth: '2', refusals });
  refusals['device_member.main_list'] = '暂无权限';
  event({ type: 'deviceMemberUpdate', action: 'delete', device_id: 'K1' });
  await waitFor(() => expect(state.device).toBeUndefined());
  expect([state.showPlayer, messages]).toEqual([false, ['暂无权限']]);
});

it('keeps what it shows over a refusal that passes, and tells it once while that is being read', async () => {
  let loads = 0;
  const refusals: Record<string, string> = {};
  const { context, event, state, called } = await open({
    refusals,
    onCall(name) {
      if (name !== 'device_member.main_list') return;
      loads += 1;
      if (loads % 2) delete refusals[name];
      else refusals[name] = '稍后再试';
    },
  });
  const dialog = jest.spyOn(context, 'showModal').mockReturnValue(new Promise(() => {}));
  for (const count of [3, 5]) {
    event({ type: 'deviceEatUpdate' });
    await waitFor(() =>
      expect(called.filter((name) => name === 'device_member.main_list')).toHaveLength(count),
    );
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(state.device?.uuid).toBe(DEVICE);
  expect(dialog.mock.calls).toEqual([[expect.objectContaining({ content: '稍后再试' })]]);
});

const QUALITY = 'mqtt.send_push_cmd';

it('leaves a refused change of quality on the picture until a later one works', async () => {
  const refusals: Record<string, string> = { [QUALITY]: '设备忙' };
  const { context, run, show, state } = await open({ refusals });
  jest.useFakeTimers();
  const choose = async (eventData: number) => {
    void run('func41', { eventData });
    await jest.advanceTimersByTimeAsync(6000);
    return [state.videoLevel, state.messageFlag, state.messageContent];
  };
  expect(await choose(1)).toEqual([2, true, '设备忙, 清晰度切换失败']);
  await show('focus');
  expect(state.messageFlag).toBe(true);
  context.setGlobalLocals('video-level-K1', 3);
  await show('focus');
  expect([state.videoLevel, state.messageFlag]).toEqual([3, false]);
  delete refusals[QUALITY];
  expect(await choose(1)).toEqual([1, false, '切换成功']);
});

it('sends each choice of quality in full screen, and goes by the last', async () => {
  const refusals: Record<string, string> = {};
  const { context, run, delay, state, messages } = await open({ isLying: true, auth: '2', refusals });
  context.store.commit('setState', { 'state.device_member.data.parent_device_member_uuid': 'm0' });
  const ask = jest.spyOn(context.app, 'run');
  const answerLate = delay(QUALITY);
  const first = run('func41', { eventData: 1 });
  await run('func41', { eventData: 2 });
  answerLate();
  await first;
  const sent = { wait_resp: true, device_member_uuid: 'm1' };
  expect(ask.mock.calls.filter(([name]) => name === QUALITY).map(([, values]) => values)).toEqual([
    { ...sent, type: '1', stream: '720p' },
    { ...sent, type: '2', stream: '1080p' },
  ]);
  expect([state.videoLevel, context.getGlobalLocals('video-level-K1')]).toEqual([2, 2]);

  refusals[QUALITY] = '设备忙';
  await run('func41', { eventData: 1 });
  expect([state.videoLevel, state.messageFlag, messages]).toEqual([2, false, ['设备忙, 清晰度切换失败']]);
});

it('tells what became of a recording that has ended by itself', async () => {
  const message = '录制先前已结束，已保存的部分可在录像下载页面查看';
  const { run, state, messages } = await open({ stopped: { message }, streamStatus: 404 });
  await run('func50');
  // The next look for the stream finds none.
  await waitFor(() => expect([state.recording, messages]).toEqual([false, [message]]));
});

/** The page, recording, and whether it refuses to close now. */
async function openRecording() {
  const page = await open();
  const listen = jest.spyOn(page.navigation, 'addListener');
  await page.run('onLoad');
  await page.run('func50');
  const [, leave] = listen.mock.calls.find(([name]) => name === 'beforeRemove')!;
  const isHeldBack = () => {
    const preventDefault = jest.fn();
    leave({ preventDefault });
    return preventDefault.mock.calls.length > 0;
  };
  return { ...page, isHeldBack };
}

it('is not left by the second half of a double tap while its recording ends', async () => {
  const { state, isHeldBack } = await openRecording();
  expect([isHeldBack(), isHeldBack()]).toEqual([true, true]);
  await waitFor(() => expect(state.recording).toBe(false));
  expect(isHeldBack()).toBe(false);
});

it('keeps nobody from going home who has left the feeder on a page above it', async () => {
  const { navigation, called, isHeldBack } = await openRecording();
  await navigation.blur();
  expect(isHeldBack()).toBe(false);
  expect(called).not.toContain('tc_cloud_biz.stop_record_task');
});

it('ends what it began to record, and tells the page in front, also when the answer finds it left', async () => {
  const { run, delay, state, called, context } = await open();
  const heard: boolean[] = [];
  const stop = globalEvents.on(LATE_CHANGE, () => heard.push(state.recording));
  const isInFront = jest.spyOn(context, 'isInFront');
  for (const name of ['tc_cloud_biz.create_record_task', 'tc_cloud_biz.stop_record_task'] as const) {
    isInFront.mockReturnValue(true);
    const answer = delay(name);
    const tap = run('func50');
    await waitFor(() => expect(called).toContain(name));
    isInFront.mockReturnValue(false);
    answer();
    await tap;
  }
  expect(heard).toEqual([true, false]);
  stop();

  const later = await open();
  const begin = later.delay('tc_cloud_biz.create_record_task');
  void later.run('func50');
  await waitFor(() => expect(later.called).toContain('tc_cloud_biz.create_record_task'));
  later.context.isAlive = false;
  begin();
  await waitFor(() => expect(later.called).toContain('tc_cloud_biz.stop_record_task'));
  expect(later.state.recording).toBe(false);
});

it('asks again what an event was about, when nobody has answered', async () => {
  let isAway = false;
  const onCall = () => {
    if (isAway) throw new TypeError('Failed to fetch');
  };
  const { event, called } = await open({ onCall });
  jest.useFakeTimers();
  isAway = true;
  called.length = 0;
  event({ type: 'deviceMemberUpdate' });
  await jest.advanceTimersByTimeAsync(1000);
  isAway = false;
  await jest.advanceTimersByTimeAsync(5000);
  expect(called.filter((name) => name === 'device_member.main_list')).toHaveLength(2);
});

it('tries once to end a recording that has reached its limit', async () => {
  const refusals = { 'tc_cloud_biz.stop_record_task': '稍后再试' };
  const { run, state, messages } = await open({ refusals });
  jest.useFakeTimers();
  void run('func50');
  await jest.advanceTimersByTimeAsync(2710 * 1000);
  expect([state.recording, messages]).toEqual([false, ['稍后再试']]);
});

it('keeps a recording that could not be ended, with its true beginning', async () => {
  const refusals: Record<string, string> = { 'tc_cloud_biz.stop_record_task': '稍后再试' };
  const { run, state, messages } = await open({ refusals });
  const now = jest.spyOn(Date, 'now');
  now.mockReturnValue(1_800_000_000_000);
  await run('func50');
  now.mockReturnValue(1_800_000_061_000);
  await run('func50');
  expect([state.recording, messages]).toEqual([true, ['稍后再试']]);
  // Also for a page that has been loaded anew.
  const later = await open({ refusals });
  await waitFor(() => expect([later.state.recording, later.state.recordSeconds]).toEqual([true, 61]));
  delete refusals['tc_cloud_biz.stop_record_task'];
  await run('func50');
  expect(state.recording).toBe(false);
});

it('turns no microphone on for a button that was let go meanwhile', async () => {
  jest.spyOn(audio.microphone, 'status').mockResolvedValue('granted');
  const stop = jest.fn();
  const capture = jest.spyOn(audio, 'capture').mockResolvedValue(stop);
  const { run, state } = await open();
  const press = run('func35');
  await run('func36');
  await press;
  expect(capture.mock.calls.length).toBe(stop.mock.calls.length);
  expect(state.speekRecording).toBe(false);
});

it('tells of a microphone that the phone or the browser does not give', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(audio.microphone, 'status').mockResolvedValue('granted');
  jest.spyOn(audio, 'capture').mockRejectedValue(new Error('NotAllowedError'));
  const { run, messages } = await open();
  await run('func35');
  expect(messages).toEqual(['请在系统设置允许 App 使用录音权限']);
});

it('lets the feeder say nothing that was said before it could be reached', async () => {
  jest.spyOn(audio.microphone, 'status').mockResolvedValue('granted');
  const capture = jest.spyOn(audio, 'capture').mockResolvedValue(() => {});
  const publish = jest.fn(async () => {});
  let connect = () => {};
  const connection = { publish, onLost: () => () => {}, disconnect: async () => {} };
  jest
    .spyOn(mqtt, 'connect')
    .mockReturnValue(new Promise((resolve) => (connect = () => resolve(connection))));
  const { run } = await open({ channel: 'mqtt' });
  await run('func35');
  const say = () => capture.mock.calls[0]![1](new Uint8Array(2));
  say();
  connect();
  await Promise.resolve();
  expect(publish).not.toHaveBeenCalled();
  say();
  expect(publish).toHaveBeenCalledTimes(1);
});

it('announces a talk once, and ends it once', async () => {
  jest.spyOn(audio.microphone, 'status').mockResolvedValue('granted');
  const capture = jest.spyOn(audio, 'capture').mockResolvedValue(() => {});
  const { run, state } = await open();
  jest.useFakeTimers();
  const pcm = new Uint8Array(2);
  for (const talk of [1, 2]) {
    await run('func35');
    capture.mock.calls[talk - 1]![1](pcm);
    await run('func36');
    jest.advanceTimersByTime(1500);
  }
  expect(state.sending).toBe(true);
  jest.advanceTimersByTime(2000);
  expect(relayed).toEqual(['start_send', pcm, pcm, 'stop_send']);
});

it('lists what is the matter with the feeder, but for what was dismissed today', async () => {
  const { run, state } = await open({
    more: { remain_food_status: '2', motor_status: '2', plate_food_weight: -10 },
  });
  const [low, jam, scale] = alertsOf(state);
  expect([low, jam, scale]).toEqual([
    '粮桶内余粮不足，记得及时补充哦',
    '粮桶卡粮，请手动清理喂食器',
    '称重碗数值也许有误差，请配平一次称重碗',
  ]);
  await run('func80', { eventData: low });
  expect(alertsOf(state)).toEqual([jam, scale]);
});
