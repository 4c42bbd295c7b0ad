import { type AudioClip, type AudioClipData } from '#/records';
import { type DeviceState } from '#/runtime/devicePage';
import { type StoreAction } from '#/runtime/store';

/** A clip in the list; the mark is for deletion. */
export type ListedClip = AudioClip & { is_select: boolean };
type ClipForm = Pick<AudioClipData, 'name' | 'url' | 'type' | 'icon' | 'display_name' | 'bg_color'>;

export interface State extends DeviceState {
  audio_list: ListedClip[];
  /** The list has come, though it may be empty. */
  ready: boolean;
  mode: 'preview' | 'edit';
  record_pop: boolean;
  recording: boolean;
  record_seconds: number;
  /** The clip whose name is typed. */
  formData: ClipForm;
  namePop: boolean;
  editPop: boolean;
  /** The clip that was tapped; nothing while a new one is made. */
  currentItem: AudioClip | null;
  playing: boolean;
}
export type Action = StoreAction<State>;

export const newClip = (): ClipForm => ({
  name: '',
  url: '',
  type: 'customer',
  icon: 'sound-clip-own.webp',
  display_name: '',
  bg_color: 'rgb(33,150,243)',
});
