import { settings } from '#/config/settings';
import { androidVersion } from '#/platform/androidVersion';
import { bluetooth } from '#/platform/bluetooth';
import { type BluetoothConnection, type BluetoothDevice } from '#/platform/types';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';

import { bluetoothMessage } from '../messages';
import { networkForm, networkFormState, type NetworkFormState } from '../networkForm';

export interface State extends NetworkFormState {
  /** What happened in all runs, oldest first. The debug console shows it. */
  logs: { id: number; log: string }[];
}

const SCAN_MS = 10_000;
const RUN_MS = 30_000;
const FEEDER = 'KSO01';
/** As much as a feeder takes that no larger packets were agreed with. */
const PIECE_SIZE = 20;

/** Good for no feeder to join anything by: it only shows whether the message arrives. */
const testBinding = {
  deviceID: 'device01',
  mobileUuid: '8b6f0c52-3d1e-4a7b-9c84-5e2f7a1d0b36',
  serviceUrls: 'URL:',
  userId: '101',
};

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert } = pageActions(context);
  const { listNetworks, chooseNetwork } = networkForm(context);

  const onCreateState = (): State => ({
    ...networkFormState(),
    wifi_options: [],
    logs: [{ id: 0, log: '日志初始化完成' }],
  });

  function log(text: string): void {
    console.log(`[log] ${text}`);
    const { logs } = context.store.state;
    context.store.patch({ logs: [...logs, { id: logs.length, log: text }] });
  }

  async function askForBluetooth(): Promise<void> {
    log(`Platform.Version: ${androidVersion.Version}`);
    const isNew = androidVersion.Version >= 31;
    const names = isNew
      ? 'android.permission.BLUETOOTH_SCAN,android.permission.BLUETOOTH_CONNECT'
      : 'android.permission.ACCESS_FINE_LOCATION';
    const { status } = await context.requestAndroidPermission(names);
    log(`SCAN CONNECT status ${JSON.stringify(status)}`);
    const answers = typeof status === 'string' ? [status] : Object.values(status ?? {});
    const isGranted = answers.every((answer) => answer === 'granted');
    log(
      `[handleAndroidPermissions] User ${isGranted ? 'accepts' : 'refueses'} runtime permissions android ${isNew ? '12+' : '<12'}`,
    );
    if (!isGranted) void alert('提示', '请授予蓝牙权限');
  }

  /** Writes the test message to one feeder. The console names the step that failed. */
  async function provision({ id }: BluetoothDevice): Promise<void> {
    let failure = '蓝牙连接失败报错了';
    let connection: BluetoothConnection | undefined;
    console.log('peripheralId', id);
    try {
      connection = await bluetooth.connect(id);
      console.log('蓝牙连接成功', connection.characteristics);
      const notifier = connection.characteristics.find(({ canNotify }) => canNotify);
      const target = connection.characteristics.find(({ canWrite }) => canWrite);
      if (!notifier) throw new Error('nothing to be notified by');
      failure = 'Notification error:';
      await connection.onNotify(notifier, () => {});
      console.log('Notification started');
      if (!target) throw new Error('nothing to write to');
      failure = '写入报错了 | e';
      console.log('params', id, target.service, target.id);
      const message = bluetoothMessage(testBinding, settings.testSsid, settings.testPassword);
      await connection.write(target, message, PIECE_SIZE);
      console.log('writeWifiRes', id);
    } catch (error) {
      console.log(failure, id, error);
    } finally {
      await connection?.disconnect().catch(() => {});
    }
  }

  /** Writes the test message to every feeder in reach, each once in a run. */
  async function run() {
    const seen = new Set<string>();
    await askForBluetooth();
    try {
      log('call BleManager.start');
      log('call BleManager.scan');
      const stop = await bluetooth.scan((device) => {
        if (!device.name || seen.has(device.name)) return;
        seen.add(device.name);
        log(`BleManagerDiscoverPeripheral id=${device.id} name=${device.name}`);
        log(`BleManagerDiscoverPeripheral args=${JSON.stringify(device)}`);
        if (!device.name.startsWith(FEEDER)) return;
        void provision(device);
      });
      log('scan started');
      setTimeout(stop, SCAN_MS);
      setTimeout(() => log('call eventListener.remove'), RUN_MS);
    } catch (error) {
      log(`[error] ${String(error)}`);
    }
  }

  return { actions: { onCreateState, func1: run, func4: chooseNetwork, func5: listNetworks } };
}
