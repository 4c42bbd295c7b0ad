/*
 * Plays sounds through an audio element and takes the microphone in two forms: live 16-bit samples
 * or a finished recording. Both open it through `listen`. A recording is WebM where the browser
 * can make that; otherwise the pieces from `capture` are collected and put behind a WAV header.
 * Either way the sound ends up in the blob store, and the caller gets the address it is kept
 * under.
 */
import { blobStore } from './blobStore';
import { files } from './files.web';
import { type AudioApi } from './types';
import { webPermission } from './webPermissions';

const microphone = webPermission('microphone');

/**
 * Throws without a granted permission instead of requesting one. The caller has to run `end`,
 * which stops the tracks and so lets go of the microphone.
 */
async function listen(format?: { channels: number }): Promise<{ stream: MediaStream; end: () => void }> {
  if ((await microphone.status()) !== 'granted') throw new Error('没有录音权限');
  const stream = await navigator.mediaDevices.getUserMedia({
    audio: format ? { channelCount: format.channels } : true,
  });
  return { stream, end: () => stream.getTracks().forEach((track) => track.stop()) };
}

/** Runs apart from the page, and hands it a tenth of a second at a time. */
const captureWorklet = `
registerProcessor('capture', class extends AudioWorkletProcessor {
  constructor({ channelCount }) {
    super();
    this.samples = new Int16Array(Math.round(sampleRate / 10) * channelCount);
    this.length = 0;
  }
  process([channels]) {
    for (let frame = 0; frame < channels[0]?.length; frame += 1) {
      for (const channel of channels) {
        this.samples[this.length++] = Math.max(-1, Math.min(1, channel[frame])) * 32767;
      }
      if (this.length === this.samples.length) {
        this.port.postMessage(this.samples);
        this.length = 0;
      }
    }
    return true;
  }
});`;

/** Feeders take this format; a browser that has it may prefer another one. */
const WEBM = { mimeType: 'audio/webm;codecs=opus' };

async function recordWebm(): Promise<() => Promise<Blob>> {
  const { stream, end } = await listen();
  const recorder = new MediaRecorder(stream, WEBM);
  const recorded = new Promise<Blob>((resolve) => {
    recorder.ondataavailable = ({ data }) => resolve(data);
  });
  // Started without a time slice, the recorder hands over its data in one piece after it stops, so
  // the first event carries the whole recording.
  recorder.start();
  return () => {
    recorder.stop();
    end();
    return recorded;
  };
}

/** Feeders take this one too: one channel, 16 bits. */
async function recordWav(): Promise<() => Promise<Blob>> {
  // The capture runs at this rate and the header states it; if the two differed, the sound would
  // play at the wrong speed.
  const sampleRate = 16_000;
  const pieces: Uint8Array<ArrayBuffer>[] = [];
  const stop = await audio.capture({ sampleRate, channels: 1 }, (pcm) => pieces.push(pcm));
  return async () => {
    stop();
    // In bytes, two for each sample: one second gives 16,000 × 2 = 32,000. The header's second
    // number is 36 more, the file's length of 44 + size without its first 8 bytes.
    const size = pieces.reduce((sum, { length }) => sum + length, 0);
    // "RIFF", "WAVE", "fmt " and "data", with what they tell.
    const head = [0x46464952, 36 + size, 0x45564157, 0x20746d66, 16, 0x10001, sampleRate, sampleRate * 2];
    // Eleven numbers of 4 bytes make the 44 bytes of the header. Some hold two 16-bit fields, the
    // lower half first: 0x100002 is 2 bytes per frame, then 16 bits per sample.
    return new Blob([new Uint32Array([...head, 0x100002, 0x61746164, size]), ...pieces], {
      type: 'audio/wav',
    });
  };
}

export const audio: AudioApi = {
  start(url, onEnd) {
    const element = new Audio(url);
    element.onended = () => onEnd?.();
    // Refused before the user has touched the page, and broken off when the sound is stopped while it loads.
    const warn = (error: unknown) => console.warn('[audio]', url, error);
    // Covers this first play only; a later one that fails is just logged.
    const started = element.play();
    started.catch(warn);
    return {
      started,
      play: () => void element.play().catch(warn),
      stop() {
        element.pause();
        element.currentTime = 0;
      },
      release() {
        element.pause();
        element.removeAttribute('src');
      },
    };
  },

  microphone,

  async capture({ sampleRate, channels }, onSound) {
    const { stream, end } = await listen({ channels });
    const context = new AudioContext({ sampleRate });
    let isStopped = false;
    const stop = () => {
      isStopped = true;
      end();
      void context.close();
    };
    // The microphone is open by now, so a failure in here has to close it and the context before
    // the error goes on.
    try {
      // A worklet loads from an address only, so its text gets a temporary one, given back whether
      // loading succeeds or not.
      const script = URL.createObjectURL(new Blob([captureWorklet], { type: 'text/javascript' }));
      await context.audioWorklet.addModule(script).finally(() => URL.revokeObjectURL(script));
      const capture = new AudioWorkletNode(context, 'capture', {
        numberOfOutputs: 0,
        channelCount: channels,
        channelCountMode: 'explicit',
      });
      // What is still on its way when the microphone closes is not passed on.
      capture.port.onmessage = ({ data }: MessageEvent<Int16Array<ArrayBuffer>>) => {
        // The worklet's message is a copy, so it can refill its own array meanwhile. At 16,000 Hz
        // and one channel, each holds 1,600 samples, or 3,200 bytes.
        if (!isStopped) onSound(new Uint8Array(data.buffer));
      };
      context.createMediaStreamSource(stream).connect(capture);
      // A context may begin suspended, and then no sound would reach the worklet.
      await context.resume();
    } catch (error) {
      stop();
      throw error;
    }
    return stop;
  },

  async record() {
    // Decided once, so that the way of recording and the ending of the address agree.
    const isWebm = MediaRecorder.isTypeSupported(WEBM.mimeType);
    const finish = await (isWebm ? recordWebm() : recordWav());
    return {
      async stop() {
        const sound = await finish();
        const kind = isWebm ? 'webm' : 'wav';
        const uri = `${files.documentDirectory}recording-${Date.now()}.${kind}`;
        // Awaited first, so the address already leads to the sound when the caller gets it.
        await blobStore.set(uri, sound);
        return uri;
      },
    };
  },
};
