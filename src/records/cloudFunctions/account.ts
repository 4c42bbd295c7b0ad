import { type AppConfig } from '../config';
import { type Member } from '../member';

export interface AccountFunctions {
  'config.get': { object: AppConfig };
  'member.check_mobile_get_pwd': unknown;
  'member.get_create_member': { object: Member };
  'member.login_by_nothing': { username: string; password: string };
  'member.update': unknown;
}
