/*
 * Drives the page's actions against a faked device, socket and clock, and checks the progress
 * figure that a user would see. Before each test the shared records are set back; `visit` then
 * opens a page and returns handles to send reports, press the button and leave. Tests change
 * `device` in place to decide what the page finds when it next asks, and move time with `pass`, as
 * timers stand still until then.
 */
import { type DeviceEvent } from '#/records';
import { type SocketTask } from '#/runtime/socket';
import { GLOBAL_LOCALS } from '#/services/stored';
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

/**
 * Tests alter this object in place; `beforeEach` puts back the three fields that they touch.
 */
const device: Record<string, unknown> = { device_id: 'KSO1', device_member_uuid: 'm1' };
const program = (ota_type: string, code: string) => ({ data: { ota_type, code, summary: '' } });
const commands: object[] = [];
let refusal: string | undefined;

beforeEach(() => {
  signInUser();
  jest.useFakeTimers();
  Object.assign(device, { version: 'V1.9.0|V2.0.1', _isAlive: true, _isUpdating: undefined });
  // Emptied in place, because the handler below pushes into this same array.
  commands.length = 0;
  refusal = undefined;
  // Progress outlives a page in these locals, and an entry left by one test would be taken up by
  // the first visit of the next.
  for (const key of Object.keys(GLOBAL_LOCALS)) delete GLOBAL_LOCALS[key];
  serveDevice(
    { device },
    {
      'version.get_muc_main_last': () => ({
        mainVersion: program('main', 'V1.10.0'),
        mcuVersion: program('mcu', 'V2.0.1'),
        firstUpdateType: '2',
      }),
      'version.handle_firmware_update': (kwargs) => {
        // Read when the command arrives, so a test can set `refusal` after the page is open.
        if (refusal) return { status: 'error', message: refusal };
        return void commands.push(kwargs);
      },
    },
  );
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/** A visit of the page; `tell` is what the device reports meanwhile. */
async function visit() {
  const page = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  // Assigned when the page subscribes through `onMessage`; calling `tell` before that would fail.
  let push!: (message: { data: { result: DeviceEvent } }) => void;
  const task = { onMessage: (hear: typeof push) => (push = hear), onOpen: jest.fn(), close: jest.fn() };
  jest.spyOn(page.context.app, 'connectSocket').mockReturnValue(task as unknown as SocketTask);
  const showing = page.show();
  // Whatever is due now has to run before `showing` is awaited, or the wait could hang on a timer
  // that nothing moves.
  await pass(0);
  await showing;
  return {
    ...page,
    tell: (data: object, device_id = 'KSO1', type = 'deviceUpdateProcess') =>
      push({ data: { result: { type, device_id, data: { ...data } } } }),
    shown: () => page.state.updatingStateKeep?.process,
    async update() {
      const updating = page.run('clickToUpdateDevice');
      await pass(0);
      await updating;
    },
    async leave() {
      // Both hooks are bound to the same pause, which therefore has to bear two calls in a row.
      await page.context.store.dispatch('onHide', {});
      await page.context.store.dispatch('onUnload', {});
      page.context.isAlive = false;
    },
  };
}

it('climbs by the reports of its own device to the end', async () => {
  const { update, tell, shown } = await visit();
  // Two presses at once yield one command, since `singleFlight` guards the action.
  await Promise.all([update(), update()]);
  expect(commands).toEqual([{ app: true, device_member_uuid: 'm1' }]);
  tell({ process: 10, updateProcessTime: 100 });
  // This 90 belongs to another device and must leave the figure at 10.
  tell({ process: 90, updateProcessTime: 1 }, 'KSO2');
  await pass(2000);
  expect(shown()).toBe(10);
  // A report beyond the range still has to end at 100.
  tell({ process: 150, updateProcessTime: 20 });
  await pass(3000);
  expect(shown()).toBe(100);
});

it('takes an update up where the device is by now, also one that it did not start', async () => {
  const first = await visit();
  await first.update();
  first.tell({ process: 20, updateProcessTime: 50 });
  await pass(1000);
  await first.leave();

  const second = await visit();
  // No report has reached this second page yet, so the 20 comes from what the first one left
  // behind.
  expect(second.shown()).toBeGreaterThanOrEqual(20);
  second.tell({ process: 60, updateProcessTime: 500 });
  second.tell({ process: 70, updateProcessTime: 500 });
  // The figure stands one above the first report, not at 70: a newer report is a goal to climb
  // towards.
  expect(second.shown()).toBe(61);
  await second.leave();

  // With the locals gone the page knows of no update until a report tells it of one.
  for (const key of Object.keys(GLOBAL_LOCALS)) delete GLOBAL_LOCALS[key];
  const elsewhere = await visit();
  expect(elsewhere.shown()).toBeUndefined();
  elsewhere.tell({ process: 70 });
  elsewhere.tell({ process: 71 });
  expect(elsewhere.shown()).toBe(71);
});

it('takes what a device repeats for the same way, still ahead of it, also after a pause', async () => {
  const { update, tell, shown, context } = await visit();
  await update();
  const last = { process: 100, updateProcessTime: 3000 };
  tell({ process: 40, updateProcessTime: 1000 });
  tell(last);
  // 40 is taken as the place reached, and the 100 that follows adds one step at once.
  expect(shown()).toBe(41);
  for (let second = 0; second < 30; second++) {
    await pass(1000);
    tell(last);
  }
  // Thirty repeats a second apart bring 41 to 51, so a repeat neither restarts the climb nor jumps
  // to its goal.
  expect(shown()).toBe(51);
  await context.store.dispatch('onHide', {});
  await pass(5000);
  const returning = context.store.dispatch('onShow', { onShowType: 'active' });
  await pass(0);
  await returning;
  tell(last);
  expect(shown()).toBe(52);
});

it('tells of the part that is updated, also when the other one is offered next', async () => {
  // Both parts lag here, V1.9.0 behind V1.10.0 and V2.0.0 behind V2.0.1, so the report has to
  // decide which program is named.
  Object.assign(device, { version: 'V1.9.0|V2.0.0', _isUpdating: true });
  const { tell, state } = await visit();
  tell({ percent: 30, updateType: 1, type: 1 }, 'KSO1', 'deviceUpdate');
  expect(state.updatingStateKeep?.firmware.data.code).toBe('V2.0.1');
  Object.assign(device, { version: 'V1.9.0|V2.0.1', _isUpdating: false });
  await pass(11_000);
  // The main part is still behind, yet the finished update keeps naming the mcu program.
  expect(state.updatingStateKeep).toMatchObject({ process: 100, firmware: { data: { code: 'V2.0.1' } } });
});

it('ends no update whose program is loaded, and not yet written', async () => {
  const { tell, shown } = await visit();
  tell({ percent: 80, updateType: 2, type: 1 }, 'KSO1', 'deviceUpdate');
  tell({ percent: 100, updateType: 2, type: 1 }, 'KSO1', 'deviceUpdate');
  await pass(15_000);
  // A full `percent` of type 1 stops at 99, however long the wait; the last point needs the full
  // report of type 2.
  expect(shown()).toBe(99);
  tell({ percent: 100, updateType: 2, type: 2 }, 'KSO1', 'deviceUpdate');
  expect(shown()).toBe(100);
});

it('offers no update to a device that is at it, however silently', async () => {
  device._isUpdating = true;
  const { shown } = await visit();
  expect(shown()).toBeLessThan(10);
  Object.assign(device, { version: 'V1.10.0|V2.0.1', _isUpdating: false });
  // No report arrives in this test: the end is seen from the changed device record alone.
  await pass(11_000);
  expect(shown()).toBe(100);
});

// Each row gives a title, the change to the device record, the expected figure and the expected
// messages. With no change, or offline, the figure stays at the 8 last reported.
it.each([
  ['has the new program', { version: 'V1.10.0|V2.0.1' }, 100, []],
  ['is no longer at it', { _isUpdating: false }, undefined, ['升级失败，请重试']],
  ['is online with the old one', {}, 8, []],
  ['is offline', { _isAlive: false }, 8, []],
])('asks how it goes when the device falls silent: it %s', async (_, now, figure, told) => {
  const { update, tell, shown, messages } = await visit();
  await update();
  tell({ process: 8, updateProcessTime: 100 });
  Object.assign(device, now);
  await pass(21_000);
  expect([shown(), messages]).toEqual([figure, told]);
});

it('climbs on between rare reports, and gives up minutes after the last that was promised', async () => {
  const { update, tell, shown, messages, leave } = await visit();
  await update();
  await pass(60_000);
  // Without a single report the first minute still brings the figure to 31, which is an estimate
  // of the page.
  expect(shown()).toBe(31);
  tell({ process: 50, updateProcessTime: 1000 });
  // The reported 50 lifts the figure by one, from 31 to 32, instead of making it jump.
  expect(shown()).toBe(32);
  await pass(10_000);
  await leave();

  const next = await visit();
  await pass(60_000);
  expect([next.shown(), next.messages]).toEqual([50, []]);
  await pass(4 * 60_000);
  expect(next.shown()).toBe(50);
  // The figure holds through five minutes of this visit and goes in the sixth. The failure is told
  // on the open page, while the one left earlier stays silent.
  await pass(60_000);
  expect([next.shown(), next.messages, messages]).toEqual([undefined, ['升级失败，请重试'], []]);
});

it('can begin again after a failure, and begins nothing that is refused', async () => {
  const { update, tell, shown, state, messages } = await visit();
  await update();
  tell({ process: 0, updateProcessTime: 500, msg: '升级失败' });
  await pass(5000);
  // `can_update` survives the failure, which is what brings the update button back.
  expect([shown(), state.can_update]).toEqual([undefined, true]);
  refusal = '设备已离线';
  await update();
  expect([shown(), messages]).toEqual([undefined, ['升级失败', '设备已离线']]);
});
