/*
 * Serves a partner shop's view of itself: its profile, staff, statistics and the levels shops can
 * have. Staff operations go through forStaff, which finds the caller's agency and checks the
 * permission before the body runs. Belonging to a shop is nothing but service_agency_uuid on the
 * member, so adding staff writes that field and the staff list filters by it.
 */
import { isProved, useUpProof } from '../../api/provedNumbers';
import { accountOfMobile, createAccount, knownMember, memberOf } from '../../base/accounts';
import { forAnyone, type Functions, listArguments, maybe, Refusal, text, truth } from '../../base/registry';
import { agencyView, placeOf, statisticsOf } from '../../partners/agencies';
import { face, listAnswer, type Member, members, partnerLevels, partnerRoles } from '../../records';
import { publicFace } from '../../records/faces';
import { ownProfile } from '../accounts';
import { agencyAnswer, forStaff } from './staff';

/** What somebody becomes who is added to a shop. */
const NEW_STAFF_ROLE = '店员';

function staffView(member: Member) {
  const { data, ...row } = knownMember(member);
  // Just the role's name goes out, not the permissions it holds.
  const role_uuid__toone = publicFace(placeOf(member).role, ['name']);
  return { ...row, data: { ...data, role_uuid__toone } };
}

export const staffList = forStaff('pshop_staff_list', listArguments, (args, staff) =>
  agencyAnswer(
    staff,
    members.all(({ data }) => data.service_agency_uuid === staff.agency.uuid).map(staffView),
    args,
  ),
);

/**
 * The shop's own profile carries a role key only if get_role asks for it, and then null for staff
 * without a role.
 */
export const agencyFunctions = {
  'service_agency.get': forStaff(null, { get_role: maybe(truth) }, ({ get_role }, staff) => ({
    member: ownProfile(staff.member, staff.siteuser),
    service_agency: agencyView(staff.agency),
    ...(get_role && { role: staff.role ? face(staff.role) : null }),
  })),

  /** The number's owner has told somebody in the shop the code that came to it. */
  'service_agency.bind_staff': forStaff(
    'pshop_staff_list',
    { mobile: text },
    ({ mobile }, { agency, installation }) => {
      if (!isProved(installation, mobile, 'staff')) throw new Refusal('请先验证手机号');
      const siteuser = accountOfMobile(mobile);
      // A number without an account or member gets a new account, so staff can be added before
      // they ever sign in.
      const member = (siteuser && memberOf(siteuser)) ?? createAccount({ mobile }).member;
      const { agency: present } = placeOf(member);
      // A member belongs to one shop at most, so somebody already placed is never moved from here.
      if (present) throw new Refusal(present === agency ? '该用户已是本店员工' : '该用户已属于其他服务商');
      // The role is found by its name. If there is none, the member still joins, with no role.
      const role = partnerRoles.find(({ data }) => data.name === NEW_STAFF_ROLE);
      members.update(member, { data: { service_agency_uuid: agency.uuid, role_uuid: role?.uuid } });
      // Used up last, so an attempt refused above leaves the proof valid for another try.
      useUpProof(installation, mobile);
    },
  ),

  'statistic_agg.list': forStaff(null, listArguments, (args, staff) =>
    agencyAnswer(staff, [statisticsOf(staff.agency)], args, ['data__type']),
  ),

  'auto_group_pshop_level.list': forAnyone(listArguments, (args) =>
    listAnswer(
      partnerLevels.all().map((level) => face(level)),
      args,
      { filters: [], order: ['data__level'] },
    ),
  ),
} satisfies Functions;
