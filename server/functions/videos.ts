import {
  type Caller,
  forAnyone,
  forMembers,
  type Functions,
  isSignedIn,
  listArguments,
  maybe,
  number,
  record,
  Refusal,
  refusals,
  type SignedIn,
  text,
  truth,
} from '../base/registry';
import {
  chinaDay,
  chinaTime,
  collects,
  deviceMembers,
  face,
  type ListArguments,
  listAnswer,
  type Member,
  type Video,
  videos,
} from '../records';
import { deviceOfMembership, ownMembership } from '../feeder/memberships';
import { savedSince } from '../shop/orders';
import { isOwn, isReady, maySee, removeVideo, videoView } from '../videos';

const SUBMISSION = 10_000;
const GONE = '该视频已过期';

/** Nobody finds more loop recordings than the owner's plan keeps. */
function isListed(member: Member, video: Video): boolean {
  if (video.data.type === 'cycle') {
    const owner = deviceMembers.get(video.data.device_member_uuid);
    if (!owner || video.data.start_time < savedSince(owner)) return false;
  }
  return maySee(member, video);
}

/** The owner's membership of a device that the caller is a member of, which stands in its videos. */
function filmedFor({ member }: SignedIn, membershipUuid: unknown): string | undefined {
  const device = deviceOfMembership(membershipUuid as string);
  return device && ownMembership(member, device) ? device.data.device_member_uuid : undefined;
}

/** Those of a device go with the share. */
const favouritesOf = (member: Member) =>
  collects.all(({ data }) => {
    if (!data.active || data.member_uuid !== member.uuid) return false;
    const video = videos.get(data.video_uuid);
    return !!video && maySee(member, video);
  });

/** Videos as this caller sees them. */
function shown(caller: Caller, found: readonly Video[]) {
  const favourites = isSignedIn(caller) ? favouritesOf(caller.member) : [];
  const uuids = new Set(favourites.map(({ data }) => data.video_uuid));
  return found.map((video) => videoView(video, caller.origin, uuids.has(video.uuid)));
}

const VIDEO_LIST = {
  filters: ['uuid', 'member_uuid', 'device_member_uuid', 'type', 'state', 'start_time'].map((name) =>
    name === 'uuid' ? name : `data__${name}`,
  ),
  order: ['-data__start_time'],
};

function listVideos(caller: Caller, { filters = {}, ...paging }: ListArguments) {
  const wanted = Object.fromEntries(Object.entries(filters).filter(([, value]) => (value ?? null) !== null));
  // Whoever knows its uuid was given the link.
  if (typeof wanted.uuid === 'string') {
    const video = videos.get(wanted.uuid);
    return listAnswer(shown(caller, video ? [video] : []), { ...paging, filters: wanted }, VIDEO_LIST);
  }
  const { data__member_uuid: memberUuid, data__device_member_uuid: membershipUuid } = wanted;
  const isOpen =
    isSignedIn(caller) &&
    Object.keys(wanted).length > 0 &&
    (memberUuid === undefined || memberUuid === caller.member.uuid);
  if (!isOpen) return listAnswer([], paging, VIDEO_LIST);
  if (membershipUuid !== undefined) wanted.data__device_member_uuid = filmedFor(caller, membershipUuid) ?? '';
  const found = videos.all((video) => isListed(caller.member, video));
  return listAnswer(shown(caller, found), { ...paging, filters: wanted }, VIDEO_LIST);
}

const whose = { member_uuid: maybe(text), device_member_uuid: maybe(text) };

/** The caller's own highlights, or the finished ones of a device. */
function highlights(
  caller: SignedIn,
  { member_uuid, device_member_uuid }: { member_uuid?: string; device_member_uuid?: string },
): Video[] {
  if (member_uuid !== undefined) {
    if (member_uuid !== caller.member.uuid) return [];
    return videos.all((video) => video.data.type === 'interest' && isOwn(caller.member, video));
  }
  const owner = filmedFor(caller, device_member_uuid);
  return videos.all(
    (video) =>
      video.data.type === 'interest' &&
      video.data.device_member_uuid === owner &&
      isReady(video) &&
      isListed(caller.member, video),
  );
}

