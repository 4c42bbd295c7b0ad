import { chinaDay, DAY, ownerMembership, type Video } from '#/records';
import { type ActionPayload } from '#/runtime/createPage';

import { alertKindOf, type AlertKind } from './alerts';
import { type LiveTools } from './state';

const DISMISSED = 'warn_food_cancel_list';

const dayStart = (at?: number) => `${chinaDay(at)}T00:00:00.000`;

/** What the upright page tells once a day, or of today. */
export function today(tools: LiveTools) {
  const { commit, patch, context, stateNow, shown, request } = tools;

  /** Today's newest highlight, and how many the user has not seen yet. */
  async function loadTodayVideoCount(): Promise<void> {
    const { device, device_member } = shown();
    const reply = await request('video.get_today_video_count', { device_member_uuid: device_member.uuid });
    if (reply.status === 'error') return;
    // The server names only those that are new to the user; the card goes on showing the last one.
    const key = `newVideoData-${device.id}-time-${dayStart()}`;
    const [newest] = reply.objects;
    if (newest) await context.setStorage(key, newest);
    patch({
      videoCount: reply.meta.total_count ?? 0,
      video: newest ?? (await context.getStorage<Video>(key)) ?? null,
    });
  }

  /** The list of the device's videos begins with these while it loads. */
  async function loadTodayHighlights(): Promise<void> {
    const { device, device_member } = shown();
    const { created, data } = device_member;
    const from = data.auth !== '1' && created > dayStart() ? created : dayStart();
    const reply = await request('video.list', {
      limit: 15,
      offset: 0,
      filters: {
        data__device_member_uuid: ownerMembership(device_member),
        data__state__in: ['finish'],
        data__type: 'interest',
        data__start_time__range: [from, dayStart(Date.now() + DAY)],
      },
      order_by: [],
    });
    if (reply.status !== 'error') {
      context.setGlobalLocals(`wondeful-video-list-${device.uuid}`, reply.objects);
    }
  }

  /**
   * Offers new firmware once a day, or each time when a feeder is long behind. When the user returns from another page,
   * an offer is only taken back.
   */
  async function checkFirmwareVersion(isReturn: boolean): Promise<void> {
    const { device } = shown();
    if (!device.data._isAlive || (isReturn && !stateNow().is_new_version)) return;
    const reply = await request('version.judge_version_tip', { device_uuid: device.uuid });
    if (reply.status === 'error') return;
    const { main, mcu, firmware, keep_time, main_725, mcu_712 } = reply.object ?? {};
    const isOffered = Boolean(main || mcu) && !device.data._isUpdating;
    patch({ is_new_version: isOffered });
    if (!isOffered || isReturn) return;

    const key = `firmware-version-${device.id}-${dayStart()}`;
    const isAnnounced = (await context.getStorage(key)) === firmware;
    const isOldDevice = device.data.active_date < dayStart(Date.now() + (keep_time || -7) * DAY);
    if (isAnnounced && !(isOldDevice && (main_725 || mcu_712))) return;
    await context.setStorage(key, firmware);
    patch({ firmwareVersion: true });
  }

  type Dismissals = Partial<Record<AlertKind, string>>;

  async function loadAlertDismissals(): Promise<void> {
    const dismissed = (await context.getStorage<Dismissals>(DISMISSED)) ?? {};
    patch({
      messageCancelList: {
        foodShortFlag: dismissed.foodShortFlag !== dayStart(),
        balenceNumFlag: dismissed.balenceNumFlag !== dayStart(),
      },
    });
  }

  async function dismissAlertForToday(
    _: unknown,
    { context: { eventData: message } }: ActionPayload<unknown, string>,
  ): Promise<void> {
    const kind = alertKindOf(message)!;
    commit('setState', { [`state.messageCancelList.${kind}`]: false });
    const dismissed = await context.getStorage<Dismissals>(DISMISSED);
    await context.setStorage(DISMISSED, { ...dismissed, [kind]: dayStart() });
  }

  return {
    loadTodayVideoCount,
    loadTodayHighlights,
    checkFirmwareVersion,
    loadAlertDismissals,
    dismissAlertForToday,
  };
}
