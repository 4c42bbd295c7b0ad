/*
 * Lets a member list, add, rename, delete and sort the sounds of their own feeder. A clip belongs
 * to a membership and not to a member, so access is decided by own, which ownClip reaches through
 * the clip's device_member_uuid. A new clip refers to a file that is already among the stored
 * ones, and its length is measured before the record is made.
 */
import path from 'node:path';

import { uploadFolder } from '../base/files';
import {
  forMembers,
  type Functions,
  listArguments,
  listOf,
  number,
  recordOf,
  Refusal,
  refusals,
  type SignedIn,
  text,
} from '../base/registry';
import {
  type AudioClip,
  audioClips,
  type DeviceMember,
  deviceMembers,
  face,
  listAnswer,
  storedFiles,
} from '../records';
import { clipsOf } from '../feeder/sounds';
import { recording } from '../feeder/speaker';
import { RATE } from '../media/wav';

/** The caller's own membership: nobody else's clips can be seen or changed. */
function own({ member }: SignedIn, uuid: unknown): DeviceMember {
  // The uuid may come straight from a filter, hence the unknown type. A missing, an inactive and a
  // foreign membership are refused alike.
  const membership = deviceMembers.get(uuid);
  if (!membership?.is_active || membership.data.member_uuid !== member.uuid) {
    throw new Refusal(refusals.forbidden);
  }
  return membership;
}

function ownClip(caller: SignedIn, id: number): AudioClip {
  const clip = audioClips.byId(id);
  // An unknown clip gets a message of its own, unlike one that belongs to somebody else.
  if (!clip) throw new Refusal(refusals.missing);
  own(caller, clip.data.device_member_uuid);
  return clip;
}

function nameIn({ display_name }: { display_name: string }): string {
  // The trimmed name is what gets stored, so a name of spaces alone is refused.
  const name = display_name.trim();
  if (!name) throw new Refusal('请输入音效名称');
  return name;
}

/** Length of an uploaded sound, 0 when it tells none; nothing when the file is no sound. */
async function secondsOf(key: string): Promise<number | undefined> {
  // Loaded when a sound is first measured and not at start; Node keeps the module after that.
  const { parseFile } = await import('music-metadata');
  // What a browser writes while it records need not tell its length, and Firefox's WebM is too much for the library.
  const format = await parseFile(path.join(uploadFolder(), key), { duration: true }).then(
    (file) => file.format,
    () => undefined,
  );
  // Without a length from the library, the decoded recording is measured: one that is 3 * RATE
  // long lasts 3 seconds. A length of 0 from the library is kept, as ?? replaces only null and
  // undefined.
  const seconds = format?.duration ?? recording(key).length / RATE;
  // A length of 0 passes only if the library saw audio in the file; otherwise the file counts as
  // no sound.
  return seconds || format?.hasAudio ? seconds : undefined;
}

const recordingForm = { name: text, url: text, display_name: text, icon: text, bg_color: text };

export const soundFunctions = {
  'audio.list': forMembers(listArguments, ({ filters = {}, ...args }, caller) => {
    const membership = own(caller, filters.data__device_member_uuid);
    // Records keep only the key of the file. The full url is built for each request from the
    // origin the caller uses.
    const items = clipsOf(membership).map((clip) =>
      face(clip, { url: `${caller.origin}/cdn/${clip.data.url}` }),
    );
    // The filters were taken out to read the membership and are put back here. Clips with the same
    // order come newest first.
    return listAnswer(
      items,
      { filters, ...args },
      {
        filters: ['is_active', 'data__device_member_uuid'],
        order: ['data__order__float', '-id'],
      },
    );
  }),

  'audio.create': forMembers(
    { formData: recordOf(recordingForm), device_member_uuid: text },
    async ({ formData, device_member_uuid }, caller) => {
      // Ownership and name are checked before the file is read and measured, which is the slow
      // part.
      const membership = own(caller, device_member_uuid);
      const display_name = nameIn(formData);
      // A url that ends in '/cdn/a.webm' gives 'a.webm'; one without '/cdn/' gives undefined.
      const [, key] = formData.url.split('/cdn/');
      // The key from the url is only compared. The path is built from the stored record, so a key
      // that was not uploaded never reaches the disk.
      const file = storedFiles.find(({ data }) => data.key === key);
      const duration = file && (await secondsOf(file.data.key));
      // Compares with undefined because a duration of 0 is allowed.
      if (!file || duration === undefined) throw new Refusal('音频上传失败，请重新录制');
      // The new clip goes to the end: after the orders 0, 1 and 4 it gets 5. Without clips, the -1
      // makes it 0.
      audioClips.create({
        device_member_uuid,
        type: 'customer',
        name: formData.name,
        url: file.data.key,
        display_name,
        icon: formData.icon,
        bg_color: formData.bg_color,
        duration,
        order: Math.max(-1, ...clipsOf(membership).map(({ data }) => data.order)) + 1,
      });
    },
  ),

  'audio.update': forMembers(
    { id: number, formData: recordOf({ display_name: text }) },
    ({ id, formData }, caller) => {
      const clip = ownClip(caller, id);
      // System sounds cannot be renamed, though audio.delete and audio.bulk_edit_order do not make
      // this distinction.
      if (clip.data.type === 'system') throw new Refusal(refusals.forbidden);
      audioClips.update(clip, { data: { display_name: nameIn(formData) } });
    },
  ),

  'audio.delete': forMembers({ id: number }, ({ id }, caller) => audioClips.remove(ownClip(caller, id))),

  'audio.bulk_edit_order': forMembers({ ids: listOf(number) }, ({ ids }, caller) => {
    // One may just have been deleted on another phone.
    const clips = ids.filter(audioClips.byId);
    // Positions are counted after the missing clips have been left out: of 7, 9 and 4 with 9 gone,
    // 7 gets 0 and 4 gets 1. Without that filter, ownClip would refuse the call at the missing
    // one.
    clips.forEach((id, order) => audioClips.update(ownClip(caller, id), { data: { order } }));
  }),
} satisfies Functions;
