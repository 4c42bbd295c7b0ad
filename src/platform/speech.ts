import * as Speech from 'expo-speech';

import { type SpeechApi, type SpeechEvent } from './types';

/** A phone or browser without a speech engine may never answer. */
const ENGINE_MS = 3000;

const voices = () =>
  Promise.race([
    Speech.getAvailableVoicesAsync(),
    new Promise<never[]>((resolve) => setTimeout(() => resolve([]), ENGINE_MS)),
  ]);

const listeners = new Set<(event: SpeechEvent) => void>();
const tell = (event: SpeechEvent) => () => listeners.forEach((listener) => listener(event));
const events = { onStart: tell('start'), onDone: tell('finish'), onStopped: tell('cancel') };

export const speech: SpeechApi = {
  async speak(text, options) {
    if (!(await voices()).length) {
      throw Object.assign(new Error('This phone has no speech engine.'), { code: 'no_engine' });
    }
    Speech.speak(text, { ...options, ...events });
  },
  onEvent(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  stop: () => Speech.stop(),
  voices,
};
