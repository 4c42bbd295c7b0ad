import { vibrate } from '#/platform/vibrate';
import { chinaTime, isUnanswered } from '#/records';
import { saveMedia } from '#/runtime/api/files';

import { type LiveTools } from './state';

const RESULT_MS = 5000;
/** Seconds after which a recording ends by itself, at the server too. */
const LONGEST = 2700;
/** So long a page waits for its recording to end; then it can be left all the same. */
const LEAVE_MS = 3000;

/**
 * Photos and recordings of the live picture. Both are made by feeder and server, not by the phone. The page on its side
 * closes as soon as its recording has ended; the upright one only at the next try.
 */
export function captures(tools: LiveTools) {
  const { isLying, patch, stateNow, shown, context, request, reportRefusal, singleFlight, withLoading } =
    tools;
  const { every, mayCommand, showFor, showLateChange, singleTap, toast } = tools;

  const takeSnapshot = singleTap(async () => {
    if (!(await mayCommand()) || !stateNow().showPlayer) return;
    vibrate();
    const reply = await withLoading(
      () =>
        request('mqtt.send_keyframe_to_cos', {
          event_id: Math.random().toString(36).slice(2),
          wait_res: true,
          start_time: chinaTime(),
          device_member: shown().device_member,
        }),
      { title: '拍照中', mask: false },
    );
    if (reply.status === 'error') {
      return patch({ error: reply.message || '操作错误！' });
    }
    patch({ screenShot: reply.url, isSaved: false });
    showFor('state.cameraResPop', RESULT_MS);
    await savePhoto();
    // The phone may have asked for its permission all the while.
    showFor('state.cameraResPop', RESULT_MS);
  });

  /** Puts the last photo into the album. */
  const savePhoto = singleFlight(async () => {
    const texts = {
      refused: isLying ? '请授予文件读取权限' : '下载图片需要开启读取手机存储权限',
      saved: '图片保存至本地',
    };
    if (await saveMedia(stateNow().screenShot, texts)) patch({ isSaved: true });
  });

  const togglePreview = () => patch({ previewPop: !stateNow().previewPop });

  /** Keeps when the running recording of a feeder began: it outlives the app. Both live pages show the same one. */
  const recordingKey = () => `device-${stateNow().device?.data.device_id}-recording`;
  let startedAt: number | undefined;
  /** Begun on this page, not on the one below it. */
  let isOwn = false;
  let stopCounting = () => {};

  const seconds = () => (startedAt ? Math.round((Date.now() - startedAt) / 1000) : 0);

  async function showRecording(): Promise<void> {
    startedAt = (await context.getStorage<number>(recordingKey())) ?? undefined;
    countRecording();
  }

  async function noteRecording(start: number | undefined): Promise<void> {
    startedAt = start;
    countRecording();
    await context.setStorage(recordingKey(), start);
  }

  function countRecording(): void {
    stopCounting();
    patch({ recording: Boolean(startedAt), recordSeconds: seconds() });
    if (!startedAt) return;
    stopCounting = every(1000, () => {
      patch({ recordSeconds: seconds() });
      if (seconds() <= LONGEST) return;
      stopCounting();
      void endRecording();
    });
  }

  /** The server has ended it by itself, whatever comes of asking for the film. */
  async function endRecording(): Promise<void> {
    if (!stateNow().recording) return;
    await toggleRecording();
    await noteRecording(undefined);
  }

  /** The stream that is recorded. */
  const recorded = () => {
    const { current_stream: stream, device_id } = shown().device.data;
    return { stream, device_id };
  };

  async function startRecording(): Promise<void> {
    // What can be recorded of the demo device, the server decides.
    if (!(await mayCommand({ worksInDemo: true }))) return;
    vibrate();
    const reply = await request('tc_cloud_biz.create_record_task', recorded());
    // It may have begun all the same, or for a page that has been left: it would go on unseen.
    if (isUnanswered(reply) || !context.isAlive) void askToStop(Date.now());
    if (!context.isAlive || reportRefusal(reply)) return;
    isOwn = true;
    await noteRecording(Date.now());
    showLateChange();
  }

  const askToStop = (start = startedAt) =>
    request('tc_cloud_biz.stop_record_task', { start: chinaTime(start), ...recorded() });

  async function stopRecording(): Promise<void> {
    vibrate();
    const reply = await askToStop();
    if (reportRefusal(reply)) return;
    await noteRecording(undefined);
    showLateChange();
    // It may have ended before, or without a film.
    if (reply.message) toast(reply.message, 5000);
    else if (isLying) toast('视频生成中，请稍后在录像列表查看', 5000);
    else toast('录制结束，稍后可在录像下载页面查看视频', 2000);
  }

  const toggleRecording = singleFlight(() => (stateNow().recording ? stopRecording() : startRecording()));

  /**
   * A recording ends before its page closes. Where it can't be ended, the second try to leave succeeds. Below another page it
   * goes on, also when the user goes home from there.
   */
  function guardLeaving(): void {
    let warned = 0;
    let heldUntil = 0;
    context._navigation?.addListener('beforeRemove', (event) => {
      // Nothing can be ended at a feeder that is not there, or no longer theirs.
      if (!startedAt || !stateNow().device || (isLying && !isOwn) || !context.isInFront()) return;
      if (warned === startedAt) {
        // The second half of a double tap: the page below would take the recording for a running one.
        if (Date.now() < heldUntil) event.preventDefault();
        return;
      }
      warned = startedAt;
      heldUntil = Date.now() + LEAVE_MS;
      event.preventDefault();
      void toggleRecording().then(() => {
        heldUntil = 0;
        if (isLying) context.navigateBack();
      });
    });
  }

  return {
    takeSnapshot,
    savePhoto,
    togglePreview,
    tapRecord: singleTap(toggleRecording),
    endRecording,
    showRecording,
    /** Whoever no longer shares the feeder films it no longer. */
    forgetRecording: () => noteRecording(undefined),
    /** The page is left; the recording goes on. */
    stopCounting: () => stopCounting(),
    guardLeaving,
  };
}
