/** The sounds that members have their feeders play: each membership keeps clips of its own. */
import { type AudioClip, audioClips, type DeviceMember } from '../records';

export const clipsOf = (membership: DeviceMember): AudioClip[] =>
  audioClips.all(({ data }) => data.device_member_uuid === membership.uuid);

const SYSTEM_CLIPS = [
  {
    name: 'system-can.wav',
    display_name: '开罐头',
    icon: 'sound-clip-can.webp',
    bg_color: '#FFD355',
    duration: 1.5,
  },
  {
    name: 'system-bag.wav',
    display_name: '塑料袋',
    icon: 'sound-clip-bag.webp',
    bg_color: '#FF9F5A',
    duration: 2,
  },
  {
    name: 'system-bell.wav',
    display_name: '铃铛',
    icon: 'sound-clip-bell.webp',
    bg_color: '#8FB8E8',
    duration: 2,
  },
];

/** What a new membership begins with. */
export function giveSystemClips(membership: DeviceMember): void {
  SYSTEM_CLIPS.forEach((clip, order) =>
    audioClips.create({
      ...clip,
      url: clip.name,
      type: 'system',
      order,
      device_member_uuid: membership.uuid,
    }),
  );
}

export const forgetClips = (membership: DeviceMember): void =>
  clipsOf(membership).forEach((clip) => audioClips.remove(clip));
