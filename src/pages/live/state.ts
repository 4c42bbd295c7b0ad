import { type AppConfig, type Device, type DeviceMember, type LiveReport, type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type Commit, type Patch } from '#/runtime/store';
import { pageTimers, pause } from '#/runtime/timers';

import { type AlertKind } from './alerts';

/** What both live pages show: the upright one, and the one on its side. */
export interface State {
  /** Null before it is known; undefined when it could not be loaded. */
  device: Device | null | undefined;
  device_member: DeviceMember | null;
  config: AppConfig | null;
  /** What fell today, and the sums of it and of the meals. */
  food_reports: LiveReport['food_reports'];
  aggs: { eatWeight: number; foodWeight: number } | null;

  /** Waiting for the feeder's picture; the picture moves; there is none to be had; this browser can't show it. */
  playStatus: 'wait' | 'pushing' | 'stop' | 'unplayable';
  /** The stream is there, and the player with it. */
  showPlayer: boolean;
  muted: boolean;
  videoLevel: QualityLevel;
  videoLevelPop: boolean;
  messageFlag: boolean;
  messageContent: string;
  scale: number;
  scalePop: boolean;
  translateX: number;
  translateY: number;
  cellWarnPop: boolean;

  screenShot: string;
  /** The album has taken it. */
  isSaved: boolean;
  cameraResPop: boolean;
  previewPop: boolean;
  recording: boolean;
  recordSeconds: number;

  /** The talk button is held: nothing may scroll away under the finger. */
  isTalkHeld: boolean;
  /** And the microphone is on. */
  speekRecording: boolean;
  /** The feeder is saying what the user says: until that ends, its own sound stays off. */
  sending: boolean;

  /** Why the feeder did not do what it was told. */
  error: string;
  cat_food_pop: boolean;
  /** What the pause sheet offers, as things stood when it opened: somebody else may pause the plan meanwhile. */
  resumesPlan: boolean;
  is_new_version: boolean;
  firmwareVersion: boolean;
  videoCount: number;
  video: Video | null;
  /** Which alerts the user has not dismissed for today. */
  messageCancelList: Record<AlertKind, boolean>;
}

export const qualities = {
  1: { stream: '720p', name: '标清' },
  2: { stream: '1080p', name: '高清' },
  3: { stream: '2560p', name: '超清' },
} as const;
export type QualityLevel = keyof typeof qualities;

export const onCreateState = (): State => ({
  device: null,
  device_member: null,
  config: null,
  food_reports: [],
  aggs: null,
  playStatus: 'wait',
  showPlayer: false,
  muted: false,
  videoLevel: 2,
  videoLevelPop: false,
  messageFlag: false,
  messageContent: '',
  scale: 1,
  scalePop: false,
  translateX: 0,
  translateY: 0,
  cellWarnPop: false,
  screenShot: '',
  isSaved: false,
  cameraResPop: false,
  previewPop: false,
  recording: false,
  recordSeconds: 0,
  isTalkHeld: false,
  speekRecording: false,
  sending: false,
  error: '',
  cat_food_pop: false,
  resumesPlan: false,
  is_new_version: false,
  firmwareVersion: false,
  videoCount: 0,
  video: null,
  messageCancelList: { foodShortFlag: true, balenceNumFlag: true },
});

const DOUBLE_TAP_MS = 600;

/** What all parts of the live controls stand on. `isLying` is the page on its side. */
export function liveTools(context: PageContext<State>, isLying: boolean) {
  const actions = pageActions(context);
  const commit: Commit<State> = (...change) => context.store.commit(...change);
  const patch: Patch<State> = (values) => context.store.patch(values);
  const stateNow = () => context.store.state;
  const shown = () => shownDevice(context.store.state);

  /** The settings from the server, loaded once. */
  async function ensureConfig() {
    if (!stateNow().config) patch({ config: await actions.loadConfig() });
    return stateNow().config?.data;
  }

  /**
   * Whether the user may tell this feeder to do something, and it can hear it. If not, they have been told why. A feeder that
   * is only a demo can't do everything.
   */
  async function mayCommand({ worksInDemo = false } = {}): Promise<boolean> {
    const { device, device_member } = stateNow();
    if (!device || !device_member) return false;
    const refuse = (text: string) => {
      actions.toast(text);
      return false;
    };
    if (!worksInDemo && device.data.device_type === 'virtual') return refuse('虚拟体验暂不支持该功能');
    if (device_member.data.auth === '3') return refuse('暂无权限');
    if (!(await actions.checkNetStatus())) return false;
    return device.data._isAlive || refuse('设备已离线');
  }

  /** The same action, for which a double tap is one tap, however soon it has run. */
  const singleTap = <Values extends unknown[]>(action: (...values: Values) => Promise<unknown>) =>
    actions.singleFlight((...values: Values) => Promise.all([action(...values), pause(DOUBLE_TAP_MS)]));

  return {
    ...actions,
    ...pageTimers(context),
    singleTap,
    context,
    isLying,
    commit,
    patch,
    stateNow,
    shown,
    ensureConfig,
    mayCommand,
  };
}
export type LiveTools = ReturnType<typeof liveTools>;
