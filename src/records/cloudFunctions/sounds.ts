import { type AudioClip } from '../audioClip';
import { type Listed } from './reply';

export interface SoundFunctions {
  'audio.list': Listed<AudioClip>;
  'audio.create': unknown;
  'audio.update': unknown;
  'audio.delete': unknown;
  'audio.bulk_edit_order': unknown;
}
