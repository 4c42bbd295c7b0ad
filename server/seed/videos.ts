/*
 * Adds loops, recordings and favourites to the highlights that are already stored. The owner's
 * highlights are read once, newest first, and shared by two steps. States must be set before
 * favourites are picked, since only finished videos can be chosen.
 */
import {
  chinaDay,
  chinaTime,
  collects,
  DAY,
  deviceMembers,
  devices,
  type Member,
  type Video,
  videos,
} from '../records';
import { keepLoops, keepRecording } from '../videos';
import { type People } from './accounts';

const MINUTE = 60_000;

/** What the cameras kept beside the highlights, which came with the meals. */
export function seedVideos({ owner, family }: People): void {
  const now = Date.now();
  for (const id of ['KSO01A0001', 'KSO01A0003']) {
    keepLoops(
      devices.find(({ data }) => data.device_id === id)!,
      0,
      now,
    );
  }
  const filmed = videos
    .all(({ data }) => data.type === 'interest' && data.member_uuid === owner.uuid)
    .sort((one, other) => (one.data.start_time < other.data.start_time ? 1 : -1));
  showEveryState(filmed);
  seedRecordings(owner);
  seedFavourites(owner, family, filmed);
}

/** Of today's, the last one is still being made, the one before waits to be submitted. */
function showEveryState(filmed: readonly Video[]): void {
  // Shortly after midnight in China there may be one video of today or none, hence the checks
  // below.
  const [last, before, ...rest] = filmed.filter(({ data }) => data.start_time.startsWith(chinaDay()));
  // It becomes ready 45 seconds after seeding.
  if (last) videos.update(last, { hidden: { pending: 'uploading', ready_at: Date.now() + MINUTE * 0.75 } });
  // Without a ready time it does not count as finished in seedFavourites.
  if (before) videos.update(before, { hidden: { pending: 'to_comment', ready_at: null } });
  for (const video of rest) videos.update(video, { hidden: { ready_at: 0 } });
}

function seedRecordings(owner: Member): void {
  const membership = deviceMembers.find(
    ({ data }) => data.member_uuid === owner.uuid && data.device_id === 'KSO01A0001',
  )!;
  // How long ago each recording starts, in milliseconds, and its length in seconds: the first
  // began six days ago and lasts 21 seconds.
  const recordings = [
    [6 * DAY, 21],
    [2 * DAY, 9],
    [DAY, 31],
    [MINUTE, 14],
  ] as const;
  for (const [ago, seconds] of recordings) {
    const from = Date.now() - ago;
    keepRecording(membership, from, from + seconds * 1000);
  }
}

/** Seven for the owner, two for the family, one of them in common. */
function seedFavourites(owner: Member, family: Member, filmed: readonly Video[]): void {
  const finished = filmed.filter(({ hidden }) => hidden.ready_at !== null && hidden.ready_at <= Date.now());
  // Places count from the newest finished video, and place 5 is the one both members share. A
  // place beyond the end of the list is skipped, so fewer videos mean fewer favourites. The dates
  // step back by 0.3 days: the first is 7.2 hours old, the owner's seventh 2.1 days.
  const keep = (member: Member, places: readonly number[]) =>
    places.forEach((place, index) => {
      const video = finished[place];
      if (!video) return;
      const created = chinaTime(Date.now() - (index + 1) * DAY * 0.3);
      collects.create({ video_uuid: video.uuid, member_uuid: member.uuid, active: true }, { created });
    });
  keep(owner, [2, 5, 9, 14, 22, 31, 47]);
  keep(family, [5, 7]);
}
