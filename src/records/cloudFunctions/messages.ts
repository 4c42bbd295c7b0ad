import { type UserMessages } from '../member';
import { type Message, type MessageData } from '../message';
import { type Call } from './call';
import { type List, type ListArguments, type Listed } from './list';

export interface MessageFunctions {
  'auto_group_message.update': Call<{ id: number; formData: { is_read: true } }>;
  /** `msg` is there when nothing was unread. */
  'member.clear_unread': Call<{ type: MessageData['type']; unread: number }, { msg?: string }>;
  /** With the limit 0 the numbers alone. */
  'member.get_user_message': Call<ListArguments<MessageData>, UserMessages & Listed<Message>>;
  'message.web_list': List<Message>;
}
