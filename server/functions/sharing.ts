import { devices } from '../records';
import { leave } from '../feeder/binding';
import { allow, presentMembership } from '../feeder/memberships';
import { forMembers, type Functions, number, Refusal, refusals } from './registry';

export const sharingFunctions: Functions = {
  /** Ends a share: one's own, or one that hangs on the caller's device. */
  'device_member.delete': forMembers({ id: number }, ({ id }, caller) => {
    const membership = presentMembership(id);
    const device = devices.get(membership.data.device_uuid);
    const isOwn = membership.data.member_uuid === caller.member.uuid;
    const { device: shared } = allow(caller, device, isOwn ? 'watch' : 'own');
    if (membership.data.auth === '1') throw new Refusal(refusals.forbidden);
    leave(membership, shared);
  }),
};
