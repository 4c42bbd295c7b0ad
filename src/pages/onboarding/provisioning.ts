import { type PageSlug } from '#/config/pages';
import { type AppConfig, type Device, type DeviceEvent, type DeviceMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';
import { pageTimers } from '#/runtime/timers';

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
  linkStatus: 'linking' | 'success' | 'fail';
}

export const provisioningState = (): ProvisioningState => ({
  ...networkFormState(),
  step: 1,
  config: null,
  device: null,
  device_member: null,
  progress: 0,
  linkStatus: 'linking',
});

const LAST_STEP = 4;

/** A point of progress each second, up to here; then the feeder has had its time. */
const TIME_OUT_AT = 91;
/** The phone may still be on its way from the feeder's network to its own. */
const STORE_AGAIN_MS = 3000;
const STORE_TRIES = 20;
const READ_MS = 500;

/** Tells that the feeder is home, and opens the page that follows. */
export function finishing<S>(context: PageContext<S>, next: PageSlug) {
  const { openPage, singleFlight, toast } = pageActions(context);
  return singleFlight(async () => {
    toast('配网成功');
    await new Promise((resolve) => setTimeout(resolve, READ_MS));
    openPage(next);
  });
}

interface ProvisioningOptions {
  /** Time of each point of progress once the feeder has answered. */
  fillMs: number;
  /** After the user has read what went wrong. */
  onFailure: () => unknown;
  /** The feeder has its network, and the server knows. */
  onDone?: () => unknown;
}

/** The last step: how a feeder is waited for, and what happens once it has answered. */
export function provisioning<S extends ProvisioningState>(
  context: PageContext<S>,
  { fillMs, onFailure, onDone }: ProvisioningOptions,
) {
  const { alert, confirm, request } = pageActions(context);
  const { every } = pageTimers(context);
  let stopCount = () => {};
  /** What an earlier attempt still brings does not concern the next one. */
  let attempt = 0;

  const page: SharedPage<ProvisioningState> = context;
  const isCurrent = (mine: number) => context.isAlive && mine === attempt;

  /** Shows the last step, and begins to count. Returns the number of the attempt. */
  function begin(): number {
    const mine = ++attempt;
    page.store.patch({ step: LAST_STEP, progress: 0, linkStatus: 'linking' });
    stopCount();
    stopCount = every(1000, async (seconds) => {
      page.store.patch({ progress: Math.min(seconds, TIME_OUT_AT) });
      if (seconds < TIME_OUT_AT) return;
      stopCount();
      await confirm('蓝牙配网超时');
      // The feeder may have answered while the user was reading.
      if (context.store.state.linkStatus === 'linking') fail(mine);
    });
    return mine;
  }

  function fail(mine: number): void {
    if (!isCurrent(mine)) return;
    stopCount();
    page.store.patch({ linkStatus: 'fail' });
    onFailure();
  }

  function end(): void {
    attempt += 1;
    stopCount();
  }

  /** Only a device whose network the server knows is listed. */
  async function storeNetwork() {
    const { device_member, ssid: wifi_ssid, password: wifi_pwd } = context.store.state;
    const values = { id: device_member!.id, formData: { wifi_ssid: wifi_ssid!, wifi_pwd } };
    for (let tries = 1; ; tries++) {
      const reply = await request('device_member.update', values);
      const isUnreachable = reply.status === 'error' && reply.error !== undefined;
      if (!isUnreachable || tries === STORE_TRIES) return reply;
      await new Promise((resolve) => setTimeout(resolve, STORE_AGAIN_MS));
    }
  }

  /** The feeder has answered. Also good when its time was over, as long as nobody has begun anew. */
  async function succeed(mine = attempt): Promise<void> {
    if (!isCurrent(mine) || context.store.state.linkStatus === 'success') return;
    const { progress } = context.store.state;
    let isStored = false;
    page.store.patch({ linkStatus: 'success' });
    stopCount();
    stopCount = every(fillMs, (count) => {
      const reached = Math.min(progress + count, isStored ? 100 : 99);
      page.store.patch({ progress: reached });
      if (reached < 100) return;
      stopCount();
      onDone?.();
    });
    const reply = await storeNetwork();
    isStored = reply.status !== 'error';
    if (isStored || !isCurrent(mine)) return;
    await alert('提示', reply.message || '操作错误！');
    fail(mine);
  }

  /** The server tells that a device is online; it may be the one that is waited for. */
  function isAwaited({ type, device_id }: DeviceEvent): boolean {
    const { step, device } = context.store.state;
    return type === 'deviceConnect' && step === LAST_STEP && device?.data.device_id === device_id;
  }

  return { begin, fail, end, succeed, isCurrent, isAwaited };
}