export const videoFunctions = {
  'video.list': forAnyone(listArguments, (args, caller) => listVideos(caller, args)),

  'video.week_agg': forMembers(whose, (args, caller) => {
    const days: Record<string, number> = {};
    for (const { data } of highlights(caller, args)) {
      const day = data.start_time.slice(0, 10);
      days[day] = (days[day] ?? 0) + 1;
    }
    return { aggs: { agg1: days } };
  }),

  'video.get_today_video_count': forMembers({ device_member_uuid: text }, (args, caller) => {
    const today = highlights(caller, args).filter(({ data }) => data.start_time.startsWith(chinaDay()));
    const { objects, meta } = listAnswer(shown(caller, today), {}, VIDEO_LIST);
    const unseen = today.filter(({ hidden }) => !hidden.seen_by.includes(caller.member.uuid));
    return { objects, meta: { ...meta, total_count: unseen.length } };
  }),

  'video.multi_update_check_state': forMembers({ is_check: truth, ...whose }, (args, caller) => {
    const { uuid } = caller.member;
    for (const video of highlights(caller, args)) {
      const { seen_by } = video.hidden;
      if (!seen_by.includes(uuid)) videos.update(video, { hidden: { seen_by: [...seen_by, uuid] } });
    }
  }),

  'video.add_delete_video': forMembers({ video_uuid: text }, ({ video_uuid }, { member }) => {
    const video = videos.get(video_uuid);
    if (!video) throw new Refusal(GONE);
    if (!maySee(member, video)) throw new Refusal(refusals.forbidden);
    const former = collects.find(
      ({ data }) => data.video_uuid === video_uuid && data.member_uuid === member.uuid,
    );
    if (!former) {
      return { object: face(collects.create({ video_uuid, member_uuid: member.uuid, active: true })) };
    }
    const active = !former.data.active;
    return {
      object: face(collects.update(former, { data: { active }, ...(active && { created: chinaTime() }) })),
    };
  }),

  'video.get_user_collect_video': forMembers(listArguments, (args, { member, origin }) => {
    const found = favouritesOf(member).map((it) =>
      face(it, { video_uuid__toone: videoView(videos.get(it.data.video_uuid)!, origin, true) }),
    );
    return listAnswer(found, args, { filters: ['data__video_uuid', 'data__active'] });
  }),

  'collect.user_list': forMembers(listArguments, (args, { member }) =>
    listAnswer(
      favouritesOf(member).map((it) => face(it)),
      args,
      {
        filters: ['data__video_uuid', 'data__active'],
      },
    ),
  ),

  'motion_admin.debug_data': forAnyone({ data: record }, () => undefined),

  /** Has a highlight made that waited for it. */
  'comment.aicheck_all_frame': forMembers({ video_uuid: text }, ({ video_uuid }, { member }) => {
    const video = videos.get(video_uuid);
    if (!video) throw new Refusal(GONE);
    if (!isOwn(member, video)) throw new Refusal(refusals.forbidden);
    if (video.hidden.ready_at !== null) throw new Refusal('该视频已提交');
    videos.update(video, { hidden: { pending: 'commenting', ready_at: Date.now() + SUBMISSION } });
  }),

  'video.delete': forMembers({ id: number }, ({ id }, { member }) => {
    const video = videos.byId(id);
    if (!video) throw new Refusal(GONE);
    if (!isOwn(member, video)) throw new Refusal(refusals.forbidden);
    removeVideo(video);
  }),

  'video.get_user_camera_video': forMembers({}, (_, caller) => {
    const own = videos.all((video) => video.data.type === 'camera' && isOwn(caller.member, video));
    const { objects } = listAnswer(shown(caller, own), { limit: 0 }, VIDEO_LIST);
    return {
      uploads: objects.filter(({ data }) => data.state !== 'finish'),
      objects: objects.filter(({ data }) => data.state === 'finish'),
    };
  }),
} satisfies Functions;
