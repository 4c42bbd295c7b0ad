import { messages } from '../records';
import { forAnyone, type Functions, isSignedIn } from './registry';

const messageTypes = ['1', '2', '3'] as const;

export const messageFunctions: Functions = {
  'member.get_user_message': forAnyone({}, (_, caller) => {
    const own = isSignedIn(caller) ? messages.all(({ data }) => data.member_uuid === caller.member.uuid) : [];
    const unread = messageTypes.map((type) => [
      `type${type}_count`,
      own.filter(({ data }) => data.type === type && !data.is_read).length,
    ]);
    return { objects: [], count_aggs: Object.fromEntries(unread) as Record<string, number> };
  }),
};
