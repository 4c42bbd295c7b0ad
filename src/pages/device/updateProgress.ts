import { type Device, type DeviceEvent, type Firmware } from '#/records';
import { type PageContext } from '#/runtime/context';
import { deviceEvents } from '#/runtime/deviceEvents';
import { type DeviceState, shownDevice } from '#/runtime/devicePage';
import { askLiveReport } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

import { type Part, partOf, runs } from './firmware';

export interface Update {
  firmware: Firmware;
  /** Whole percent, as shown; 100 once the device runs the new program. */
  process: number;
  /** "1" while the program is loaded, "2" while it is written. */
  type: string;
  /** Nothing is heard of the device. */
  isOffline: boolean;
  /** How far the figure climbs next, and in how many milliseconds for each percent. */
  nextProcess: number;
  updateProcessTime: number;
  /** How far the device was to come by its last report; 0 before the first one. */
  told: number;
  /** By then it has to have told of itself, on this phone's clock. */
  overdueAt: number;
}
export interface UpdateState extends DeviceState {
  /** What the device can take next; what it has, when there is nothing newer. */
  newest_version: Firmware | null;
  updatingStateKeep: Update | null;
}
export const noUpdate = { newest_version: null, updatingStateKeep: null };

/** What the device tells of an update. */
interface Report {
  /** How far it comes next, not where it is. */
  process: number;
  /** Which part is updated, where the report says so. */
  part?: Part;
  type?: string;
  /** Milliseconds in which the shown figure climbs by one. */
  stepMs?: number;
  /** Why the update has ended without success. */
  msg?: string;
}

/** There are two kinds of reports, as there are two commands to update. */
function reportIn({ type, data = {} }: DeviceEvent): Report | undefined {
  if (type === 'deviceUpdateProcess') {
    const { process, updateProcessTime, msg } = data;
    return { process: Number(process), stepMs: Number(updateProcessTime), msg: msg as string | undefined };
  }
  if (type === 'deviceUpdate') {
    const part = Number(data.updateType) === 1 ? 'mcu' : 'main';
    const type = String(data.type as number);
    // A program that is loaded whole has yet to be written.
    const process = Math.min(Number(data.percent), type === '1' ? 99 : 100);
    return { process, part, type };
  }
  return undefined;
}

const STEP_MS = 500;
const SHORTEST_STEP_MS = 20;
/** After so long without a word from the device, the server is asked how it goes. */
const SILENCE_MS = 10_000;
/** So long a device may write its program without a word, once it has come as far as it said. */
const WRITING_MS = 5 * 60_000;
/** Between the start and the first report: most of the way, slowly. */
const UNHEARD = { nextProcess: 80, updateProcessTime: 2000 };
const FAILED = '升级失败，请重试';

/**
 * Follows a device's update by its reports, over leaving the page, a lost connection and a lost device. However it ends,
 * the device's own version has the last word.
 */
