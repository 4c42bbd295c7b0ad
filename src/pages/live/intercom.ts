import { vibrate } from '#/platform/vibrate';
import { ROOT_URL } from '#/config/app';
import { Uint8ArrayToBase64 } from '#/kit/base64';
import { audio } from '#/platform/audio';
import { mqtt } from '#/platform/mqtt';
import { type MqttConnection } from '#/platform/types';
import { brokerHost, chinaTime } from '#/records';

import { type LiveTools } from './state';

/** How long the feeder goes on listening after release. */
const END_OF_TALK_MS = 2000;
const BROKER_PORT = 8083;

/** Without a connection while it is being made. */
type Broker = { connection?: MqttConnection };

const REFUSED = '请在系统设置允许 App 使用录音权限';

/**
 * Talking through the feeder while a button is held. Depending on the settings the voice goes through the maker's relay,
 * or through the broker that the feeders are connected to.
 */
export function intercom(tools: LiveTools) {
  const { patch, context, stateNow, shown, ensureConfig, mayCommand, toast } = tools;

  let stopCapture: (() => void) | undefined;
  let relay: WebSocket | undefined;
  let broker: Broker | undefined;
  let endOfTalk: ReturnType<typeof setTimeout> | undefined;

  const deviceId = () => shown().device.data.device_id;

  /** Open already when somebody begins to talk, or their first words would be lost. */
  function openRelay(): void {
    if (!stateNow().device || (relay && relay.readyState <= WebSocket.OPEN)) return;
    const socket = new WebSocket(
      `${ROOT_URL.replace(/^http/, 'ws')}/audio-service/ws?deviceId=${deviceId()}`,
    );
    relay = socket;
    socket.binaryType = 'arraybuffer';
    socket.onclose = () => {
      if (relay === socket) patch({ sending: false });
    };
  }

  function sayToRelay(pcm: Uint8Array): void {
    if (relay?.readyState !== WebSocket.OPEN) return;
    if (!stateNow().sending) {
      relay.send('start_send');
      patch({ sending: true });
    }
    relay.send(pcm);
  }

  function finishAtRelay(): void {
    if (!stateNow().sending) return;
    relay?.send('stop_send');
    patch({ sending: false });
  }

  function openBroker(host: string | undefined): void {
    if (broker) return;
    const mine: Broker = {};
    broker = mine;
    const forget = () => {
      if (broker === mine) broker = undefined;
    };
    mqtt.connect(`ws://${host}:${BROKER_PORT}/mqtt`, `/${deviceId()}`).then(
      (connection) => {
        if (broker !== mine) return void connection.disconnect().catch(() => {});
        mine.connection = connection;
        connection.onLost(forget);
      },
      (error: unknown) => {
        console.warn('[intercom]', error);
        if (broker === mine) toast('连接失败');
        forget();
      },
    );
  }

  /** What can't be sent at once is dropped: words that come late are worse than none. */
  function sayToBroker(pcm: Uint8Array): void {
    if (!broker?.connection) return;
    const message = {
      action: 'sendVoiceStream',
      seq: `clientseq_${Math.random().toString(36).slice(2)}`,
      qos: 1,
      token: shown().device_member.data.token,
      stream: Uint8ArrayToBase64(pcm),
      currentTime: chinaTime().replace(/\D/g, '').slice(0, 14),
    };
    broker.connection
      .publish(`kestrino/group01/${deviceId()}/sendVoiceStream`, JSON.stringify(message))
      .catch((error: unknown) => console.warn('[intercom]', error));
  }

  /** Whether the microphone may be used now. The press that had to ask never begins a talk. */
  async function mayListen(): Promise<boolean> {
    const status = await audio.microphone.status();
    if (status === 'granted') return true;
    if (status === 'undetermined') {
      const { confirm } = await context.showModal({
        title: '权限用途提示',
        content: '实时语音需要获取录音权限，是否允许 App 使用录音权限？',
        cancelText: '取消',
        confirmText: '继续',
        styleType: 'wechat',
      });
      if (!confirm || (await audio.microphone.request()) === 'granted') return false;
    }
    toast(REFUSED);
    return false;
  }

  async function explainTalk(): Promise<void> {
    if (await mayCommand()) toast('请按住说话');
  }

  async function startTalk(): Promise<void> {
    patch({ isTalkHeld: true });
    // Asked again after every wait: a talk whose button has been let go meanwhile must not begin.
    const isHeld = () => stateNow().isTalkHeld;
    if (!(await mayCommand()) || !(await mayListen())) return;
    const config = await ensureConfig();
    if (!isHeld() || !config) return;

    const usesRelay = config.audio_channel === 'tcp';
    if (usesRelay) openRelay();
    else openBroker(brokerHost(config));
    clearTimeout(endOfTalk);
    try {
      const stop = await audio.capture(
        { sampleRate: config.sample_rate!, channels: config.channels! },
        usesRelay ? sayToRelay : sayToBroker,
      );
      stopCapture?.();
      stopCapture = stop;
    } catch (error) {
      // A browser asks for itself, and there may be no microphone at all.
      console.warn('[intercom]', error);
      hush();
      return toast(REFUSED);
    }
    if (!isHeld()) return hush();
    vibrate();
    patch({ speekRecording: true });
  }

  /** Turns the microphone off. */
  function hush(): void {
    stopCapture?.();
    stopCapture = undefined;
    clearTimeout(endOfTalk);
    endOfTalk = setTimeout(finishAtRelay, END_OF_TALK_MS);
    if (stateNow().isTalkHeld) patch({ isTalkHeld: false, speekRecording: false });
  }

  function stopTalk(): void {
    if (stopCapture) vibrate();
    hush();
  }

  /** The page is left. */
  function close(): void {
    hush();
    clearTimeout(endOfTalk);
    finishAtRelay();
    relay?.close();
    relay = undefined;
    broker?.connection?.disconnect().catch(() => {});
    broker = undefined;
  }

  return { openRelay, explainTalk, startTalk, stopTalk, close };
}
