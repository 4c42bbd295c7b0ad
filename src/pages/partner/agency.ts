import {
  isUnanswered,
  type Member,
  type Reply,
  type Returns,
  type ServiceAgency,
  type Takes,
} from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, pagedList } from '#/runtime/pagedList';
import { type SharedPage } from '#/runtime/store';

/** Part of the state of a page about the agency to which the signed-in member belongs. */
export interface AgencyState {
  member: Member | null;
  service_agency: ServiceAgency | null;
}

export const agencyState = (): AgencyState => ({ member: null, service_agency: null });

type Place = Returns<'service_agency.get'> & { service_agency: ServiceAgency };

/** The member with the agency, and the role if it is asked for. To belong to none counts as a refusal. */
export async function requestAgency<S>(
  context: PageContext<S>,
  kwargs: Takes<'service_agency.get'> = {},
): Promise<Reply<Place>> {
  const reply = await pageActions(context).request('service_agency.get', kwargs);
  if (reply.status === 'error') return reply;
  const { service_agency } = reply;
  return service_agency
    ? { ...reply, service_agency }
    : { status: 'error', message: '当前账号不属于任何服务商' };
}

/** Loads them into the page. Why there is no agency is for the page to tell; what was loaded before stays. */
export async function loadAgency<S extends AgencyState>(
  context: PageContext<S>,
  kwargs?: Takes<'service_agency.get'>,
): Promise<Reply<Place>> {
  const reply = await requestAgency(context, kwargs);
  if (reply.status === 'error') return reply;
  const page: SharedPage<AgencyState> = context;
  page.store.patch({ member: reply.member, service_agency: reply.service_agency });
  return reply;
}

/** For each show of a form. A server that can't be reached is told of by what the form does. */
export async function showAgency<S extends AgencyState>(context: PageContext<S>): Promise<void> {
  const reply = await loadAgency(context);
  if (!isUnanswered(reply)) pageActions(context).reportRefusal(reply);
}

/** The agency, loaded now if that failed before. Null when there is none: the user has been told why. */
export async function needAgency<S extends AgencyState>(
  context: PageContext<S>,
): Promise<ServiceAgency | null> {
  const { service_agency } = context.store.state;
  if (service_agency) return service_agency;
  const reply = await loadAgency(context);
  return pageActions(context).reportRefusal(reply) ? null : reply.service_agency;
}

export interface ListArguments {
  limit: number;
  offset: number;
  filters: { data__service_agency_uuid?: string };
  order_by: [];
}

/**
 * A list of the agency's records, ten at a time: `(args) => request('withdraw.list', args)`. Whenever it loads from
 * the top, the agency is loaded too.
 */
export const agencyList = <Item extends { id: unknown }, S extends AgencyState & ListState<Item>>(
  context: PageContext<S>,
  load: (args: ListArguments) => Promise<Reply<{ objects: Item[] }>>,
  kwargs?: Takes<'service_agency.get'>,
) =>
  pagedList<Item, S>(context, 10, async (range) => {
    const reply = range.offset ? null : await loadAgency(context, kwargs);
    if (reply?.status === 'error') return reply;
    const data__service_agency_uuid = context.store.state.service_agency?.uuid;
    return load({ ...range, filters: { data__service_agency_uuid }, order_by: [] });
  });
