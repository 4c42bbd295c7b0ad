import { mayOpen, type PartnerPermission } from '#/records';

import {
  forMembers,
  type Kind,
  type Operation,
  Refusal,
  refusals,
  type SignedIn,
  type Values,
} from '../../base/registry';
import { placeOf } from '../../partners/agencies';
import { type ListArguments, listAnswer, type PartnerRole, type ServiceAgency } from '../../records';
import { type Face } from '../../records/faces';

interface Staff extends SignedIn {
  agency: ServiceAgency;
  role: PartnerRole | undefined;
}

/** An operation for those who belong to a partner's shop, and if a permission is named, whose role has it. */
export const forStaff = <Kinds extends Readonly<Record<string, Kind<unknown>>>, Result>(
  permission: PartnerPermission | null,
  kinds: Kinds,
  run: (args: Values<Kinds>, staff: Staff) => Result,
): Operation<Result, Values<Kinds>> =>
  forMembers(kinds, (args, caller) => {
    const { agency, role } = placeOf(caller.member);
    if (!agency) throw new Refusal('当前账号不属于任何服务商');
    if (permission && !mayOpen(role, permission)) throw new Refusal(refusals.forbidden);
    return run(args, { ...caller, agency, role });
  });

/** Lists records of the caller's agency. A filter that names another agency finds nothing. */
export function agencyAnswer<Item extends Face<object>>(
  { agency }: Staff,
  items: readonly Item[],
  { filters, ...paging }: ListArguments,
  known: readonly string[] = [],
) {
  const { data__service_agency_uuid: wanted = agency.uuid, ...others } = filters ?? {};
  return listAnswer(wanted === agency.uuid ? items : [], { ...paging, filters: others }, { filters: known });
}
