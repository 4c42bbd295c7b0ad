import { type Stop } from '#/platform/types';
import { wifi } from '#/platform/wifi';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { askLiveReport } from '#/runtime/devices';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { takeScannedCode } from '#/runtime/scannedCode';
import { type Action as StoreAction } from '#/runtime/store';

import { bindingOf, hotspotRequest } from '../messages';
import { networkForm } from '../networkForm';
import { finishing, provisioning, provisioningState, type ProvisioningState } from '../provisioning';

export interface State extends ProvisioningState {
  /** As typed or scanned. */
  device_id: string;
  /** Network that the phone is on, as far as it is known. */
  currentSsid: string | null;
}
type Action = StoreAction<State>;

const LOOK_AGAIN_MS = 2000;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    keep,
    loadConfig,
    openPage,
    reportRefusal,
    request,
    singleFlight,
    withLoading,
  } = pageActions(context);
  const { listOnShow, chooseNetwork } = networkForm(context);

  const finish = finishing(context, 'dcenter');
  const { begin, end, succeed, isAwaited, isCurrent } = provisioning(context, {
    fillMs: 20,
    // The feeder waits on its hotspot again; what was typed stays.
    onFailure: () => context.store.patch({ step: 2 }),
    onDone: finish,
  });
  const openEvents = deviceEvents(context, (event) => isAwaited(event) && succeed());
  let stopSsid: Stop | undefined;

  const onCreateState = (): State => ({ ...provisioningState(), device_id: '', currentSsid: null });

  async function takeCode({ patch }: Action) {
    const code = await takeScannedCode();
    if (code) patch({ device_id: code });
  }
  async function showCurrent({ patch }: Action) {
    const show = (ssid: string) => ssid && patch({ currentSsid: ssid });
    stopSsid ??= wifi.onSsidChange(show);
    show(await wifi.currentSsid().catch(() => ''));
  }
  /** On the feeder's network there is no server: what was loaded before stays. */
  async function refreshConfig({ patch }: Action) {
    const config = await loadConfig();
    if (config) patch({ config });
  }

  async function onShow({ dispatch }: Action, show: ShowPayload) {
    openEvents();
    await Promise.all(['func16', 'func3', 'func10', 'func15'].map((name) => dispatch(name, show)));
  }

  /** Claims the feeder while the phone still reaches the server. */
  const claim = singleFlight(async ({ state, patch }: Action) => {
    if (!state.device_id.trim()) return alert('提示', '未输入正确设备ID');
    if (!(await checkNetStatus())) return;
    const reply = await withLoading(() => request('device.get_create', { device_id: state.device_id }));
    if (reportRefusal(reply)) return;
    const { device, device_member } = reply;
    patch({ device, device_member, step: 2 });
  });

  /** Each step's button leads on from its own step only, however often it is tapped. */
  function nextStep(action: Action, { context: { eventData: from } }: ActionPayload<unknown, 1 | 2>) {
    if (action.state.step !== from) return;
    if (from === 1) return claim(action);
    action.patch({ step: 3 });
  }

  /** A feeder takes any password. That it comes online shows that this was the right one. */
  async function awaitOnline(attempt: number) {
    while (isCurrent(attempt)) {
      const reply = await askLiveReport(context, context.store.state.device!.uuid);
      if (reply.status !== 'error' && reply.device?.data._isAlive) return succeed(attempt);
      await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
    }
  }

  async function configure({ state }: Action) {
    const { ssid, password, config } = state;
    if (state.step !== 3) return;
    if (!ssid) return alert('提示', '请选择wifi');
    if (!password) return alert('提示', '请输入wifi密码');
    const attempt = begin();
    const url = config?.data.wifi_config_socket;
    if (!url) return;
    const body = hotspotRequest(bindingOf(state), ssid, password);
    const headers = { 'Content-Type': 'application/json; charset=utf-8' };
    console.log('url', url);
    try {
      const reply = await wifi.whileOnWifi(() => fetch(url, { method: 'POST', headers, body }));
      const { code } = (await reply.json()) as { code?: unknown };
      console.log('请求成功:', code);
      if (code === 1) await awaitOnline(attempt);
    } catch (error) {
      console.log('请求失败:', error);
    }
  }

  function onUnload() {
    stopSsid?.();
    end();
  }

  return {
    actions: {
      onCreateState,
      onShow,
      onUnload,
      func1: nextStep,
      func3: listOnShow,
      func4: chooseNetwork,
      func5: keep('state.password'),
      func9: finish,
      func10: showCurrent,
      func11: configure,
      func15: refreshConfig,
      func16: takeCode,
      func17: () => openPage('scan'),
    },
  };
}
