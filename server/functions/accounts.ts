import { randomBytes } from 'node:crypto';

import { waitingAppuser } from '../api/installations';
import { accountOfUsername, createAccount } from '../base/accounts';
import {
  fieldsOf,
  forAnyone,
  forMembers,
  type Functions,
  maybe,
  number,
  record,
  Refusal,
  refusals,
  text,
  textUpTo,
  truth,
} from '../base/registry';
import { placeOf } from '../partners/agencies';
import { face, type Member, members, type Siteuser, siteusers } from '../records';
import { publicFace } from '../records/faces';
import { hashPassword } from '../base/secrets';

export function ownProfile(member: Member, { data, hidden }: Siteuser) {
  const { agency, role } = placeOf(member);
  return face(member, {
    mobile: data.mobile ?? '',
    password: hidden.password_chosen || ('' as const),
    role_uuid__toone: publicFace(role, ['name']),
    service_agency_uuid__toone: publicFace(agency, ['name']),
  });
}

const getMember = forMembers({}, (_, { member, siteuser }) => ({ object: ownProfile(member, siteuser) }));

/** What members may change of their own profile. */
const profileFields = {
  nickname: textUpTo(50),
  avatar: text,
  mobile_platform: text,
  version: text,
  virtual_play: truth,
};

export const accountFunctions = {
  /** Returns the id itself, null for nobody. */
  'member.get_siteuser_id': forAnyone({}, (_, { siteuser }) => siteuser?.id ?? null),

  'member.get_create_member': getMember,
  'member_web.get_create_member': getMember,

  'member.update': forMembers({ id: number, formData: record }, ({ id, formData }, { member }) => {
    if (id !== member.id) throw new Refusal(refusals.forbidden);
    members.update(member, { data: fieldsOf(formData, profileFields) });
  }),

  /** As the back office sends it: role and account, which come along, are not the member's to change. */
  'member_admin.update_member': forMembers(
    { nickname: maybe(textUpTo(50)), avatar: maybe(text) },
    (data, { member }) => void members.update(member, { data }),
  ),

  /** Asked before each sign-in by code; it must not tell whether a number has an account. */
  'member.check_mobile_get_pwd': forAnyone({}, () => undefined),

  /** An account for a WeChat user who does not want to give a number. */
  'member.login_by_nothing': forAnyone({}, (_, { installation }) => {
    const appuser = installation && waitingAppuser(installation);
    if (!appuser) throw new Refusal('请先使用微信授权');
    const username = `wx_${appuser.uuid.slice(0, 12)}`;
    const siteuser =
      accountOfUsername(username) ??
      createAccount({ username }, { nickname: appuser.data.nickname }).siteuser;
    const password = randomBytes(12).toString('hex');
    siteusers.update(siteuser, { hidden: { password: hashPassword(password) } });
    return { username, password };
  }),
} satisfies Functions;
