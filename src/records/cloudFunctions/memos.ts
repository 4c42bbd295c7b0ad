import { type Memo } from '../memo';
import { type Listed } from './reply';

export interface MemoFunctions {
  'memorandum.create': unknown;
  /** Deletes all occurrences of a memo. */
  'memorandum.delete': unknown;
  'memorandum.user_accomplish': unknown;
  'memorandum.user_list': Listed<Memo>;
}
