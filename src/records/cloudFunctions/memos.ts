import { type Memo, type MemoData } from '../memo';
import { type Call } from './call';
import { type List } from './list';

export interface MemoFunctions {
  /** `start_date` is a day, alone or as the time at which it begins, `start_time` a time of day, `08:05`. */
  'memorandum.create': Call<{
    formData: Pick<
      MemoData,
      'category_uuid' | 'start_date' | 'start_time' | 'cycle' | 'notify' | 'remark' | 'pet_uuids'
    >;
  }>;
  /** Deletes all occurrences of a memo. */
  'memorandum.delete': Call<{ note_uuid: string }>;
  'memorandum.user_accomplish': Call<{ uuid: string }>;
  'memorandum.user_list': List<Memo>;
}
