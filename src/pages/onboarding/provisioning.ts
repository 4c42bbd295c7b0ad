import { type PageSlug } from '#/config/pages';
import { appState } from '#/platform/appState';
import { type AppConfig, type Device, type DeviceEvent, type DeviceMember, isUnanswered } from '#/records';
import { type PageContext } from '#/runtime/context';
import { shownDevice } from '#/runtime/devicePage';
import { askLiveReport } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';
import { pageTimers, pause } from '#/runtime/timers';

import { networkFormState, type NetworkFormState } from './networkForm';

/** Part of the state of the pages that bring a feeder into its home network. */
export interface ProvisioningState extends NetworkFormState {
  step: number;
  config: AppConfig | null;
  /** The feeder that the user has claimed, with their membership of it. */
  device: Device | null;
  device_member: DeviceMember | null;
  /** Percent. */
  progress: number;
  /** "success" once the feeder has taken its settings. */
  linkStatus: 'linking' | 'success' | 'fail';
  /** What the server knows of it then: nothing yet, its network, that it is online. */
  arrival: 'untold' | 'told' | 'home';
}

const notBegun = { progress: 0, linkStatus: 'linking', arrival: 'untold' } as const;

export const provisioningState = (): ProvisioningState => ({
  ...networkFormState(),
  ...notBegun,
  step: 1,
  config: null,
  device: null,
  device_member: null,
});

/** It has taken its settings long ago, and is not heard of: it is slow, or the password was wrong. */
export const isMissing = ({ progress, arrival }: ProvisioningState) => progress === 100 && arrival !== 'home';

const LAST_STEP = 4;

/** A point of progress each second, up to here; then the feeder has had its time. */
const TIME_OUT_AT = 91;
/** So long after its answer, most feeders are online, and the phone has left their network. */
const ARRIVAL_MS = 20_000;
const LOOK_AGAIN_MS = 2000;
const READ_MS = 500;

/** Tells that the feeder is home, if it is, and opens the page that follows. */
export function finishing<S extends ProvisioningState>(context: PageContext<S>, next: PageSlug) {
  const { openPage, singleFlight, toast } = pageActions(context);
  return singleFlight(async () => {
    if (context.store.state.arrival === 'home') {
      toast('配网成功');
      await pause(READ_MS);
    }
    openPage(next);
  });
}

interface ProvisioningOptions {
  /** Time of each point of progress once the feeder has answered. */
  fillMs: number;
  /** Which step a failed attempt leads back to; without one, the last step says that it has failed. */
  stepAfterFailure?: number;
  /** The feeder is home, and the ring is full. */
  onDone?: () => unknown;
}

