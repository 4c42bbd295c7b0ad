import { type ServerRecord } from './record';

export interface AudioClipData {
  /** "system": there from the start; "customer": recorded by the member. */
  type: 'system' | 'customer';
  /** Of the stored file. */
  name: string;
  /** Whole address of the file. */
  url: string;
  display_name: string;
  /** Stored key of a picture. */
  icon: string;
  bg_color: string;
  /** Seconds. */
  duration: number;
  order: number;
  device_member_uuid: string;
}

/** A sound that a member can have a feeder play. */
export type AudioClip = ServerRecord<AudioClipData>;
