import { vibrate } from '#/platform/vibrate';
import { type DeviceData, type DeviceEvent, isPausedToday, isUnanswered } from '#/records';
import { type ActionPayload } from '#/runtime/createPage';
import { pause } from '#/runtime/timers';

import { portionOf } from './feedingSummary';
import { type LiveTools } from './state';

/** Longest time that food takes to fall. */
const FEEDING_MS = 6000;

/** A feeder's own words, which any event may bring along. */
const reportOf = ({ payload }: DeviceEvent, deviceId: string, action: string) =>
  String(payload?.clientid) === deviceId && payload?.payload?.action === action ? payload.payload : undefined;

/** What a feeder says when food has fallen, or when none came. */
export function feedingReport(event: DeviceEvent, deviceId: string) {
  const report = reportOf(event, deviceId, 'outFoodReport');
  if (!report) return undefined;
  const hasFallen = String(report.code) === '1';
  return { hasFallen, weight: (hasFallen && Number(report.weight)) || 0 };
}

/** What a feeder says of its bowl. */
export function bowlReport(event: DeviceEvent, deviceId: string): Partial<DeviceData> | undefined {
  const status = reportOf(event, deviceId, 'statusReport')?.data as { plateFoodWeight?: unknown } | undefined;
  const grams = Number(status?.plateFoodWeight);
  return Number.isNaN(grams) ? undefined : { plate_food_weight: grams };
}

/** What the feeder is told to do for the pet. */
export function feeding(tools: LiveTools) {
  const { commit, patch, stateNow, shown, request, reportRefusal, singleFlight, withLoading } = tools;
  const { ensureConfig, mayCommand, singleTap, toast } = tools;

  let hearReport: ((hasFallen: boolean) => void) | undefined;

  const oneKeyFeed = singleFlight(async () => {
    if (!(await mayCommand())) return;
    vibrate();
    const config = await ensureConfig();
    if (!config) return toast('操作异常！');
    const end = pause(FEEDING_MS);
    const report = new Promise<boolean>((resolve) => (hearReport = resolve));
    const isEmpty = () => shown().device.data.remain_food_status === '3';
    // A store that this portion empties has fed.
    const wasEmpty = isEmpty();
    const { uuid: device_member_uuid } = shown().device_member;
    const reply = await request('mqtt.send_app_feed', { weight: portionOf(config), device_member_uuid });
    // Where nobody answered, the feeder may have heard it all the same: then it tells.
    const isLost = isUnanswered(reply);
    if (reply.status === 'error' && !isLost) return patch({ error: reply.message || '操作异常！' });
    if (wasEmpty && !isLost) return toast('出粮失败，余粮不足');
    const told = await Promise.race([report, end.then(() => undefined)]);
    if (isLost && told === undefined) return patch({ error: '网络异常，可能已经出粮，请先看看碗里' });
    // One that says nothing after its order has fed.
    if (told === false) return toast(isEmpty() ? '出粮失败，余粮不足' : '出粮失败');
    toast('出粮成功');
    // However soon it tells: a second tap would be a second portion.
    await end;
  });

  const playSoundEffect = singleTap(
    async (_: unknown, { context: { eventData: audioName } }: ActionPayload<unknown, string>) => {
      if (!(await mayCommand())) return;
      const { uuid: device_member_uuid } = shown().device_member;
      const reply = await withLoading(
        () => request('mqtt.send_media_play', { audioName, device_member_uuid }),
        {
          mask: false,
        },
      );
      if (reply.status === 'error') patch({ error: reply.message || '操作错误！' });
      else toast('指令下发成功');
    },
  );

  const closePausePopup = () => patch({ cat_food_pop: false });
  async function openPausePopup(): Promise<void> {
    if (!(await mayCommand({ worksInDemo: true }))) return;
    patch({ cat_food_pop: true, resumesPlan: isPausedToday(shown().device) });
  }

  /** The feeder rests for today, or goes on. */
  const pauseTodayPlan = singleFlight(async () => {
    closePausePopup();
    if (!(await mayCommand({ worksInDemo: true }))) return;
    const { resumesPlan } = stateNow();
    const reply = await request('device.switch_catfood_mode', {
      mode: resumesPlan ? 2 : 1,
      device_uuid: shown().device.uuid,
    });
    if (reportRefusal(reply)) return;
    commit('setState', {
      'state.device.data.feed_type': resumesPlan ? shown().device.data.auto_feed_type : 'cat_food',
    });
    toast('操作成功');
  });

  return {
    oneKeyFeed,
    hearReport: (hasFallen: boolean) => hearReport?.(hasFallen),
    playSoundEffect,
    openPausePopup,
    closePausePopup,
    pauseTodayPlan,
  };
}