/** The last step: how a feeder is waited for, and what happens once it has answered. */
export function provisioning<S extends ProvisioningState>(
  context: PageContext<S>,
  { fillMs, stepAfterFailure, onDone }: ProvisioningOptions,
) {
  const { confirm, reportRefusal, request } = pageActions(context);
  const { every } = pageTimers(context);
  let stopCount = () => {};
  /** What an earlier attempt still brings does not concern the next one. */
  let attempt = 0;
  /** The server has told that the feeder came online, which the device's own mark may follow late. */
  let isAnnounced = false;

  const page: SharedPage<ProvisioningState> = context;
  const isCurrent = (mine: number) => context.isAlive && mine === attempt;

  /** Makes the feeder the user's. False when that is refused; the user has been told why. */
  async function claim(device_id: string): Promise<boolean> {
    if (!context.store.state.config) {
      // Without it the feeder could not be told where its server is.
      const answer = await request('config.get');
      if (reportRefusal(answer)) return false;
      page.store.patch({ config: answer.object });
    }
    const reply = await request('device.get_create', { device_id });
    if (reportRefusal(reply)) return false;
    page.store.patch({ device: reply.device, device_member: reply.device_member });
    return true;
  }

  /** Shows the last step, and begins to count. Returns the number of the attempt. */
  function begin(): number {
    const mine = ++attempt;
    isAnnounced = false;
    page.store.patch({ ...notBegun, step: LAST_STEP });
    stopCount();
    stopCount = every(1000, async (seconds) => {
      page.store.patch({ progress: Math.min(seconds, TIME_OUT_AT) });
      if (seconds < TIME_OUT_AT) return;
      stopCount();
      await confirm('蓝牙配网超时');
      // The feeder may have answered while the user was reading.
      if (context.store.state.linkStatus === 'linking') fail(mine);
    });
    if (mine > 1) void lookForLatecomer(mine);
    return mine;
  }

  /** An earlier attempt may have brought the feeder home after all. It then hears no phone any more. */
  async function lookForLatecomer(mine: number): Promise<void> {
    const { device } = context.store.state;
    const reply = device && (await askLiveReport(context, device.uuid));
    if (reply && reply.status !== 'error' && reply.device?.data._isAlive) await succeed(mine);
  }

  /** Ends the attempt, and shows an earlier step with all that was typed there. */
  function backTo(step: number): void {
    end();
    page.store.patch({ step });
  }

  function fail(mine: number): void {
    if (!isCurrent(mine)) return;
    stopCount();
    if (stepAfterFailure) backTo(stepAfterFailure);
    else page.store.patch({ linkStatus: 'fail' });
  }

  function end(): void {
    attempt += 1;
    stopCount();
  }

  /** Tells the server the feeder's network, without which it is not listed, and looks whether it has come. */
  async function receive(mine: number): Promise<void> {
    const { arrival, ssid, password } = context.store.state;
    const { device, device_member } = shownDevice(context.store.state);
    if (arrival === 'untold') {
      const formData = { wifi_ssid: ssid!, wifi_pwd: password };
      const reply = await request('device_member.update', { id: device_member.id, formData });
      // The phone may still be on its way from the feeder's network to its own.
      if (isUnanswered(reply) || !isCurrent(mine)) return;
      if (reportRefusal(reply)) {
        // Somebody else may have claimed it meanwhile: the next attempt begins with that.
        page.store.patch({ device: null, device_member: null });
        return fail(mine);
      }
      page.store.patch({ arrival: 'told' });
    }
    if (!isAnnounced) {
      const reply = await askLiveReport(context, device.uuid);
      if (!isCurrent(mine)) return;
      // The feeder's own answer has to do where the server does not tell.
      if (reply.status === 'error' || reply.device?.data._isAlive === false) return;
    }
    page.store.patch({ arrival: 'home' });
  }

  /** The feeder has answered. Also good when its time was over, as long as nobody has begun anew. */
  async function succeed(mine = attempt): Promise<void> {
    const { state } = context.store;
    const { linkStatus, progress } = state;
    if (!isCurrent(mine) || linkStatus === 'success') return;
    page.store.patch({ linkStatus: 'success' });
    /** The ring and the feeder both have to be there; the later one ends it. */
    const conclude = () => {
      if (state.progress === 100 && state.arrival === 'home') onDone?.();
    };
    stopCount();
    const answeredAt = Date.now();
    let isOverdue = false;
    stopCount = every(fillMs, (count) => {
      const isFull = state.arrival === 'home' || isOverdue;
      const reached = Math.min(progress + count, isFull ? 100 : 99);
      page.store.patch({ progress: reached });
      if (reached < 100) return;
      stopCount();
      conclude();
    });
    while (isCurrent(mine) && state.linkStatus === 'success') {
      if (appState.current() === 'active') {
        await receive(mine);
        // Whoever comes back late finds a feeder that may have arrived long ago: only a look can tell.
        isOverdue = Date.now() - answeredAt >= ARRIVAL_MS;
      }
      if (state.arrival === 'home') return conclude();
      await pause(LOOK_AGAIN_MS);
    }
  }

  /** The server tells that a device is online; it may be the one that is waited for. */
  function hear({ type, device_id }: DeviceEvent): boolean {
    const { step, device } = context.store.state;
    const isIts = type === 'deviceConnect' && step === LAST_STEP && device?.data.device_id === device_id;
    if (isIts) {
      isAnnounced = true;
      void succeed();
    }
    return isIts;
  }

  return { claim, begin, backTo, fail, end, succeed, isCurrent, hear };
}
