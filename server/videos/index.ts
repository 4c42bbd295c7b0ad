/** What the feeders' cameras leave behind: highlights of meals, loop recordings, and what members record. */
import { dropFile } from '../base/files';
import {
  chinaTime,
  collects,
  DAY,
  type Device,
  type DeviceMember,
  deviceMembers,
  type Eating,
  eatings,
  face,
  type Member,
  momentOf,
  pets,
  store,
  type Video,
  videos,
} from '../records';
import { type Clip, clipOf, clipOfLength } from './clips';

export { keepLoops } from './loops';

const SECOND = 1000;
const MAKING = 20 * SECOND;
const KEPT_FOR = 30 * DAY;
/** Every so many highlights, one is made only once its member submits it. */
const SUBMITTED_EVERY = 5;

export const isReady = ({ hidden }: Video): boolean =>
  hidden.ready_at !== null && hidden.ready_at <= Date.now();

export const isOwn = (member: Member, { data }: Video): boolean => data.member_uuid === member.uuid;

/** Who shares a device sees what it has filmed since then. What somebody recorded is theirs alone. */
export const maySee = (member: Member, video: Video): boolean =>
  isOwn(member, video) ||
  (video.data.type !== 'camera' &&
    !!deviceMembers.find(
      (it) =>
        it.is_active &&
        it.data.member_uuid === member.uuid &&
        it.data.parent_device_member_uuid === video.data.device_member_uuid &&
        it.created <= video.data.start_time,
    ));

/** A video as answers show it; `origin` is the address under which the caller reached this server. */
export function videoView(video: Video, origin: string, isFavourite: boolean) {
  const isDone = isReady(video);
  const { url, sprite } = video.data;
  return face(video, {
    state: isDone ? ('finish' as const) : video.hidden.pending,
    // Downloads and shared links use it as it is.
    url: isDone ? `${origin}/cdn/${url}` : '',
    sprite: isDone ? sprite : '',
    is_collect: isFavourite,
  });
}

/** The highlight of a meal, which begins with it. None is left of long ago. */
export function filmMeal(meal: Eating): void {
  const { device_uuid, device_member_uuid, pet_uuid, weight, start_time } = meal.data;
  const pet = pets.get(pet_uuid);
  // Never on the first moment of a day, which is also the last one of the day before.
  const start = momentOf(start_time) + 1;
  if (Date.now() - start > KEPT_FOR) return;
  const waits = meal.id % SUBMITTED_EVERY === 0 && Date.now() - start < DAY / 2;
  const video = keepVideo('interest', start, clipOf(pet, start_time, meal.id), {
    device_uuid,
    member_uuid: deviceMembers.get(device_member_uuid)?.data.member_uuid ?? '',
    device_member_uuid,
    summary: `${pet?.data.name ?? '宠物'}进食了${weight}克`,
    pending: waits ? 'to_comment' : 'uploading',
    ready_at: waits ? null : momentOf(meal.data.end_time) + MAKING,
  });
  eatings.update(meal, { data: { video_uuid: video.uuid } });
}

/** What a member recorded on the live page. */
export function keepRecording(
  { uuid, data }: DeviceMember,
  from: number,
  to: number,
  clip: Clip = clipOfLength((to - from) / SECOND),
): void {
  keepVideo('camera', from, clip, {
    device_uuid: data.device_uuid,
    member_uuid: data.member_uuid,
    device_member_uuid: uuid,
    summary: '',
    pending: 'uploading',
    ready_at: to + MAKING,
  });
}

type Circumstances = Pick<Video['data'], 'member_uuid' | 'device_member_uuid' | 'summary'> &
  Omit<Video['hidden'], 'seen_by'>;

function keepVideo(
  type: 'interest' | 'camera',
  start: number,
  clip: Clip,
  { member_uuid, device_member_uuid, summary, ...hidden }: Circumstances,
): Video {
  const [start_time, end_time] = [chinaTime(start), chinaTime(start + clip.duration * SECOND)];
  return videos.create(
    { type, start_time, end_time, ...clip, member_uuid, device_member_uuid, summary },
    { created: start_time, hidden: { ...hidden, seen_by: [] } },
  );
}

/** Everybody's favourites go with a video; its meal keeps the grams. */
export function removeVideo(video: Video): void {
  store.transaction(() => {
    for (const it of collects.all(({ data }) => data.video_uuid === video.uuid)) collects.remove(it);
    const meal = eatings.find(({ data }) => data.video_uuid === video.uuid);
    if (meal) eatings.update(meal, { data: { video_uuid: '' } });
    videos.remove(video);
    for (const key of [video.data.url, video.data.poster, video.data.sprite]) dropFile(key);
  });
}

/** When its owner gives a device away, they keep the highlights; of a demo device nothing stays. */
export function forgetVideos(device: Device): void {
  const gone = device.data.device_type === 'virtual' ? ['cycle', 'interest'] : ['cycle'];
  videos
    .all(({ data, hidden }) => hidden.device_uuid === device.uuid && gone.includes(data.type))
    .forEach(removeVideo);
}
