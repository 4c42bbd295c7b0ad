import { type Named } from './partner';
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
  /** In the back office of the partner's shop to which the member belongs. */
  role_uuid?: string;
  role_uuid__toone?: Named | null;
  service_agency_uuid?: string;
  service_agency_uuid__toone?: Named | null;
}
export type Member = ServerRecord<MemberData>;

/** Stands for the name of a member who has not chosen one. */
export const NAMELESS = 'Drowsel友';

/** What tells a member from others, also without a name. */
export const memberName = ({ nickname, mobile = '' }: Partial<Pick<MemberData, 'nickname' | 'mobile'>>) =>
  nickname || `${NAMELESS}${mobile}`;

/** The digits of a mobile number as it was typed or pasted: "+86 138 0000 0004" too. */
export const phoneDigits = (typed: string) => typed.replace(/^\s*(\+|00)86/, '').replace(/\D/g, '');

/** The digits of a code that a text message brought, as it was typed or pasted. */
export const codeDigits = (typed: string) => typed.replace(/\D/g, '').slice(0, 6);

/** All that is asked of a number by which somebody is found. Who signs in with one learns sooner that it can't be. */
export const isElevenDigits = (number: string) => /^1\d{10}$/.test(number);

export const isMobile = (number: string) => /^1[3-9]\d{9}$/.test(number);

/** A member as others find them; "blank.png" stands for no picture. */
export type FoundMember = ServerRecord<
  Pick<MemberData, 'nickname' | 'avatar' | 'mobile' | 'role_uuid__toone'>
>;

/** First three and last four digits of a mobile number; nothing for none. */
export const maskMobile = (number: string) => number && `${number.slice(0, 3)}****${number.slice(7, 11)}`;

/** Unread messages by kind. */
export interface UserMessages {
  count_aggs: { type1_count?: number; type2_count?: number; type3_count?: number };
}
