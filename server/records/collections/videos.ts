import { collection, type Row } from '../collection';

export type Video = Row<VideoData, VideoSecrets>;
interface VideoData {
  /** Highlight of a meal, loop recording, recording that a member made. */
  type: 'interest' | 'cycle' | 'camera';
  start_time: string;
  end_time: string;
  /** Seconds. */
  duration: number;
  summary: string;
  poster: string;
  /** Key of the file. */
  url: string;
  /** Key of the sheet of thumbnails; empty for none. */
  sprite: string;
  /** Whose video it is: the device's owner, or who recorded it. */
  member_uuid: string;
  device_member_uuid: string;
}
interface VideoSecrets {
  device_uuid: string;
  /** What it is until it is ready: being made, waiting to be submitted, submitted. */
  pending: 'uploading' | 'to_comment' | 'commenting';
  /** Null while it waits for its member. */
  ready_at: number | null;
  /** Members who have looked at the highlights since it was made. */
  seen_by: readonly string[];
}

/** A member's favourite: one record for each pair, kept when it is switched off. `created` is when it was last switched on. */
export type Collect = Row<{ video_uuid: string; member_uuid: string; active: boolean }>;

export const videos = collection<Video>('video');
export const collects = collection<Collect>('collect');
