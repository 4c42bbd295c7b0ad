import { type ServerRecord } from './record';

/** A message to the signed-in member; or, in the list of device messages, one device with the last it told. */
export interface MessageData {
  /** From the service, about an activity, from a device. */
  type: '1' | '2' | '3';
  name: string;
  summary: string;
  /** HTML, or a document of the text editor. */
  description: string;
  /** Stored key of an activity's banner. */
  image: string;
  is_read: boolean;
  /** The device that it is about. An invitation loses it with the answer. */
  device_uuid: string;
  member_uuid: string;
}
export type Message = ServerRecord<MessageData>;

/** Title of the messages that offer a share of a device. */
export const SHARE_INVITATION = '共享设备邀请';
