import { type Collect, type Video, type VideoData } from '../video';
import { type Call, type None } from './call';
import { type List, type ListArguments, type Listed } from './list';

export interface VideoFunctions {
  /** Submits a highlight that waits for it. */
  'comment.aicheck_all_frame': Call<{ video_uuid: string }>;
  /** Makes a video a favourite, or no favourite any more. */
  'video.add_delete_video': Call<{ video_uuid: string }, { object: Collect }>;
  'video.delete': Call<{ id: number }>;
  /** Today's finished highlights of a device; `meta.total_count` of them the member has not seen yet. */
  'video.get_today_video_count': Call<{ device_member_uuid: string }, Listed<Video>>;
  /** The member's own recordings: those being made, and the finished ones. */
  'video.get_user_camera_video': Call<None, { uploads: Video[]; objects: Video[] }>;
  'video.get_user_collect_video': List<Collect>;
  /** The member's favourites, without the videos. */
  'collect.user_list': List<Collect>;
  /** Facts about the phone, for the maker's own use. */
  'motion_admin.debug_data': Call<{ data: { constants: Record<string, unknown> } }>;
  /** `collect_status` asks for `is_collect`. */
  'video.list': Call<ListArguments<VideoData> & { collect_status?: true }, Listed<Video>>;
  /** The member has seen these highlights. */
  'video.multi_update_check_state': Call<HighlightOwner & { is_check: true }>;
  /** Highlights of each day that has any, by YYYY-MM-DD. */
  'video.week_agg': Call<HighlightOwner, { aggs: { agg1: Record<string, number> } }>;
}

/** Whose highlights: a member's own, or those of a device. */
export type HighlightOwner = { member_uuid: string } | { device_member_uuid: string };
