import { type AppConfig } from '../config';
import { type Member, type MemberData } from '../member';
import { type Firmware, type Version } from '../version';
import { type Call, type None } from './call';
import { type List } from './list';

export interface AccountFunctions {
  /** Asks for the deletion of the account; people decide about it. */
  'accountdelete_admin.create': Call<{ remark: string }>;
  'auto_group_feedback.create': Call<{
    formData: {
      content: string;
      /** Stored keys. */
      images: string[];
      mobile: string;
      member_uuid: string;
      siteuser_id: number;
    };
  }>;
  'config.get': Call<None, { object: AppConfig }>;
  /** Before each sign-in by code. */
  'member.check_mobile_get_pwd': Call<{ mobile: string }>;
  'member.get_create_member': Call<None, { object: Member }>;
  /** An account for a WeChat user without a phone number. */
  'member.login_by_nothing': Call<None, { username: string; password: string }>;
  'member.update': Call<{
    id: number;
    formData: Partial<
      Pick<
        MemberData,
        'nickname' | 'avatar' | 'mobile' | 'password' | 'mobile_platform' | 'version' | 'virtual_play'
      >
    >;
  }>;
  /** For the account with this mobile number; without one, the first password of whoever is signed in. */
  'member.update_pwd': Call<{ password: string; username?: string }, { member: Member }>;
  'version.list': List<Version, Version['data'] & Firmware['data'] & { order: number }>;
}
