import { type ServerRecord } from './record';

export interface VideoData {
  /** Highlight of a meal, loop recording, recording that a member made on the live page. */
  type: 'interest' | 'cycle' | 'camera';
  /** Being made; waiting to be submitted by its member, and submitted; ready. */
  state: 'uploading' | 'to_comment' | 'commenting' | 'finish';
  start_time: string;
  end_time: string;
  /** Whole seconds. */
  duration: number;
  summary: string;
  /** Stored key; "blank.png" for none. */
  poster: string;
  /** Whole address of the file, once the video is ready. */
  url: string;
  /** Stored key of the sheet of thumbnails, once the video is ready; empty for none. */
  sprite: string;
  member_uuid: string;
  device_member_uuid: string;
  /** A favourite of the signed-in member; not every answer tells. */
  is_collect?: boolean;
}
export type Video = ServerRecord<VideoData>;

/** A member's favourite of one video. */
export interface CollectData {
  video_uuid: string;
  member_uuid: string;
  active: boolean;
  /** The video itself, in the list of favourites. */
  video_uuid__toone?: Video;
}
export type Collect = ServerRecord<CollectData>;
