import { wifi } from '#/platform/wifi';
import { FEEDER_HOTSPOT } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { takeScannedCode } from '#/runtime/scannedCode';
import { type StoreAction } from '#/runtime/store';
import { pageTimers } from '#/runtime/timers';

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
  const { alert, checkNetStatus, keep, loadConfig, openPage, singleFlight, withLoading } =
    pageActions(context);
  const { every } = pageTimers(context);
  const { listOnShow, chooseNetwork } = networkForm(context);

  const finish = finishing(context, 'dcenter');
  const { claim, begin, backTo, end, succeed, isCurrent, hear } = provisioning(context, {
    fillMs: 20,
    // Where the feeder's id can be corrected.
    stepAfterFailure: 1,
    onDone: finish,
  });
  const openEvents = deviceEvents(context, hear);

  const onCreateState = (): State => ({ ...provisioningState(), device_id: '', currentSsid: null });

  async function takeCode({ patch }: Action) {
    const code = await takeScannedCode();
    if (code) patch({ device_id: code });
  }
  async function showCurrent({ patch }: Action) {
    const currentSsid = await wifi.currentSsid().catch(() => '');
    if (currentSsid) patch({ currentSsid });
  }
  /** A phone with mobile data does not tell that it has joined a network without internet. */
  function onLoad(action: Action) {
    every(LOOK_AGAIN_MS, () => action.state.step === 2 && context.isInFront() && showCurrent(action));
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

  const isOnHotspot = async () => (await wifi.currentSsid().catch(() => '')).startsWith(FEEDER_HOTSPOT);

  /** Claims the feeder while the phone still reaches the server. */
  const chooseFeeder = singleFlight(async ({ state, patch }: Action) => {
    const id = state.device_id.trim();
    if (!id) return alert('提示', '未输入正确设备ID');
    // After a failure the phone may be on the feeder's network still, and needs no server for the same one.
    const isClaimed = state.config && state.device?.data.device_id === id;
    if (!isClaimed) {
      if ((await isOnHotspot()) && !(await withLoading(loadConfig)))
        return alert('提示', '手机还连着设备的热点，请先连接家中的WIFI');
      if (!(await checkNetStatus()) || !(await withLoading(() => claim(state.device_id)))) return;
    }
    patch({ step: 2 });
  });

  /** Each step's button leads on from its own step only, however often it is tapped. */
  function nextStep(action: Action, { context: { eventData: from } }: ActionPayload<unknown, 1 | 2>) {
    if (action.state.step !== from) return;
    if (from === 1) return chooseFeeder(action);
    action.patch({ step: 3 });
  }

  async function configure({ state }: Action) {
    const { ssid, password, config } = state;
    if (state.step !== 3) return;
    if (!ssid) return alert('提示', '请选择wifi');
    if (!password) return alert('提示', '请输入wifi密码');
    if (!(await isOnHotspot())) return alert('提示', '请先在手机网络设置中连接kr开头的设备热点');
    // A second tap may have begun it.
    if (state.step !== 3) return;
    const attempt = begin();
    const url = config?.data.wifi_config_socket;
    if (!url) return;
    const body = hotspotRequest(bindingOf(state), ssid, password);
    const headers = { 'Content-Type': 'application/json; charset=utf-8' };
    console.log('url', url);
    try {
      const reply = await wifi.whileOnWifi(async () => {
        // Without a Wi-Fi the phone waits for the next one, however long, and that may be anybody's.
        if (!(await isOnHotspot()) || !isCurrent(attempt)) throw new Error('the feeder is out of reach');
        return fetch(url, { method: 'POST', headers, body });
      });
      const { code } = (await reply.json()) as { code?: unknown };
      console.log('请求成功:', code);
      if (code === 1) void succeed(attempt);
    } catch (error) {
      console.log('请求失败:', error);
    }
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      onUnload: end,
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
      // The feeder waits on its hotspot again.
      upStep: () => backTo(2),
    },
  };
}