export function updateProgress<S extends UpdateState>(
  context: PageContext<S>,
  /** The newest program for a part, where the page knows it. */
  programFor: (part: Part) => Firmware | null | undefined,
  onEnd?: (isDone: boolean) => unknown,
) {
  const { toast } = pageActions(context);
  const listen = deviceEvents(context, hear);
  let climbing: ReturnType<typeof setTimeout>;
  let waiting: ReturnType<typeof setTimeout>;

  const page: SharedPage<UpdateState> = context;
  const write = (values: Partial<Update>) =>
    page.store.patch({ updatingStateKeep: Object.assign(page.store.state.updatingStateKeep!, values) });

  /** While the app runs, the next visit finds the very same record. */
  const kept = () => `firmware-version-isupdate-${context.store.state.device?.id}`;
  function set(update: Update | null) {
    page.store.patch({ updatingStateKeep: update });
    context.setGlobalLocals(kept(), update);
  }

  const running = (): Update | null => {
    const { updatingStateKeep: update } = context.store.state;
    return update && update.process < 100 ? update : null;
  };

  function pause(): void {
    clearTimeout(climbing);
    clearTimeout(waiting);
  }

  function climb(): void {
    clearTimeout(climbing);
    const update = running();
    if (!update || !context.isAlive) return;
    if (update.process < update.nextProcess) write({ process: update.process + 1 });
    if (update.process >= 100) finish();
    else climbing = setTimeout(climb, update.updateProcessTime);
  }

  function wait(): void {
    clearTimeout(waiting);
    waiting = setTimeout(() => context.isAlive && void ask(true), SILENCE_MS);
  }

  function aimAt(next: Pick<Update, 'nextProcess' | 'updateProcessTime'>): void {
    const way = Math.max(0, next.nextProcess - page.store.state.updatingStateKeep!.process);
    write({ ...next, overdueAt: Date.now() + way * next.updateProcessTime + WRITING_MS });
    wait();
  }

  function start(firmware: Firmware): void {
    set({ firmware, process: 0, type: '1', isOffline: false, overdueAt: 0, told: 0, ...UNHEARD });
    aimAt(UNHEARD);
    climb();
  }

  function finish(): void {
    pause();
    write({ process: 100, isOffline: false });
    context.setGlobalLocals(kept(), null);
    void onEnd?.(true);
  }

  function fail(reason: string): void {
    pause();
    set(null);
    toast(reason);
    void onEnd?.(false);
  }

  function hear(event: DeviceEvent): void {
    const { device, newest_version } = context.store.state;
    // The connection was closed for a while, or the device was.
    if (['deviceMemberUpdate', 'deviceConnect'].includes(event.type)) return void (running() && ask(false));
    const report = event.device_id === device?.data.device_id ? reportIn(event) : undefined;
    if (!report) return;
    if (report.msg) return fail(report.msg);
    const process = Math.max(0, Math.min(Math.round(report.process) || 0, 100));
    const firmware = report.part ? programFor(report.part) : (running()?.firmware ?? newest_version);
    if (!firmware || (!running() && process === 100)) return;
    // Somebody else has started it, or this phone before the app was closed.
    if (!running() || partOf(running()!.firmware) !== partOf(firmware)) start(firmware);
    const { process: shown, told } = running()!;
    // Only a device that goes further has come as far as it said before; it may well say the same again.
    const isFurther = process > told;
    write({
      process: isFurther ? Math.max(shown, told) : shown,
      told: process,
      type: report.type ?? '1',
      isOffline: false,
    });
    aimAt({
      nextProcess: process,
      updateProcessTime: Math.max(report.stepMs || STEP_MS, SHORTEST_STEP_MS),
    });
    if (isFurther) climb();
  }

  /** Asks the server. A device that is online and overdue has given up; some servers know that sooner. */
  async function ask(isSilent: boolean): Promise<void> {
    const reply = await askLiveReport(context, shownDevice(context.store.state).device.uuid);
    const update = running();
    if (!update || !context.isAlive) return;
    if (reply.status !== 'error' && reply.device) {
      if (runs(reply.device, update.firmware)) return finish();
      const { _isAlive, _isUpdating } = reply.device.data;
      const isOffline = _isAlive === false;
      if (isSilent || !isOffline) write({ isOffline });
      const hasGivenUp = _isUpdating === false || Date.now() > update.overdueAt;
      if (isSilent && !isOffline && hasGivenUp) return fail(FAILED);
    }
    if (isSilent) wait();
  }

  /** On every show, once the device is known: takes up what went on meanwhile. */
  function resume(device: Device): void {
    if (!context.store.state.updatingStateKeep)
      set((context.getGlobalLocals(kept()) as Update | null) ?? null);
    const update = running();
    if (!update) return;
    if (runs(device, update.firmware)) return finish();
    wait();
    climb();
  }

  return { listen, start, resume, pause, running };
}
