import { type Device, type DeviceMember, type Sharer } from '../device';
import { type FoundMember, type MemberData } from '../member';
import { type Call } from './call';
import { type List } from './list';

export interface SharingFunctions {
  /** For sharers also who shares it with them. */
  'device.user_get_info': Call<
    { uuid: string },
    { object: Device; device_member: DeviceMember; parent_device_member?: Sharer & { avatar: string } }
  >;
  /** "invalid": the device is no longer offered. */
  'device_member.agree_share_invite': Call<
    { message_id: number; device_uuid: string; member_uuid: string },
    { object: { result: 'ok' | 'invalid' } }
  >;
  /** Ends a membership: one's own, or one of those with whom one shares. */
  'device_member.delete': Call<{ id: number; as_admin?: boolean }>;
  'device_member.list': List<Sharer>;
  'device_member.refuse_share_invite': Call<{ message_uuid: string }>;
  'device_member.share_invite': Call<{ member_uuid: string; device_member_uuid: string }>;
  /** The member with this mobile number, or the staff of the caller's agency with their roles. */
  'auto_group_member.list': List<FoundMember, MemberData>;
}
