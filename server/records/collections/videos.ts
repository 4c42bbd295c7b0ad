import { type CollectData, type VideoData } from '#/records';

import { collection, type Row } from '../collection';

/** Whose video it is: the device's owner, or who recorded it. `url` is the key of its file. */
export type Video = Row<Omit<VideoData, 'state' | 'is_collect'>, VideoSecrets>;
interface VideoSecrets {
  device_uuid: string;
  /** What it is until it is ready: being made, waiting to be submitted, submitted. */
  pending: Exclude<VideoData['state'], 'finish'>;
  /** Null while it waits for its member. */
  ready_at: number | null;
  /** Members who have looked at the highlights since it was made. */
  seen_by: readonly string[];
}

/** A member's favourite: one record for each pair, kept when it is switched off. `created` is when it was last switched on. */
export type Collect = Row<Omit<CollectData, 'video_uuid__toone'>>;

export const videos = collection<Video>('video');
export const collects = collection<Collect>('collect');
