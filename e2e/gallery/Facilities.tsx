import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput } from 'react-native';

import { CodeScanner } from '#/components/CodeScanner';
import { androidPermissions } from '#/platform/androidPermissions';
import { audio } from '#/platform/audio';
import { bluetooth } from '#/platform/bluetooth';
import { files } from '#/platform/files';
import { mqtt } from '#/platform/mqtt';
import { type BluetoothConnection, type BluetoothDevice, type Stop } from '#/platform/types';
import { wifi } from '#/platform/wifi';
import { saveMedia } from '#/runtime/api/files';
import { wx } from '#/runtime/api/wx';
import { setLandscape } from '#/runtime/landscape';

import { type Print } from './Gallery';

let found: BluetoothDevice | undefined;
let connection: BluetoothConnection | undefined;
let stop: Stop | undefined;

async function loudness(address: string): Promise<{ seconds: number; peak: number }> {
  const context = new AudioContext();
  const sound = await context.decodeAudioData(await (await fetch(address)).arrayBuffer());
  const peak = sound.getChannelData(0).reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  return { seconds: Math.round(sound.duration), peak: Math.round(peak * 10) / 10 };
}

const second = () => new Promise((resolve) => setTimeout(resolve, 1000));

/** Each gets what stands in the field. */
const buttons: Record<string, (print: Print, text: string) => Promise<unknown>> = {
  permissions: () =>
    androidPermissions.request([
      'android.permission.BLUETOOTH_SCAN',
      'android.permission.ACCESS_FINE_LOCATION',
      'android.permission.RECORD_AUDIO',
    ]),
  power: async (print) => void bluetooth.onPower((isOn) => void print('power', isOn)),
  search: async () => {
    const devices = new Map<string, BluetoothDevice>();
    const stopScan = await bluetooth.scan((device) => devices.set(device.id, device));
    await second();
    stopScan();
    found = [...devices.values()].find(({ name }) => name.startsWith('KSO'));
    return [...devices.values()].map(({ name }) => name);
  },
  connect: async (print) => {
    connection = await bluetooth.connect(found!.id);
    connection.onDisconnect(() => void print('disconnected'));
    await connection.onNotify(
      connection.characteristics.find(({ canNotify }) => canNotify)!,
      (bytes) => print('notified', new TextDecoder().decode(bytes)),
    );
  },
  write: (_, text) =>
    connection!.write(
      connection!.characteristics.find(({ canWrite }) => canWrite)!,
      new TextEncoder().encode(text),
      20,
    ),
  ssid: () => wifi.currentSsid(),
  networks: async () => (await wifi.nearby()).map(({ SSID }) => SSID),
  join: (_, password) => wifi.join('Guest', password, false),
  configure: async (_, text) => {
    const response = await fetch('http://192.168.4.1/config', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json; charset=utf-8' },
      body: text,
    });
    return response.json();
  },
  server: async () => (await fetch('/bench/inbox')).status,
  capture: async () => {
    let bytes = 0;
    const peaks = new Set<number>();
    stop = await audio.capture({ sampleRate: 16_000, channels: 1 }, (pcm) => {
      bytes += pcm.length;
      peaks.add(Math.max(...new Int16Array(pcm.buffer)));
    });
    const begun = performance.now();
    await second();
    await second();
    stop();
    const heard = bytes;
    const samples = Math.round(heard / 2 / ((performance.now() - begun) / 1000));
    await second();
    return { samples, isStopped: heard === bytes, isLoud: Math.max(...peaks) > 1000 };
  },
  landscape: async () => {
    const size = () => [window.innerWidth, window.innerHeight];
    await setLandscape(true);
    const lying = size();
    await setLandscape(false);
    return [lying, size()];
  },
  save: () => saveMedia(`${location.origin}/bench/launcher.png`, { refused: '请授权', saved: '已保存' }),
  download: async () => {
    const { tempFilePath } = await wx.downloadFile({ url: `${location.origin}/bench/launcher.png` });
    return wx.openDocument({ filePath: tempFilePath! });
  },
  open: () => wx.openDocument({ filePath: `${location.origin}/app-terms/detail.html?type=privacy` }),
  publish: async (print) => {
    const broker = await mqtt.connect('ws://broker.test:8083/mqtt', '/KSO01A0001');
    broker.onLost(() => void print('lost'));
    await broker.publish('voice', '客厅');
    await broker.disconnect();
  },
  record: async () => {
    const recording = await audio.record();
    await second();
    await second();
    const address = await recording.stop();
    return { name: address.replace(/\d+/, ''), ...(await loudness(await files.toLoadable(address))) };
  },
};

/** What the phone can do beside rendering: each button does one thing and prints how it went. */
export function Facilities({ print }: { print: Print }) {
  const [isScanning, setScanning] = useState(false);
  const [text, setText] = useState('');
  if (isScanning) {
    return (
      <CodeScanner
        kinds={['qr', 'pdf417']}
        onCode={(code) => {
          void print('code', code);
          setTimeout(() => setScanning(false), 1000);
        }}
      />
    );
  }
  return (
    <ScrollView>
      <TextInput value={text} onChangeText={setText} placeholder="text" />
      <Text style={styles.button} onPress={() => setScanning(true)}>
        scan
      </Text>
      {Object.entries(buttons).map(([name, run]) => (
        <Text
          key={name}
          style={styles.button}
          onPress={() =>
            void run(print, text).then(
              (result) => print(name, result ?? 'done'),
              (error: Error) => print(name, error.message),
            )
          }
        >
          {name}
        </Text>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ button: { padding: 10, fontSize: 16 } });
