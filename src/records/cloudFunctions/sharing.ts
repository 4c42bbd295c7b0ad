import { type Device, type DeviceMember, type Sharer } from '../device';
import { type FoundMember } from '../member';
import { type Listed } from './reply';

export interface SharingFunctions {
  /** For sharers also who shares it with them. */
  'device.user_get_info': {
    object: Device;
    device_member: DeviceMember;
    parent_device_member?: Sharer & { avatar: string };
  };
  /** "invalid": the device is no longer offered. */
  'device_member.agree_share_invite': { object: { result: 'ok' | 'invalid' } };
  'device_member.delete': unknown;
  'device_member.list': Listed<Sharer>;
  'device_member.refuse_share_invite': unknown;
  'device_member.share_invite': unknown;
  /** The member with this mobile number, or the staff of the caller's agency with their roles. */
  'auto_group_member.list': Listed<FoundMember>;
}
