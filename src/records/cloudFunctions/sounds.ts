/*
 * Types the calls that list, add, rename, delete and reorder a feeder's sound clips; once a clip
 * exists, `display_name` is the only field that `audio.update` accepts.
 */
import { type AudioClip, type AudioClipData } from '../audioClip';
import { type Call } from './call';
import { type List } from './list';

export interface SoundFunctions {
  'audio.list': List<AudioClip>;
  'audio.create': Call<{
    formData: Pick<AudioClipData, 'name' | 'url' | 'type' | 'icon' | 'display_name' | 'bg_color'>;
    device_member_uuid: string;
  }>;
  'audio.update': Call<{ id: number; formData: { display_name: string } }>;
  'audio.delete': Call<{ id: number }>;
  /** All clips of a feeder, in their new order. */
  'audio.bulk_edit_order': Call<{ ids: number[] }>;
}
