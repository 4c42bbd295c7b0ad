import { canSee, type DeviceEvent, isUnanswered, type LiveReport, type Reply } from '#/records';
import { network } from '#/platform/network';
import { type PageContext } from '#/runtime/context';
import { deviceEvents, reportedChanges } from '#/runtime/deviceEvents';
import { askLiveReport, currentDevice, isGone } from '#/runtime/devices';
import { askAgain } from '#/runtime/timers';

import { captures } from './captures';
import { bowlReport, feeding, feedingReport } from './feeding';
import { intercom } from './intercom';
import { liveTools, type State } from './state';
import { livePicture } from './stream';

const sumsOf = (aggs: LiveReport['aggs']): State['aggs'] => {
  const weightOf = (type: string) => aggs.find(({ data }) => data.type === type)?.data.weight ?? 0;
  return { eatWeight: weightOf('eat'), foodWeight: weightOf('food') };
};

/**
 * The live controls: one set for the upright page and for the one on its side. `frameSize` is that of the box in which the
 * picture moves.
 */
export function liveControls(
  context: PageContext<State>,
  isLying: boolean,
  frameSize: () => { width: number; height: number },
) {
  const tools = liveTools(context, isLying);
  const { alert, commit, patch, stateNow, checkNetStatus, ensureConfig, showFor, singleFlight } = tools;
  const capture = captures(tools);
  // What the feeder doesn't send isn't recorded either.
  const picture = livePicture(tools, frameSize, () => void capture.endRecording());
  const voice = intercom(tools);
  const feed = feeding(tools);

  /** Takes the device as the home page last loaded it, so that its picture can start at once. */
  function seedCurrentDevice(): void {
    const records = currentDevice(context.query.uuid);
    if (!records) return;
    patch({ device: records.device, device_member: records.device_member });
  }

  function followDevice(): void {
    picture.follow();
    // What can't be seen any more isn't recorded either.
    const { device } = stateNow();
    if (device && !canSee(device)) void capture.endRecording();
  }

  /** Ends all that must not go on unseen. */
  function quiet(): void {
    picture.stop();
    voice.close();
    capture.stopCounting();
  }

  /** Events may reload again and again: while its dialog is open, a failure is not told anew. */
  const tellFailure = singleFlight((reply: Reply) =>
    alert(
      '提示',
      reply.status === 'error' ? reply.message || '操作错误！' : '设备加载异常，请推出重新进入页面',
    ),
  );

  let loads = 0;
  /** Resolves with whether the device is there. That an answer got lost is told only where the user waits for it. */
  async function loadDeviceMember({ isAwaited = false, isRemoved = false } = {}): Promise<boolean> {
    const load = ++loads;
    const isOutdated = () => load !== loads || !context.isAlive;
    const reply = await askLiveReport(context);
    if (isOutdated()) return Boolean(stateNow().device);
    if (reply.status === 'error' || !reply.device || !reply.device_member) {
      const { device } = stateNow();
      const isAnswered = !isUnanswered(reply);
      const isLost = isAnswered && device && (isRemoved || (await isGone(context, device.uuid)));
      if (isOutdated()) return Boolean(stateNow().device);
      if (isAwaited || (isAnswered && context.isInFront())) void tellFailure(reply);
      // No other event tells of what has happened.
      if (device && !isAnswered) void askAgain(context, async () => isOutdated() || loadDeviceMember());
      if (isLost) {
        quiet();
        void capture.forgetRecording();
        patch({ device: undefined, device_member: null });
      }
      return Boolean(stateNow().device);
    }
    const { device, device_member, food_reports, aggs } = reply;
    patch({
      device,
      device_member,
      food_reports: food_reports ?? [],
      aggs: sumsOf(aggs ?? []),
    });
    picture.showQuality();
    followDevice();
    return true;
  }

  function hear(event: DeviceEvent): void {
    const { device, aggs } = stateNow();
    if (!device) return;
    const { device_id } = device.data;
    const changes = {
      ...(event.device_id === device_id && {
        // A feeder names its privacy mode only while that is on.
        ...(event.type === 'deviceStatusUpdate' && { privacy_state: 'off' as const }),
        ...reportedChanges(event),
      }),
      ...bowlReport(event, device_id),
    };
    if (Object.keys(changes).length) {
      commit('setState', { 'state.device.data': { ...device.data, ...changes } });
    }
    if (event.device_id === device_id && event.stream === 'push') picture.onPush();

    const fallen = feedingReport(event, device_id);
    if (fallen) feed.hearReport(fallen.hasFallen);
    if (fallen && aggs) commit('setState', { 'state.aggs.foodWeight': aggs.foodWeight + fallen.weight });

    const isRemoved = event.action === 'delete' && event.device_id === device_id;
    if (event.type === 'deviceEatUpdate' || event.type === 'deviceMemberUpdate')
      void loadDeviceMember({ isRemoved });
    else followDevice();
  }
  const listen = deviceEvents(context, hear);

  /** On a mobile network the picture costs money. */
  async function checkNetworkType(): Promise<void> {
    if (stateNow().device?.data._isAlive && (await network.type()) === 'cellular') {
      showFor('state.cellWarnPop', 3000);
    }
  }

  function load(): void {
    seedCurrentDevice();
    capture.guardLeaving();
    // Another page may cover this one without the user having chosen it here.
    context._navigation?.addListener('blur', quiet);
  }

  /** Answers whether the device is there. */
  async function show(): Promise<boolean> {
    listen();
    const prepare = () => {
      picture.recallChoices();
      void capture.showRecording();
      picture.follow();
    };
    prepare();
    const isThere =
      (await checkNetStatus()) &&
      (await Promise.all([loadDeviceMember({ isAwaited: true }), ensureConfig()]))[0];
    if (!isThere) {
      if (!stateNow().device) patch({ device: undefined });
      return false;
    }
    prepare();
    voice.openRelay();
    void checkNetworkType();
    return true;
  }

  /** Another try for the picture, which may be missing because the feeder is no longer the user's to see. */
  async function retry(): Promise<void> {
    picture.retry();
    await loadDeviceMember({ isAwaited: true });
  }

  return { ...picture, ...capture, ...voice, ...feed, tools, load, loadDeviceMember, show, quiet, retry };
}
