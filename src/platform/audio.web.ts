import { type AudioApi } from './types';

export const audio: AudioApi = {
  start(url, onEnd) {
    const element = new Audio(url);
    element.onended = () => onEnd?.();
    // Refused before the user has touched the page, and broken off when the sound is stopped while it loads.
    const play = () => void element.play().catch((error: unknown) => console.warn('[audio]', url, error));
    play();
    return {
      play,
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
};
