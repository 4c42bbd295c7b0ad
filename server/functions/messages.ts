/*
 * Lets members read their messages and mark them as read. Lists and counts draw on messagesTo,
 * which keeps to the rows addressed to one member, while the update by id has to check that
 * ownership itself. The phone's list returns type 3 folded into one entry per device and the other
 * types row by row, always beside the unread counts. The web list returns single messages with
 * full picture addresses.
 */
import {
  forAnyone,
  forMembers,
  type Functions,
  isSignedIn,
  listArguments,
  number,
  oneOf,
  record,
  Refusal,
  refusals,
  truth,
} from '../base/registry';
import {
  devices,
  face,
  type ListArguments,
  listAnswer,
  type Member,
  type Message,
  messages,
} from '../records';

const messageTypes = ['1', '2', '3'] as const;

/**
 * The type may be whatever a client sent as a filter: undefined means no restriction, and an
 * unknown value matches nothing.
 */
const messagesTo = ({ uuid }: Member, type?: unknown): Message[] =>
  messages.all(({ data }) => data.member_uuid === uuid && (type === undefined || data.type === type));

/** Phones load the pictures of a text from anywhere but the page's own place. */
const withFullAddresses = (html: string, origin: string) =>
  html.replaceAll('src="/cdn/', `src="${origin}/cdn/`);

/** The newest message of each device, under the device's own ids and name. */
function deviceEntries(member: Member) {
  const entries = new Map<string, { newest: Message; isRead: boolean }>();
  for (const message of messagesTo(member, '3')) {
    const { device_uuid, is_read } = message.data;
    const former = entries.get(device_uuid);
    // With equal times the message met later wins, because the former one stays only if it is
    // strictly newer.
    const newest = former && former.newest.created > message.created ? former.newest : message;
    // One unread message makes the whole device unread. For read, unread, read the flag goes true,
    // false, false, whichever message is the newest.
    entries.set(device_uuid, { newest, isRead: is_read && former?.isRead !== false });
  }
  return [...entries].flatMap(([uuid, { newest, isRead }]) => {
    const device = devices.get(uuid);
    // Messages of a device that is no longer on record are left out.
    if (!device) return [];
    const entry = face(newest, { name: device.data.name, is_read: isRead });
    return [{ ...entry, id: device.id, uuid }];
  });
}

function userMessages(member: Member, { filters, limit, offset }: ListArguments) {
  const type = filters?.data__type;
  // A limit of 0 has to be answered with an empty list here, since listAnswer does not cut
  // anything at 0: the summary of partner events relies on that to get all its rows.
  const found = type === '3' ? deviceEntries(member) : messagesTo(member, type).map((it) => face(it));
  // Home asks for the counts alone.
  return listAnswer(limit === 0 || !type ? [] : found, { limit, offset }, { filters: [] });
}

export const messageFunctions = {
  'member.get_user_message': forAnyone(listArguments, (args, caller) => {
    // Counted apart from the list, so neither the type filter nor paging changes the counts. A
    // visitor who is not signed in gets 0 for each type.
    const unread = isSignedIn(caller) ? messagesTo(caller.member).filter(({ data }) => !data.is_read) : [];
    const counts = messageTypes.map((type) => [
      `type${type}_count`,
      unread.filter(({ data }) => data.type === type).length,
    ]);
    const { objects, meta } = isSignedIn(caller)
      ? userMessages(caller.member, args)
      : listAnswer([], args, { filters: [] });
    return { objects, meta, count_aggs: Object.fromEntries(counts) as Record<string, number> };
  }),

  'member.clear_unread': forMembers({ type: oneOf(...messageTypes) }, ({ type }, { member }) => {
    const unread = messagesTo(member, type).filter(({ data }) => !data.is_read);
    for (const message of unread) messages.update(message, { data: { is_read: true } });
    return unread.length ? {} : { msg: '暂无未读消息' };
  }),

  'message.web_list': forMembers(listArguments, (args, { member, origin }) =>
    listAnswer(
      messagesTo(member).map((it) =>
        face(it, { description: withFullAddresses(it.data.description, origin) }),
      ),
      args,
      { filters: ['uuid', 'data__device_uuid', 'data__type'] },
    ),
  ),

  'auto_group_message.update': forMembers(
    { id: number, formData: record },
    ({ id, formData }, { member }) => {
      const message = messages.byId(id);
      // An unknown id leaves undefined on the left, so it is refused just like another member's
      // message.
      if (message?.data.member_uuid !== member.uuid) throw new Refusal(refusals.forbidden);
      messages.update(message, { data: { is_read: truth(formData.is_read) } });
    },
  ),
} satisfies Functions;
