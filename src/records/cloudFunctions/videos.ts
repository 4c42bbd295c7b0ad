import { type Collect, type Video } from '../video';
import { type Listed } from './reply';

export interface VideoFunctions {
  'comment.aicheck_all_frame': unknown;
  'video.add_delete_video': { object: Collect };
  'video.delete': unknown;
  /** Today's finished highlights of a device; `meta.total_count` of them the member has not seen yet. */
  'video.get_today_video_count': Listed<Video>;
  /** The member's own recordings: those being made, and the finished ones. */
  'video.get_user_camera_video': { uploads: Video[]; objects: Video[] };
  'video.get_user_collect_video': Listed<Collect>;
  'video.list': Listed<Video>;
  'video.multi_update_check_state': unknown;
  /** Highlights of each day that has any, by YYYY-MM-DD. */
  'video.week_agg': { aggs: { agg1: Record<string, number> } };
}
