import { NO_PICTURE } from '#/records';

import { appusers, face, type Member, members, type Siteuser, siteusers } from '../records';

export const accountOfMobile = (mobile: string) => siteusers.find(({ data }) => data.mobile === mobile);
export const accountOfUsername = (username: string) =>
  siteusers.find(({ hidden }) => hidden.username !== null && hidden.username === username);

export const memberOf = (siteuser: Siteuser): Member | null =>
  members.find(({ data }) => data.siteuser_id === siteuser.id) ?? null;

/** Whether its user gets in without a number, too. */
export const hasWechat = (siteuser: Siteuser): boolean =>
  appusers.find(({ hidden }) => hidden.siteuser_id === siteuser.id) !== undefined;

/** A site user and the profile that goes with it. */
export function createAccount(
  identity: { mobile?: string; username?: string },
  profile: { nickname?: string; avatar?: string } = {},
): { siteuser: Siteuser; member: Member } {
  const siteuser = siteusers.create(
    { mobile: identity.mobile ?? null },
    { hidden: { username: identity.username ?? null, password: null, password_chosen: false, money: 0 } },
  );
  const member = members.create({ siteuser_id: siteuser.id, nickname: '', avatar: '', ...profile });
  return { siteuser, member };
}

/** A member as others see them. */
export const publicMember = (member: Member) => {
  const { nickname, avatar } = member.data;
  return { ...face(member), data: { nickname, avatar: avatar || NO_PICTURE } };
};

/** The same for those who found the member by their number, or share a device or a shop with them. */
export const knownMember = (member: Member) => {
  const { data, ...row } = publicMember(member);
  return { ...row, data: { ...data, mobile: siteusers.byId(member.data.siteuser_id)?.data.mobile ?? '' } };
};
