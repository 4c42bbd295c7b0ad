import { type AudioClipData } from '#/records';

import { collection, type Row } from '../collection';

/** A sound that a member keeps for one of their feeders. `url` is the key of its file. */
export type AudioClip = Row<AudioClipData>;

export const audioClips = collection<AudioClip>('audio');
