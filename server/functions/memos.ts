/*
 * Lets members write, list, finish and delete their own memos. Input is checked against memoForm,
 * then writeMemo and finish of the memo clock do the writing that concerns repetition. Lists hold
 * the member's own memos, with category and pets filled in, and the start time is added as the
 * last sort key, so that memos of one day stand in order.
 */
import { memoCycles, memoNotices } from '#/records';

import {
  BadArgument,
  day,
  forMembers,
  type Functions,
  listArguments,
  listOf,
  oneOf,
  recordOf,
  Refusal,
  refusals,
  text,
  timeOfDay,
} from '../base/registry';
import { categories, face, listAnswer, type Memo, memos, pets } from '../records';
import { listedPet } from './pets';
import { finish, writeMemo } from './memoClock';

/**
 * Object.keys is typed as plain strings; the cast keeps the exact names, so that oneOf can narrow
 * to them.
 */
const keysOf = <Key extends string>(texts: Readonly<Record<Key, string>>) => Object.keys(texts) as Key[];

/**
 * A start_date such as "2027-02-01T00:00:00.000" is cut to its first ten characters before day
 * checks it.
 */
const memoForm = {
  /** Alone, or as a time at which it begins. */
  start_date: (value: unknown) => day(text(value).slice(0, 10)),
  start_time: timeOfDay,
  category_uuid: text,
  cycle: oneOf(...keysOf(memoCycles)),
  notify: oneOf(...keysOf(memoNotices)),
  remark: text,
  pet_uuids: listOf(text),
};

function memoView(memo: Memo) {
  const category = categories.get(memo.data.category_uuid);
  return face(memo, {
    category_uuid__toone: category ? face(category) : null,
    pet_uuids__manytomany: memo.data.pet_uuids.flatMap((uuid) => {
      // A pet that no longer exists is left out, whereas a missing category becomes null.
      const pet = pets.get(uuid);
      return pet ? [listedPet(pet)] : [];
    }),
  });
}

export const memoFunctions = {
  'memorandum.create': forMembers({ formData: recordOf(memoForm) }, ({ formData }, { member }) => {
    const { start_date, start_time, ...memo } = formData;
    // The phone may still list a pet that another one has deleted.
    const pet_uuids = [...new Set(memo.pet_uuids)].filter((uuid) => pets.get(uuid));
    // An unknown category gives undefined here and is refused like one of another type.
    if (categories.get(memo.category_uuid)?.data.type !== 'todo')
      throw new BadArgument(['formData', 'category_uuid']);
    // Deleted pets are filtered out by now, so this fails only for a pet of someone else. An empty
    // list passes.
    if (!pet_uuids.every((uuid) => pets.get(uuid)?.data.member_uuid === member.uuid))
      throw new BadArgument(['formData', 'pet_uuids']);
    writeMemo(start_date, start_time, { ...memo, member_uuid: member.uuid, pet_uuids });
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
    // A memo that does not exist is refused in the same way as another member's.
    if (memo?.data.member_uuid !== member.uuid) throw new Refusal(refusals.forbidden);
    finish(memo);
  }),

  'memorandum.delete': forMembers({ note_uuid: text }, ({ note_uuid }, { member }) => {
    const memo = memos.find(({ data }) => data.note_uuid === note_uuid);
    // Deleting what is already gone counts as done, so a repeated request does no harm.
    if (!memo) return;
    if (memo.data.member_uuid !== member.uuid) throw new Refusal(refusals.forbidden);
    // Only the latest row of a repeating memo still has its cycle. Removing that one ends the
    // repetition; removing an earlier one does not.
    memos.remove(memo);
  }),
} satisfies Functions;
