/*
 * Derives a camera's loop recordings from a hash of device id and day instead of from a stored
 * schedule, so the same day gives the same spans on each call. keepLoops goes through the days of
 * its time window, files the spans that have ended, then drops the device's old ones, within one
 * transaction. Successive calls should pass windows that touch, since nothing here checks whether
 * a span is already filed.
 */
import { createHash } from 'node:crypto';

import { chinaDay, chinaTime, DAY, type Device, deviceMembers, momentOf, store, videos } from '../records';
import { loopClip } from './clips';

const MINUTE = 60_000;
const HALF_HOUR = 30 * MINUTE;
/** No plan keeps loop recordings for longer. */
const KEPT_FOR = 2 * DAY;

interface Span {
  start: number;
  end: number;
}

/** When the camera records on a day: 6 to 12 times, each within a half hour of its own. */
function spansOf(deviceId: string, day: string): Span[] {
  const dice = createHash('sha256').update(`${deviceId} ${day}`).digest();
  const roll = (index: number, sides: number) => dice[index]! % sides;
  const count = 6 + roll(0, 7);
  // With 7 recordings a block is 6 half hours, so the blocks cover 42 of the day's 48 and its last
  // three hours stay without one.
  const block = Math.floor(48 / count);
  return Array.from({ length: count }, (_, index) => {
    const late = roll(index + 1, 6);
    const start = momentOf(day) + (index * block + roll(index + 14, block)) * HALF_HOUR + late * MINUTE;
    // Delay and length together reach at most 30 minutes: after a delay of 5 the roll has 21
    // sides, so the length is 5 to 25.
    return { start, end: start + (5 + roll(index + 10, 26 - late)) * MINUTE };
  });
}

/** Files the loop recordings whose half hour ended in this time, and drops those that nobody can see any more. */
export function keepLoops(device: Device, from: number, to: number): void {
  const oldest = to - KEPT_FOR;
  const since = Math.max(oldest, from);
  const owner = deviceMembers.get(device.data.device_member_uuid);
  if (!owner) return;
  store.transaction(() => {
    for (let day = momentOf(chinaDay(since)); day <= to; day += DAY) {
      for (const { start, end } of spansOf(device.data.device_id, chinaDay(day))) {
        const isOver = Math.ceil(end / HALF_HOUR) * HALF_HOUR;
        // A half hour that ends exactly at the start of the window belongs to the call before.
        if (isOver <= since || isOver > to) continue;
        const time = chinaTime(start);
        videos.create(
          {
            type: 'cycle',
            start_time: time,
            end_time: chinaTime(end),
            duration: (end - start) / 1000,
            ...loopClip(device, time),
            summary: '',
            sprite: '',
            member_uuid: owner.data.member_uuid,
            device_member_uuid: owner.uuid,
          },
          {
            created: time,
            hidden: { device_uuid: device.uuid, pending: 'uploading', ready_at: 0, seen_by: [] },
          },
        );
      }
    }
    const isOld = chinaTime(oldest);
    for (const video of videos.all(
      ({ data, hidden }) =>
        data.type === 'cycle' && hidden.device_uuid === device.uuid && data.start_time < isOld,
    )) {
      videos.remove(video);
    }
  });
}
