import { androidVersion } from '#/platform/androidVersion';
import { type BluetoothDevice } from '#/platform/types';
import { chinaTime, type DeviceEvent } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { shownDevice } from '#/runtime/devicePage';
import { withoutKeys } from '#/runtime/devices';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { bindingOf, bluetoothMessage } from '../messages';
import { LOCATION, networkForm } from '../networkForm';
import { finishing, provisioning, provisioningState, type ProvisioningState } from '../provisioning';
import { feederLink } from './link';
import { searchFeeders } from './search';

export interface State extends ProvisioningState {
  /** Feeders in reach, each name once. */
  deviceList: BluetoothDevice[];
  search: 'running' | 'off' | 'over';
  /** The feeder that is connected. */
  feeder: BluetoothDevice | null;
}
type Action = StoreAction<State>;

/** From this version on Android asks for Bluetooth by itself, before that only for the phone's place. */
const ASKS_FOR_BLUETOOTH = 31;
const BLUETOOTH = ['android.permission.BLUETOOTH_SCAN', 'android.permission.BLUETOOTH_CONNECT'];

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, confirm, keep, loadConfig, request, singleFlight, toast } =
    pageActions(context);
  const networks = networkForm(context);
  const link = feederLink();
  const { claim, begin, backTo, fail, end, succeed, isCurrent, hear } = provisioning(context, {
    fillMs: 100,
  });
  const asksForBluetooth = androidVersion.Version >= ASKS_FOR_BLUETOOTH;
  let stopSearch = () => {};

  const onCreateState = (): State => ({
    ...provisioningState(),
    wifi_options: [{ label: '未获取到wifi数据', value: '' }],
    deviceList: [],
    search: 'running',
    feeder: null,
  });

  /** Tells the maker how it goes. */
  const log = (data: object) =>
    request('device.get_log_wifi', { data: { ...data, currentTime: chinaTime() } });

  /** What each entry tells of the page. */
  function place() {
    const { state } = context.store;
    return { device: state.device && withoutKeys(shownDevice(state)).device, step: state.step };
  }

  function onEvent(event: DeviceEvent) {
    void log({ position: 'before_if', event: { data: { result: event } }, ...place() });
    if (hear(event)) void log({ position: 'after_if', next: '下发配网，快速更新进度' });
  }
  const openEvents = deviceEvents(context, onEvent, {
    onOpen() {},
    onError: (event) => log({ position: 'end', msg: 'ws连接错误', event, ...place() }),
  });

  const hasNetworks = ({ wifi_options }: State) => wifi_options.some(({ value }) => value);

  async function loadNetworks() {
    const names = await networks.findNetworks(() => {
      const refusal = '连接WIFI需要获取定位，请授权获取定位权限';
      return asksForBluetooth ? toast(refusal) : alert('', refusal);
    });
    if (names?.length) networks.offer(names);
  }

  async function onShow({ state, patch }: Action, show: ShowPayload) {
    openEvents();
    const refreshConfig = async () => {
      if (!state.config && (await checkNetStatus())) patch({ config: await loadConfig() });
    };
    const refreshNetworks = async () => {
      if (!hasNetworks(state) && (await networks.mayAsk(show))) await loadNetworks();
    };
    await Promise.all([refreshConfig(), refreshNetworks()]);
  }

  const search = singleFlight(async ({ state, patch }: Action) => {
    stopSearch();
    // The next step needs the phone's place; the search does only where that stands for Bluetooth.
    const needed = asksForBluetooth ? BLUETOOTH : [LOCATION];
    const { status } = await context.requestAndroidPermission([...new Set([...needed, LOCATION])].join(','));
    if (!context.isAlive) return;
    const answers = typeof status === 'string' ? { [LOCATION]: status } : status;
    if (needed.some((name) => answers?.[name] !== 'granted')) {
      patch({ search: 'over' });
      return alert('', '请提供蓝牙相关权限');
    }
    patch({ search: 'running' });
    stopSearch = searchFeeders({
      onFound(feeder) {
        if (state.deviceList.some(({ name }) => name === feeder.name)) return;
        patch({ deviceList: [...state.deviceList, feeder] });
      },
      onPower(isOn) {
        patch({ search: isOn ? 'running' : 'off' });
        if (!isOn) toast('请开启蓝牙');
      },
      async onEnd() {
        patch({ search: 'over' });
        if (!state.deviceList.length && (await confirm('未能搜索到设备，请重试'))) await loadNetworks();
      },
    });
  });

  const connect = singleFlight(
    async (
      { state, patch }: Action,
      { context: { eventData: feeder } }: ActionPayload<unknown, BluetoothDevice>,
    ) => {
      if (state.step !== 2) return;
      toast('蓝牙连接中...');
      try {
        await link.open(feeder.id);
      } catch (error) {
        console.warn('[bluetooth]', error);
        if (context.isAlive) toast('设备获取失败，请重试');
        return;
      }
      if (!context.isAlive) return;
      stopSearch();
      patch({ feeder, step: 3 });
      if (!hasNetworks(state)) await loadNetworks();
    },
  );

  const provision = singleFlight(async ({ state }: Action) => {
    const { ssid, password, feeder } = state;
    if (!ssid || !password || !(await checkNetStatus())) return;
    const attempt = begin();
    if (!(await claim(feeder!.name))) return fail(attempt);
    if (!isCurrent(attempt)) return;
    toast('尝试连接中');
    const message = bluetoothMessage(bindingOf(state), ssid, password);
    // Not waited for: a silent feeder never acknowledges.
    link
      .write(feeder!.id, message, () => isCurrent(attempt))
      .then(
        () => succeed(attempt),
        (error: unknown) => console.warn('[bluetooth]', error),
      );
  });

  /** Each step's button leads on from its own step only, however often it is tapped. */
  async function nextStep(action: Action, { context: { eventData: from } }: ActionPayload<unknown, 1 | 3>) {
    if (action.state.step !== from) return;
    if (from === 3) return provision(action);
    action.patch({ step: 2 });
    await search(action);
  }

  function onUnload() {
    stopSearch();
    end();
    return link.close();
  }

  return {
    actions: {
      onCreateState,
      onShow,
      onUnload,
      nextStep,
      searchDevice: search,
      connect,
      func4: networks.chooseNetwork,
      func5: keep('state.password'),
      upStep: () => backTo(3),
      linkSuccessBack: finishing(context, 'index'),
    },
  };
}
