import { config } from './config';
import { device } from './device';
import { deviceConn } from './device_conn';
import { deviceMember } from './device_member';
import { member } from './member';
import { mqtt } from './mqtt';
import { tableOf } from './registry';

/** Every cloud function by its name, "member.update". */
export const functions = tableOf(
  { config, device, device_conn: deviceConn, device_member: deviceMember, member, mqtt },
  '.',
);
