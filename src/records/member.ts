import { type ServerRecord } from './record';

/** The profile of a signed-in user. */
export interface MemberData {
  nickname: string;
  /** Stored key; empty for none. */
  avatar: string;
  mobile: string;
  /** True when the user has chosen a password. */
  password: true | '';
  siteuser_id: number;
  mobile_platform?: string;
  version?: string;
  /** Virtual experience: the home page then lists a demo device. */
  virtual_play?: boolean;
  role_uuid?: string;
  service_agency_uuid?: string;
}
export type Member = ServerRecord<MemberData>;

/** Stands for the name of a member who has not chosen one. */
export const NAMELESS = 'Drowsel友';

/** What tells a member from others, also without a name. */
export const memberName = ({ nickname, mobile }: Pick<MemberData, 'nickname' | 'mobile'>) =>
  nickname || `${NAMELESS}${mobile}`;

/** Unread messages by kind. */
export interface UserMessages {
  count_aggs: { type1_count?: number; type2_count?: number; type3_count?: number };
}
