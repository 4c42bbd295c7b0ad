import { collection, type Row } from '../collection';

/** A sound that a member keeps for one of their feeders. */
export type AudioClip = Row<{
  device_member_uuid: string;
  type: 'system' | 'customer';
  name: string;
  /** Key of the file. */
  url: string;
  display_name: string;
  icon: string;
  bg_color: string;
  /** Seconds. */
  duration: number;
  order: number;
}>;

export const audioClips = collection<AudioClip>('audio');
