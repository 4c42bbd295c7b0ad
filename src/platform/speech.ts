import * as Speech from 'expo-speech';

import { type SpeechApi } from './types';

export const speech: SpeechApi = {
  async speak(text, options) {
    if (!(await Speech.getAvailableVoicesAsync()).length) {
      throw Object.assign(new Error('This phone has no speech engine.'), { code: 'no_engine' });
    }
    Speech.speak(text, options);
  },
  stop: () => Speech.stop(),
  voices: () => Speech.getAvailableVoicesAsync(),
};
