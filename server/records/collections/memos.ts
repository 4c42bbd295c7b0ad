import { type MemoData } from '#/records';

import { collection, type Row } from '../collection';

/** One occurrence of a memo; inactive once two later ones have come. */
export type Memo = Row<
  Omit<MemoData, 'category_uuid__toone' | 'pet_uuids__manytomany'> & { member_uuid: string },
  {
    /** The first occurrence, from which the days of all are counted. */
    first_time: string;
    announced: boolean;
    /** The occurrence before it; empty for the first one. */
    former: string;
  }
>;

export const memos = collection<Memo>('memorandum');
