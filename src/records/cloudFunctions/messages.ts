import { type UserMessages } from '../member';

export interface MessageFunctions {
  'member.get_user_message': UserMessages;
}
