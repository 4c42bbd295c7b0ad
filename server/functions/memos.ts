import { memoCycles, memoNotices } from '#/records';

import { categories, face, listAnswer, type Memo, memos, pets } from '../records';
import { finish, writeMemo } from '../memos';
import { listedPet } from './pets';
import {
  day,
  forMembers,
  type Functions,
  list,
  listArguments,
  oneOf,
  record,
  Refusal,
  refusals,
  text,
  timeOfDay,
} from './registry';

const keysOf = <Key extends string>(texts: Readonly<Record<Key, string>>) => Object.keys(texts) as Key[];
const cycleOf = oneOf(...keysOf(memoCycles));
const noticeOf = oneOf(...keysOf(memoNotices));

function memoView(memo: Memo) {
  const category = categories.get(memo.data.category_uuid);
  return face(memo, {
    category_uuid__toone: category ? face(category) : null,
    pet_uuids__manytomany: memo.data.pet_uuids.flatMap((uuid) => {
      const pet = pets.get(uuid);
      return pet ? [listedPet(pet)] : [];
    }),
  });
}

export const memoFunctions: Functions = {
  'memorandum.create': forMembers({ formData: record }, ({ formData }, { member }) => {
    // The day comes alone, or as a time at which it begins.
    const date = day(text(formData.start_date).slice(0, 10));
    const time = timeOfDay(formData.start_time);
    const category_uuid = text(formData.category_uuid);
    const pet_uuids = [...new Set(list(formData.pet_uuids).map(text))];
    const isKnown = categories.get(category_uuid)?.data.type === 'todo';
    const areOwn = pet_uuids.every((uuid) => pets.get(uuid)?.data.member_uuid === member.uuid);
    if (!isKnown || !areOwn) throw new Refusal(refusals.badArgument);
    writeMemo(date, time, {
      member_uuid: member.uuid,
      category_uuid,
      cycle: cycleOf(formData.cycle),
      notify: noticeOf(formData.notify),
      remark: text(formData.remark),
      pet_uuids,
    });
  }),

  'memorandum.user_list': forMembers(listArguments, ({ order_by = [], ...args }, { member }) =>
    listAnswer(
      memos.all(({ data }) => data.member_uuid === member.uuid).map(memoView),
      { ...args, order_by: [...order_by, 'data__start_time'] },
      { filters: ['is_active'] },
    ),
  ),

  'memorandum.user_accomplish': forMembers({ uuid: text }, ({ uuid }, { member }) => {
    const memo = memos.get(uuid);
    if (memo?.data.member_uuid !== member.uuid) throw new Refusal(refusals.forbidden);
    finish(memo);
  }),

  'memorandum.delete': forMembers({ note_uuid: text }, ({ note_uuid }, { member }) => {
    const occurrences = memos.all(({ data }) => data.note_uuid === note_uuid);
    if (occurrences.some(({ data }) => data.member_uuid !== member.uuid))
      throw new Refusal(refusals.forbidden);
    for (const memo of occurrences) memos.remove(memo);
  }),
};
