/*
 * Carries the sharing of a feeder from the invitation to its end. An invitation is a message: its
 * data names the device, and its hidden part names the owner's membership that sent it. Whether it
 * still holds is worked out by offered from the present records, not stored. Agreeing or refusing
 * settles the message, and agreeing also joins the caller to the device. Memberships of other
 * people are shown through sharerView.
 */
import { memberName, SHARE_INVITATION } from '#/records';

import { accountOfMobile, knownMember, memberOf } from '../base/accounts';
import {
  forMembers,
  type Functions,
  isRecord,
  listArguments,
  maybe,
  number,
  Refusal,
  refusals,
  type SignedIn,
  text,
} from '../base/registry';
import {
  type Device,
  type DeviceMember,
  deviceMembers,
  devices,
  face,
  isAtHome,
  listAnswer,
  type Member,
  members,
  type Message,
  messages,
} from '../records';
import { join, leave } from '../feeder/binding';
import { canSee } from '../feeder/camera/live';
import { keepFirstPicture } from '../feeder/camera/stills';
import { announceChange } from '../feeder/events';
import { allow, deviceOfMembership, ownMembership, presentMembership } from '../feeder/memberships';
import { deviceView, membershipView } from '../feeder/views';
import { staffList } from './partner/agency';

/** A membership as others see it: never its network or token. */
function sharerView(membership: DeviceMember) {
  const { data, ...row } = face(membership);
  // The fields are picked by name, so a field added to memberships later stays hidden until it is
  // listed here.
  const { device_uuid, device_id, member_uuid, auth, parent_device_member_uuid } = data;
  const member = members.get(member_uuid);
  // A membership whose member is gone still gets a row, with an empty nickname and null for the
  // member.
  return {
    ...row,
    data: {
      device_uuid,
      device_id,
      member_uuid,
      auth,
      parent_device_member_uuid,
      nickname: member?.data.nickname ?? '',
      member_uuid__toone: member ? knownMember(member) : null,
    },
  };
}

/** The device that an invitation still offers; none once it was answered, or its owner has parted with the device. */
function offered({ created, data, hidden }: Message): Device | undefined {
  const device = devices.get(data.device_uuid);
  const inviter = deviceMembers.get(hidden.inviter_device_member_uuid);
  // The device must still belong to the very membership that invited. A missing device fails here
  // as well, because undefined never equals a uuid.
  if (!inviter || device?.data.device_member_uuid !== inviter.uuid) return undefined;
  // An owner who sets it up anew gets the former membership back, with a new date.
  return inviter.created <= created ? device : undefined;
}

function invitationTo({ member }: SignedIn, message: Message | undefined): Message {
  const isTheirs = message?.data.member_uuid === member.uuid;
  // The hidden uuid tells an invitation from other messages. An unknown message, somebody else's
  // and an ordinary one are refused alike.
  if (!isTheirs || !message.hidden.inviter_device_member_uuid) throw new Refusal(refusals.forbidden);
  return message;
}

/**
 * Taking the device out ends the offer, since offered then finds none. The hidden inviter stays,
 * and the answer to an agreement still needs it.
 */
const settle = (invitation: Message) =>
  messages.update(invitation, { data: { device_uuid: '', is_read: true } });

/** Offers a share of the owner's device; the invitation waits in the other's message centre. */
export function invite(owner: Member, device: Device, invited: Member): Message {
  // This compares the records themselves and not their uuids, so both must come from the members
  // store; a copy or a view would slip through.
  if (invited === owner) throw new Refusal('不能邀请自己');
  if (ownMembership(invited, device)) throw new Refusal('该用户已共享此设备');
  // Only an invitation that still holds blocks a new one. After a refusal, or once the former one
  // has lapsed, the owner may invite again.
  const isWaiting = messages.find((it) => it.data.member_uuid === invited.uuid && offered(it) === device);
  if (isWaiting) throw new Refusal('邀请已发送，请等待对方处理');
  const name = memberName(knownMember(owner).data);
  return messages.create(
    {
      type: '1',
      member_uuid: invited.uuid,
      name: SHARE_INVITATION,
      summary: `${name}邀请您共享设备“${device.data.name}”`,
      description: '',
      image: '',
      is_read: false,
      device_uuid: device.uuid,
    },
    { hidden: { inviter_device_member_uuid: device.data.device_member_uuid } },
  );
}

/** To invite somebody, one must know the whole number. */
const memberByNumber = forMembers(listArguments, ({ filters, ...paging }) => {
  // A missing number is looked up as an empty text. The answer holds one member at most, and its
  // filters are already spent, so none are passed on.
  const siteuser = accountOfMobile(maybe(text)(filters?.data__mobile) ?? '');
  const member = siteuser && memberOf(siteuser);
  return listAnswer(member ? [knownMember(member)] : [], paging, { filters: [] });
});

