import { type MessageData } from '#/records';

import { collection, type Row } from '../collection';

/** A message to one member. */
export type Message = Row<MessageData, { inviter_device_member_uuid?: string }>;

export const messages = collection<Message>('message');
