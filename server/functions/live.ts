/*
 * Serves the live page of a feeder: its stream, the camera switch, sounds, photos and recordings.
 * Handlers turn a membership or a device id into a device through seeing, commanded or allow, and
 * then pass it on to the camera, speaker or keeper modules. Starting a stream can be awaited by
 * the caller or left to run alone, and failures are treated differently in the two cases.
 */
import { forMembers, type Functions, maybe, oneOf, recordOf, Refusal, text, truth } from '../base/registry';
import { type Device, type DeviceMember } from '../records';
import { askForStream } from '../feeder/camera/live';
import { startRecording, stopRecording } from '../feeder/camera/recording';
import { takePhoto } from '../feeder/camera/stills';
import { announceChange } from '../feeder/events';
import { deviceOfId } from '../feeder/feeders';
import { touch } from '../feeder/keeper';
import { allow, deviceOfMembership } from '../feeder/memberships';
import { play } from '../feeder/speaker';
import { commanded, seeing } from './commands';
import { clipsOf } from '../feeder/sounds';

/** Sounds of the live page's buttons, which every feeder has. */
const BUTTON_SOUNDS = new Map([
  ['kai_guan_tou.pcm', { what: '开罐头', key: 'system-can.wav' }],
  ['su_liao_dai.pcm', { what: '塑料袋', key: 'system-bag.wav' }],
]);

/**
 * Looks among the button sounds first, so a clip of the same name is never reached through this
 * function. Clips are searched by their name but shown by display_name, and a name found in
 * neither place is refused.
 */
function soundOf(membership: DeviceMember, name: string): { what: string; key: string } {
  const clip = clipsOf(membership).find(({ data }) => data.name === name);
  const sound = BUTTON_SOUNDS.get(name) ?? (clip && { what: clip.data.display_name, key: clip.data.url });
  if (!sound) throw new Refusal('设备没有该音效');
  return sound;
}

/** Nobody waits for it. */
const startStream = (device: Device, quality = device.data.current_stream) =>
  void askForStream(device, quality).catch((error) => console.error('[camera]', error));

export const liveFunctions = {
  'mqtt.send_push_cmd': forMembers(
    { stream: oneOf('720p', '1080p', '2560p'), wait_resp: maybe(truth), device_member_uuid: text },
    ({ stream, wait_resp, device_member_uuid }, caller) => {
      const { device } = seeing(caller, deviceOfMembership(device_member_uuid), 'watch');
      // With wait_resp the promise is returned, so the caller gets the outcome, including a
      // failure. Without it startStream returns nothing at once, and a failure only goes to the
      // log.
      return wait_resp ? askForStream(device, stream) : startStream(device, stream);
    },
  ),

  /** The picture comes back by itself. */
  'mqtt.set_operate_device_camera': forMembers(
    { switchStatus: oneOf('on', 'off'), device_member_uuid: text },
    ({ switchStatus, device_member_uuid }, caller) => {
      const { device, feeder } = commanded(caller, deviceOfMembership(device_member_uuid));
      touch(feeder, (it) => {
        it.privacy = switchStatus === 'on';
      });
      // The bell depends on the device's own setting; the change is announced either way.
      if (device.data.switch_notify_status === 'on') play(device, '摄像头提示音', 'system-bell.wav');
      announceChange(device);
      // No quality is given, so startStream falls back to the device's current_stream. Switching
      // to 'on' asks for no stream.
      if (switchStatus === 'off') startStream(device);
    },
  ),

  'mqtt.send_media_play': forMembers(
    { audioName: text, device_member_uuid: text },
    ({ audioName, device_member_uuid }, caller) => {
      // The membership is needed besides the device, because clips are looked up by membership.
      const { device, membership } = commanded(caller, deviceOfMembership(device_member_uuid));
      const { what, key } = soundOf(membership, audioName);
      play(device, what, key);
    },
  ),

  'mqtt.send_keyframe_to_cos': forMembers(
    { device_member: recordOf({ uuid: text }) },
    async ({ device_member }, caller) => {
      // Here the membership's uuid comes inside a device_member record, not as a plain
      // device_member_uuid.
      const { device } = seeing(caller, deviceOfMembership(device_member.uuid));
      // The photo's key has to be there before the address can be built, and caller.origin makes
      // that address absolute.
      return { url: `${caller.origin}/cdn/${await takePhoto(device)}` };
    },
  ),

  /** Recordings name the feeder itself. */
  'tc_cloud_biz.create_record_task': forMembers({ device_id: text }, ({ device_id }, caller) =>
    startRecording({ ...seeing(caller, deviceOfId(device_id)), installation: caller.installation }),
  ),

  'tc_cloud_biz.stop_record_task': forMembers({ device_id: text }, ({ device_id }, caller) =>
    stopRecording({
      ...allow(caller, deviceOfId(device_id), 'control'),
      installation: caller.installation,
    }),
  ),
} satisfies Functions;
