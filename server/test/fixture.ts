/** A home with a feeder, and people who ask the server about it: for tests, which load it afresh for each server. */
import { createAccount } from '../base/accounts';
import { answer, type SignedIn } from '../base/registry';
import { join, newDevice, setNetwork } from '../feeder/binding';
import { feederFor } from '../feeder/feeders';
import { placeFeeder, startFeeders } from '../feeder/keeper';
import { functions } from '../functions';
import {
  type Device,
  type DeviceData,
  type DeviceMember,
  type Member,
  members,
  siteusers,
  store,
} from '../records';

export * as records from '../records';
export { join } from '../feeder/binding';
export { feederControls as feeders } from '../feeder/controls';
export { feederRadio as radio } from '../feeder/provisioning';
export { seedBoxes, seedFeeders } from '../seed/feeders';

export const person = (nickname: string): Member =>
  members.find(({ data }) => data.nickname === nickname) ?? createAccount({}, { nickname }).member;

/** An owner, who shares the feeder with two others: "family" may steer it, "viewer" may watch. */
export function home(
  deviceId = 'KSO01T0001',
  data: Partial<DeviceData> = {},
): {
  device: Device;
  memberships: Record<'owner' | 'family' | 'viewer', DeviceMember>;
} {
  const device = newDevice(deviceId, data);
  const memberships = {
    owner: setNetwork(join(person('owner'), device, '1'), 'home'),
    family: join(person('family'), device, '2'),
    viewer: join(person('viewer'), device, '3'),
  };
  placeFeeder(device, feederFor(device, Date.now(), { network: 'home', offlineSince: null }));
  return { device, memberships };
}

/** What the server answers to this person. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- answers are as free as they are to the pages
export function ask(nickname: string, name: string, args: Record<string, unknown> = {}): Promise<any> {
  const member = person(nickname);
  const siteuser = siteusers.byId(member.data.siteuser_id)!;
  const installation = { uuid: nickname, data: { siteuser_id: siteuser.id } };
  const caller = { installation, siteuser, member, origin: 'http://localhost' } as SignedIn;
  return answer(functions.get(name)!, args, caller);
}

/** Runs the feeders on the records of this folder, or on none; returns how to stop. */
export async function start(folder?: string): Promise<() => Promise<void>> {
  if (folder) await store.open(folder);
  const stopFeeders = startFeeders();
  return async () => {
    stopFeeders();
    await store.close();
  };
}
