/*
 * Plays sounds, streams raw microphone samples and records to a file, all with expo-audio. Each
 * start, capture or recording makes a native object of its own and returns the functions that
 * control it, so the caller has to end what it began. Capture and record don't ask for the
 * microphone themselves.
 */
import { AudioModule, createAudioPlayer, RecordingPresets } from 'expo-audio';

import { type AudioApi } from './types';

const { HIGH_QUALITY } = RecordingPresets;

export const audio: AudioApi = {
  start(url, onEnd) {
    const player = createAudioPlayer(url);
    // The first status that plays or fails settles this; `onEnd` runs at each finish, so also
    // after a replay.
    const started = new Promise<void>((resolve, reject) => {
      player.addListener('playbackStatusUpdate', ({ playing, didJustFinish, error }) => {
        if (playing) resolve();
        if (error) reject(new Error(error));
        if (didJustFinish) onEnd?.();
      });
    });
    // Keeps a failure from being an unhandled rejection when the caller ignores `started`; whoever
    // awaits it still gets the error.
    started.catch((error: unknown) => console.warn('[audio]', url, error));
    player.play();
    return {
      started,
      play: () => player.play(),
      stop() {
        // A pause keeps the place, so the seek makes the next play begin at the start.
        player.pause();
        void player.seekTo(0);
      },
      release() {
        player.pause();
        player.remove();
        // On Android that only forgets the player, which would play on.
        player.release();
      },
    };
  },

  microphone: {
    // The library takes for denied what Android allowed "only this time". Where that no longer asks, it refuses at once.
    status: async () =>
      (await AudioModule.getRecordingPermissionsAsync()).granted ? 'granted' : 'undetermined',
    request: async () => (await AudioModule.requestRecordingPermissionsAsync()).status,
  },

  async capture(format, onSound) {
    const stream = new AudioModule.AudioStream({ ...format, encoding: 'int16' });
    stream.addListener('audioStreamBuffer', ({ data }) => onSound(new Uint8Array(data)));
    await stream.start();
    return () => {
      stream.stop();
      stream.release();
    };
  },

  async record() {
    const recorder = new AudioModule.AudioRecorder(HIGH_QUALITY);
    await recorder.prepareToRecordAsync(HIGH_QUALITY);
    recorder.record();
    return {
      async stop() {
        await recorder.stop();
        // Read before the release, after which the recorder can't be relied on.
        const { uri } = recorder;
        recorder.release();
        if (!uri) throw new Error('The recorder made no file.');
        return uri;
      },
    };
  },
};
