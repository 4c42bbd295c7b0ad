import { type FeedingMode, isUnanswered } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type DeviceState } from '#/runtime/devicePage';
import { type DeviceRecords } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { pause } from '#/runtime/timers';

const notices = {
  timer: '喂食器已改为定时出粮',
  buffet: '喂食器已改为自助餐',
} satisfies Partial<Record<FeedingMode, string>>;

/** Whoever looks at the settings of a mode wants it to run. They read so when the feeder has fed in another way until now. */
export async function runMode<S extends DeviceState>(
  context: PageContext<S>,
  records: DeviceRecords | null,
  mode: keyof typeof notices,
  unexplained: string,
): Promise<void> {
  const { reportRefusal, request, toast } = pageActions(context);
  // Whoever has gone on before the records came counts on the mode as the page showed it.
  const device = records?.device ?? (!context.isInFront() && context.store.state.device);
  if (!device || !context.isAlive) return;
  const ask = () => request('device.update_auto_feed', { mode, device_uuid: device.uuid });
  let reply = await ask();
  // It runs already, and so does an offline feeder's.
  if (device.data.auto_feed_type === mode) return;
  if (isUnanswered(reply) && context.isInFront()) reportRefusal(reply, unexplained);
  // The page looks as if the mode ran, and leads on to others that count on it.
  while (isUnanswered(reply)) {
    await pause(2000);
    if (!context.isAlive) return;
    reply = await ask();
  }
  if (!reportRefusal(reply, unexplained)) toast(notices[mode], 3000);
}
