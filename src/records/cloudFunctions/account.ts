import { type AppConfig } from '../config';
import { type Member } from '../member';
import { type Version } from '../version';
import { type Listed } from './reply';

export interface AccountFunctions {
  'accountdelete_admin.create': unknown;
  'auto_group_feedback.create': unknown;
  'config.get': { object: AppConfig };
  'member.check_mobile_get_pwd': unknown;
  'member.get_create_member': { object: Member };
  'member.login_by_nothing': { username: string; password: string };
  'member.update': unknown;
  'member.update_pwd': unknown;
  'version.list': Listed<Version>;
}
