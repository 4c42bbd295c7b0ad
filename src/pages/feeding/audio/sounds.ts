import { qiniu } from '#/kit/formatters';
import { audio } from '#/platform/audio';
import { files } from '#/platform/files';
import { type Recording, type Sound } from '#/platform/types';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { pageTimers } from '#/runtime/timers';
import { type StoredFile } from '#/services/uploads';

import { type Action, newClip, type State } from './state';

/** Seconds: longest recording; recordings up to the second value are dropped. */
const LONGEST = 10;
const TOO_SHORT = 3;

/** What the page does with microphone and player. */
export function soundActions(context: PageContext<State>) {
  const { alert, singleFlight, withLoading } = pageActions(context);
  const { every } = pageTimers(context);

  let recording: Recording | undefined;
  /** False again when the sheet, the page or the app was left, be it before the recorder has started. */
  let isWanted = false;
  let stopCount = () => {};

  const startRecording = singleFlight(async (action: Action) => {
    const { state, patch } = action;
    if ((await audio.microphone.request()) !== 'granted') {
      return alert('提示', '请在系统设置允许访问麦克风');
    }
    if (!state.record_pop) return;
    isWanted = true;
    try {
      recording = await audio.record();
    } catch (error) {
      console.error('Failed to start recording', error);
      return alert('提示', '录音启动失败');
    }
    if (!isWanted) return dropRecording(action);
    patch({ recording: true, record_seconds: 0 });
    stopCount = every(1000, (seconds) => {
      if (seconds > LONGEST) return finishRecording(action);
      patch({ record_seconds: seconds });
    });
  });

  /** The file of the recording under way, which ends here. */
  async function endRecording({ patch }: Action): Promise<string | undefined> {
    const ended = recording;
    recording = undefined;
    isWanted = false;
    stopCount();
    patch({ recording: false });
    return ended?.stop();
  }

  async function dropRecording(action: Action) {
    const uri = await endRecording(action);
    if (uri) await files.remove(uri);
  }

  async function upload(uri: string): Promise<StoredFile | undefined> {
    const file = { uri, name: uri.slice(uri.lastIndexOf('/') + 1), type: 'application/octet-stream' };
    try {
      return await context.uploadFileToOSS({ file, provider: 'cos_public' });
    } finally {
      await files.remove(uri);
    }
  }

  /** Ends the recording, and stores it. Nothing when that has failed: the user has been told. */
  async function keepRecording(action: Action): Promise<StoredFile | undefined> {
    try {
      const uri = await endRecording(action);
      if (uri) return await withLoading(() => upload(uri));
    } catch (error) {
      console.error('keepRecording', error);
      void alert('提示', '音频上传失败，请重新录制');
    }
    return undefined;
  }

  const finishRecording = singleFlight(async (action: Action) => {
    const { state, patch } = action;
    if (state.record_seconds <= TOO_SHORT) {
      await dropRecording(action);
      return alert('提示', '录音时长不足3秒');
    }
    const file = await keepRecording(action);
    // The back key closes the sheet also while the sound is on its way.
    if (!file || !state.record_pop) return;
    patch({
      formData: { ...newClip(), name: file.name ?? '', url: qiniu(file.key) },
      record_pop: false,
      namePop: true,
    });
  });

  let sound: Sound | undefined;

  function stopPlaying({ patch }: Action) {
    sound?.release();
    sound = undefined;
    patch({ playing: false });
  }

  function togglePlaying(action: Action) {
    const { state, patch } = action;
    if (state.playing) return stopPlaying(action);
    sound = audio.start(state.currentItem!.data.url, () => stopPlaying(action));
    patch({ playing: true });
  }

  return { startRecording, finishRecording, dropRecording, togglePlaying, stopPlaying };
}
