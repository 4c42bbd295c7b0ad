import { type UserMessages } from '../member';
import { type Message } from '../message';
import { type Listed } from './reply';

export interface MessageFunctions {
  'auto_group_message.update': unknown;
  /** `msg` is there when nothing was unread. */
  'member.clear_unread': { msg?: string };
  'member.get_user_message': UserMessages & Listed<Message>;
  'message.web_list': Listed<Message>;
}
