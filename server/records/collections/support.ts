import { collection, type Row } from '../collection';

/** What a member has told the maker. */
type Feedback = Row<{
  content: string;
  /** Keys of stored pictures. */
  images: string[];
  /** As typed: where the member would like to be called. */
  mobile: string;
  member_uuid: string;
  siteuser_id: number;
}>;

/** A member's wish that the account be deleted. */
type AccountDeletion = Row<{ remark: string; siteuser_id: number; state: 'todo' }>;

export const feedback = collection<Feedback>('feedback');
export const accountDeletions = collection<AccountDeletion>('accountdelete');
