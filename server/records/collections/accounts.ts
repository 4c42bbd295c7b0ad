import { collection, type Row } from '../collection';

/** One installed app, and who is signed in on it. Its `uuid` is no secret and proves nothing. */
export type Installation = Row<InstallationData, InstallationSecrets>;
interface InstallationData {
  siteuser_id: number | null;
}
interface InstallationSecrets {
  /** Digest of the present login token; null while nobody is signed in. */
  token: string | null;
  /** Tokens before it, which go on counting for a while. */
  replaced: readonly { token: string; until: number }[];
  /** WeChat user who authorised here and waits for an account. */
  appuser: { uuid: string; until: number } | null;
  /** Mobile numbers proved by a code here, each for one use. */
  confirmed: { mobile: string; purpose: CodePurpose; until: number }[];
}
/**
 * What a code is for: to sign in, to set a password, to tie a number to an account, or to join a partner's staff. One that was
 * asked for without a purpose serves any.
 */
export type CodePurpose = 'login' | 'password' | 'number' | 'staff' | 'any';

/** Who signs in. */
export type Siteuser = Row<{ mobile: string | null }, SiteuserSecrets>;
interface SiteuserSecrets {
  username: string | null;
  /** Salted hash. */
  password: string | null;
  /** False for the password that the server made for an account without a number. */
  password_chosen: boolean;
  /** Cents. */
  money: number;
}

/** The profile of a site user: one each. */
export type Member = Row<MemberData>;
export interface MemberData {
  siteuser_id: number;
  nickname: string;
  avatar: string;
  mobile_platform?: string;
  version?: string;
  virtual_play?: boolean;
  /** The partner's shop to which the member belongs, and as what. */
  service_agency_uuid?: string;
  role_uuid?: string;
}

type Appuser = Row<{ nickname: string; headimgurl: string }, { openid: string; siteuser_id: number | null }>;

export const installations = collection<Installation>('installation');
export const siteusers = collection<Siteuser>('siteuser');
export const members = collection<Member>('member');
export const appusers = collection<Appuser>('appuser');
