import * as Speech from 'expo-speech';

import { type SpeechApi } from './types';

/** A phone or browser without a speech engine may never answer. */
const ENGINE_MS = 3000;

const voices = () =>
  Promise.race([
    Speech.getAvailableVoicesAsync(),
    new Promise<never[]>((resolve) => setTimeout(() => resolve([]), ENGINE_MS)),
  ]);

export const speech: SpeechApi = {
  async speak(text, options) {
    if (!(await voices()).length) {
      throw Object.assign(new Error('This phone has no speech engine.'), { code: 'no_engine' });
    }
    Speech.speak(text, options);
  },
  stop: () => Speech.stop(),
  voices,
};
