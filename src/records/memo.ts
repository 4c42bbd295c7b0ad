import { type Category } from './category';
import { type ListedPet } from './pet';
import { type ServerRecord } from './record';

export const memoCycles = {
  none: '不重复',
  day: '每天重复',
  week: '每周重复',
  month: '每月重复',
  three_month: '每三月重复',
} as const;

/** By how many days ahead a memo is announced. */
export const memoNotices = { '0': '不提前', '1': '提前一天', '3': '提前三天', '7': '提前七天' } as const;

/** One occurrence of a memo. */
export interface MemoData {
  /** What is deleted with it: the server's choice. */
  note_uuid: string;
  /** Kind of memo. */
  category_uuid: string;
  category_uuid__toone: Category | null;
  /** `2024-03-07T00:00:00.000` */
  start_date: string;
  /** `2024-03-07T08:05:00.000` */
  start_time: string;
  cycle: keyof typeof memoCycles;
  notify: keyof typeof memoNotices;
  remark: string;
  pet_uuids: string[];
  pet_uuids__manytomany: (ListedPet | null)[];
  is_finish: boolean;
}
export type Memo = ServerRecord<MemoData>;
