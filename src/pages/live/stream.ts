import { type PanEvent, type PinchEvent } from '#/kit/gestures/PinchPanArea';
import { appState } from '#/platform/appState';
import { canSee, isUnanswered } from '#/records';
import { type ActionPayload } from '#/runtime/createPage';
import { type StoreAction } from '#/runtime/store';
import { pause } from '#/runtime/timers';

import { type LiveTools, qualities, type QualityLevel, type State } from './state';

type Action = StoreAction<State>;

const PROBE_MS = 300;
const ANSWER_MS = 5000;
const PROBES = 60;
/** After so many probes in vain the feeder is asked once more. */
const PATIENCE = 15;
/** So often a player may stop before its picture has moved: one that can't play the stream would begin for ever. */
const FALSE_STARTS = 3;
const PRIVACY_LOCK_MS = 3000;

/**
 * The live picture, and what the user does to it. `frameSize` is that of the box in which it moves; `onMissing` hears that
 * the feeder sends none.
 */
export function livePicture(
  tools: LiveTools,
  frameSize: () => { width: number; height: number },
  onMissing: () => void,
) {
  const {
    alert,
    context,
    commit,
    isLying,
    patch,
    stateNow,
    shown,
    request,
    reportRefusal,
    singleFlight,
    toast,
    mayCommand,
  } = tools;

  /** Counts the starts and stops: a start ends when a later one has come. */
  let turn = 0;
  /** Until it is stopped, also when the player was given up. */
  let isRunning = false;
  let falseStarts = 0;
  /** Ends the wait for the next probe. */
  let probeNow = () => {};

  /** The maker reads from this how well pictures arrive. The address stays out of it: it is a key. */
  async function reportProbe({ status, ok }: Response): Promise<void> {
    const { device_member } = stateNow();
    // The feeder may have been taken from the user meanwhile.
    if (!device_member) return;
    const { device_id, nickname, member_uuid } = device_member.data;
    await request('device_conn.get_stream_log', {
      res: { status, ok },
      device_member: { device_id, nickname, member_uuid },
    });
  }

  async function isPushing(url: string): Promise<boolean> {
    const answer = await Promise.race([
      fetch(url, { method: 'HEAD' }).catch(() => null),
      pause(ANSWER_MS).then(() => null),
    ]);
    if (answer) void reportProbe(answer);
    if (answer?.status === 404) onMissing();
    return Boolean(answer?.ok);
  }

  const askForStream = (wait_resp: boolean, device_member_uuid: string, type: `${QualityLevel}` = '1') =>
    request('mqtt.send_push_cmd', {
      type,
      stream: qualities[stateNow().videoLevel].stream,
      wait_resp,
      device_member_uuid,
    });

  async function start(delay = 0): Promise<void> {
    const mine = ++turn;
    isRunning = true;
    patch({ playStatus: 'wait', showPlayer: false });
    await pause(delay);
    for (let probe = 0; mine === turn && probe < PROBES; probe++) {
      const { device, device_member } = shown();
      const isThere = await isPushing(device.data.push_url_1080);
      if (mine !== turn) return;
      if (isThere) {
        patch({ showPlayer: true });
        return showQuality();
      }
      if (probe % PATIENCE === 0) void askForStream(false, device_member.uuid);
      await Promise.race([pause(PROBE_MS), new Promise<void>((resolve) => (probeNow = resolve))]);
    }
    if (mine !== turn) return;
    isRunning = false;
    patch({ playStatus: 'stop' });
  }

  function stop(): void {
    turn++;
    isRunning = false;
    falseStarts = 0;
    patch({
      playStatus: 'wait',
      showPlayer: false,
      scale: 1,
      translateX: 0,
      translateY: 0,
    });
  }

  /** Starts or stops the picture as the feeder's state asks for it. */
  function follow(): void {
    const { device } = stateNow();
    const isWanted = device && canSee(device) && context.isInFront() && appState.current() !== 'background';
    if (isWanted && !isRunning) void start();
    if (!isWanted && isRunning) stop();
  }

  function onPlaying(): void {
    falseStarts = 0;
    patch({ playStatus: 'pushing' });
  }

  /** A broken stream must not look like a quiet room. */
  function onStopped(): void {
    if (!isRunning) return;
    if (stateNow().playStatus === 'wait') falseStarts++;
    if (falseStarts < FALSE_STARTS) void start(PROBE_MS);
    else patch({ playStatus: 'stop', showPlayer: false });
  }

  const onUnplayable = () => patch({ playStatus: 'unplayable' });

  /** The user wants another try. */
  function retry(): void {
    stop();
    follow();
  }

  /** The latest choice of quality: answers to earlier ones change nothing. */
  let choice = { isAnswered: true };

  async function chooseQuality(
    _: Action,
    { context: { eventData: level } }: ActionPayload<unknown, QualityLevel>,
  ): Promise<void> {
    const { device, device_member } = shown();
    const mine = { isAnswered: false };
    choice = mine;
    patch({
      videoLevel: level,
      // In full screen it stays open, and marks the new one.
      videoLevelPop: isLying,
      messageContent: '切换中，请稍后',
      messageFlag: true,
    });
    const { uuid, data } = device_member;
    const reply = await (isLying
      ? askForStream(true, uuid, `${level}`)
      : askForStream(true, data.parent_device_member_uuid || uuid));
    if (choice !== mine) return;
    mine.isAnswered = true;

    const endMessage = (ms: number) =>
      void pause(ms).then(() => choice === mine && patch({ messageFlag: false }));
    if (reply.status === 'error') {
      recallChoices();
      const messageContent = `${context.t(reply.message ?? '')}, ${context.t('清晰度切换失败')}`;
      if (isLying && !isUnanswered(reply)) {
        patch({ messageFlag: false });
        return alert('提示', messageContent);
      }
      patch({ messageContent, messageFlag: true });
      // A refusal stays to be read. What nobody answered has often worked all the same.
      if (isUnanswered(reply)) endMessage(5000);
      return;
    }
    context.setGlobalLocals(levelKey(device.data.device_id), level);
    commit('setState', {
      'state.videoLevel': level,
      'state.device.data.current_stream': qualities[level].stream,
      'state.messageContent': '切换成功',
    });
    endMessage(2000);
  }
  const switchVideoLevel = isLying ? chooseQuality : singleFlight(chooseQuality);

  const whileOnline = (change: () => void) => () => {
    if (stateNow().device?.data._isAlive) change();
    else toast('设备已离线');
  };
  const toggleQualityPopup = whileOnline(() =>
    patch({ videoLevelPop: !stateNow().videoLevelPop, scalePop: false }),
  );
  const toggleZoomPopup = whileOnline(() => patch({ scalePop: !stateNow().scalePop, videoLevelPop: false }));
  const closeMenus = () => patch({ scalePop: false, videoLevelPop: false });

  const setZoom = (_: Action, { context: { eventData: scale } }: ActionPayload<unknown, number>) =>
    patch({ scale, translateX: 0, translateY: 0 });

  /** Offsets are counted in the enlarged picture; it never leaves a part of its box empty. */
  function move(x: number, y: number, scale = stateNow().scale): void {
    const { width, height } = frameSize();
    const within = (offset: number, size: number) => {
      const most = ((scale - 1) * size) / 2 / scale;
      return Math.max(-most, Math.min(most, offset));
    };
    patch({
      scale,
      translateX: within(x, width),
      translateY: within(y, height),
    });
  }

  let origin = { x: 0, y: 0, scale: 1 };
  function panVideo(_: Action, { data }: { data: PanEvent }): void {
    const { scale, translateX: x, translateY: y } = stateNow();
    if (scale === 1 || data.numberOfPointers !== 1) return;
    if (!data.translationX && !data.translationY) origin = { x, y, scale };
    else move(origin.x + data.translationX, origin.y + data.translationY);
  }
  function pinchVideo(_: Action, { data }: { data: PinchEvent }): void {
    const { scale, translateX: x, translateY: y } = stateNow();
    if (data.scale === 1) origin = { x, y, scale };
    else if (data.scale * origin.scale >= 1) move(x, y, data.scale * origin.scale);
  }

  const toggleMute = whileOnline(() => {
    const { muted, showPlayer } = stateNow();
    if (!showPlayer) return;
    context.setGlobalLocals(muteKey(shown().device_member.id), !muted);
    patch({ muted: !muted });
  });

  /** All who watch a feeder see the quality that was chosen last, on whichever phone. */
  function showQuality(): void {
    const level = levels.find((it) => qualities[it].stream === shown().device.data.current_stream);
    if (stateNow().showPlayer && choice.isAnswered && level) patch({ videoLevel: level });
  }

  /** What the user chose on the other live page, or at an earlier visit, holds here too. */
  function recallChoices(): void {
    const { device, device_member } = stateNow();
    if (!device || !device_member) return;
    const videoLevel = (context.getGlobalLocals(levelKey(device.data.device_id)) ?? 2) as QualityLevel;
    // A change that has worked there ends the word of one that was refused here.
    if (videoLevel !== stateNow().videoLevel) patch({ messageFlag: false });
    patch({
      videoLevel,
      muted: context.getGlobalLocals(muteKey(device_member.id)) === true,
    });
    showQuality();
  }

  /** Covers the camera, or uncovers it. The feeder itself reports when it has done so. */
  const togglePrivacy = singleFlight(async () => {
    if (!(await mayCommand())) return;
    const { device, device_member } = shown();
    const lock = `${device.id}-live-privateLock`;
    if (Date.now() - Number(context.getGlobalLocals(lock) ?? 0) <= PRIVACY_LOCK_MS)
      return toast('设备准备中');
    context.setGlobalLocals(lock, Date.now());
    const reply = await request('mqtt.set_operate_device_camera', {
      switchStatus: device.data.privacy_state === 'on' ? 'off' : 'on',
      device_member_uuid: device_member.uuid,
    });
    reportRefusal(reply);
  });

  return {
    stop,
    follow,
    retry,
    /** The feeder has told that it pushes. */
    onPush: () => (stateNow().playStatus === 'stop' ? retry() : probeNow()),
    onPlaying,
    onStopped,
    onUnplayable,
    switchVideoLevel,
    toggleQualityPopup,
    toggleZoomPopup,
    closeMenus,
    setZoom,
    panVideo,
    pinchVideo,
    toggleMute,
    showQuality,
    recallChoices,
    togglePrivacy,
  };
}

const levels = [1, 2, 3] as const;
const levelKey = (deviceId: string) => `video-level-${deviceId}`;
const muteKey = (membershipId: number) => `device-${membershipId}-muted`;
