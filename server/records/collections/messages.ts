import { collection, type Row } from '../collection';

/** A message to one member: from the service, about an activity, or from a device. */
export type Message = Row<
  {
    type: '1' | '2' | '3';
    member_uuid: string;
    name: string;
    summary: string;
    description: string;
    image: string;
    is_read: boolean;
    device_uuid: string;
  },
  { inviter_device_member_uuid?: string }
>;

export const messages = collection<Message>('message');
