import { type FeedingMode } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type DeviceRecords } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';

const notices = {
  timer: '喂食器已改为定时出粮',
  buffet: '喂食器已改为自助餐',
} satisfies Partial<Record<FeedingMode, string>>;

/** Whoever looks at the settings of a mode wants it to run. They read so when the feeder has fed in another way until now. */
export async function runMode<S>(
  context: PageContext<S>,
  { device }: DeviceRecords,
  mode: keyof typeof notices,
  unexplained: string,
): Promise<void> {
  const { reportRefusal, request, toast } = pageActions(context);
  const reply = await request('device.update_auto_feed', { mode, device_uuid: device.uuid });
  // It runs already, and so does an offline feeder's.
  if (device.data.auto_feed_type === mode || reportRefusal(reply, unexplained)) return;
  toast(notices[mode], 3000);
}
