import { createAudioPlayer } from 'expo-audio';

import { type AudioApi } from './types';

export const audio: AudioApi = {
  start(url, onEnd) {
    const player = createAudioPlayer(url);
    player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
      if (didJustFinish) onEnd?.();
    });
    player.play();
    return {
      play: () => player.play(),
      stop() {
        player.pause();
        void player.seekTo(0);
      },
      release: () => player.remove(),
    };
  },
};