export const sharingFunctions = {
  'device.user_get_info': forMembers({ uuid: text }, ({ uuid }, caller) => {
    const { device, membership } = allow(caller, devices.get(uuid), 'watch');
    // A membership without a parent record gives no owner here, and parent_device_member is then
    // left out of the answer.
    const owner = deviceMembers.get(membership.data.parent_device_member_uuid);
    const shared = owner && sharerView(owner);
    return {
      object: deviceView(device, membership, caller),
      device_member: membershipView(membership, device),
      ...(shared && {
        parent_device_member: { ...shared, avatar: shared.data.member_uuid__toone?.data.avatar ?? '' },
      }),
    };
  }),

  'auto_group_member.list': (args, caller) => {
    // The presence of the key decides, not its value: an empty number still goes to the number
    // search and not to the staff list. The arguments are unchecked at this point, hence isRecord.
    const isByNumber = isRecord(args.filters) && 'data__mobile' in args.filters;
    return (isByNumber ? memberByNumber : staffList)(args, caller);
  },

  'device_member.share_invite': forMembers(
    { member_uuid: text, device_member_uuid: text },
    ({ member_uuid, device_member_uuid }, caller) => {
      // Only the owner may invite; being allowed to watch is not enough.
      const { device } = allow(caller, deviceOfMembership(device_member_uuid), 'own');
      if (device.data.device_type === 'virtual') throw new Refusal('虚拟体验暂不支持该功能');
      const invited = members.get(member_uuid);
      if (!invited) throw new Refusal('该用户不存在');
      invite(caller.member, device, invited);
    },
  ),

  /** What is shared, and how, stands in the invitation alone. */
  'device_member.agree_share_invite': forMembers({ message_id: number }, ({ message_id }, caller) => {
    const invitation = invitationTo(caller, messages.byId(message_id));
    // Must be read before settle, which clears the device_uuid that offered relies on.
    const device = offered(invitation);
    // The message is settled even when the offer has lapsed, so it does not keep waiting for an
    // answer.
    settle(invitation);
    // Somebody who has joined by another way meanwhile is not joined twice.
    if (device && !ownMembership(caller.member, device)) {
      const owner = deviceMembers.get(device.data.device_member_uuid);
      // The kind of share is the owner's setting at the moment of agreeing, not at the time of the
      // invitation; without a setting it is '2'.
      join(caller.member, device, owner?.data.default_share ?? '2');
      announceChange(device, 'create');
      // The pictures from before are not theirs to see.
      if (canSee(device))
        keepFirstPicture(device).catch((error: unknown) => console.error('first picture', error));
    }
    // Perhaps it was answered on another phone.
    const shared = deviceOfMembership(invitation.hidden.inviter_device_member_uuid!);
    // The result tells how things stand now, not what this call did. A second agreement finds no
    // offer any more but still answers ok, because the caller is a member by then.
    return { object: { result: shared && ownMembership(caller.member, shared) ? 'ok' : 'invalid' } };
  }),

  'device_member.refuse_share_invite': forMembers({ message_uuid: text }, ({ message_uuid }, caller) => {
    // Whether the offer still holds does not matter here: a lapsed invitation can be refused too.
    settle(invitationTo(caller, messages.get(message_uuid)));
  }),

  /** The caller's own memberships, and those of who shares their devices. The demo device is for nothing of that. */
  'device_member.list': forMembers(listArguments, (args, { member }) => {
    // Takes undefined as well, for memberships that have no parent.
    const isOwn = (it?: DeviceMember) => it?.data.member_uuid === member.uuid;
    const found = deviceMembers.all(
      (it) =>
        isAtHome(it) &&
        devices.get(it.data.device_uuid)?.data.device_type === 'default' &&
        (isOwn(it) || isOwn(deviceMembers.get(it.data.parent_device_member_uuid))),
    );
    // The list mixes the caller's memberships with those of others, so all of them get the reduced
    // view.
    return listAnswer(found.map(sharerView), args, {
      filters: ['data__parent_device_member_uuid', 'data__member_uuid', 'data__auth'],
    });
  }),

  /** Ends a share: one's own, or one that hangs on the caller's device. */
  'device_member.delete': forMembers({ id: number }, ({ id }, caller) => {
    const membership = presentMembership(id);
    const device = devices.get(membership.data.device_uuid);
    const isOwn = membership.data.member_uuid === caller.member.uuid;
    // Leaving a share takes no more than the right to watch. Ending somebody else's takes
    // ownership of the device.
    const { device: shared } = allow(caller, device, isOwn ? 'watch' : 'own');
    // The owner's own membership cannot be ended here, not even by the owner.
    if (membership.data.auth === '1') throw new Refusal(refusals.forbidden);
    leave(membership, shared);
  }),
} satisfies Functions;
