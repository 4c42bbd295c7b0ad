/*
 * Finds a member's agency and role, and turns an agency's record into two views for partners, a
 * short one with its rate and balance and a longer one with statistics. Device counts come from
 * its deliveries and money from its profit entries, worked out anew at each call, with nothing
 * stored here.
 */
import {
  face,
  type Member,
  type PartnerRole,
  partnerRoles,
  serviceAgencies,
  type ServiceAgency,
} from '../records';
import { balanceOf, earningsOf, rateOf } from './earnings';
import { devicesOf, isActive } from './stock';

/** The shop to which a member belongs, and as what. */
export function placeOf({ data }: Member): { agency?: ServiceAgency; role?: PartnerRole } {
  return { agency: serviceAgencies.get(data.service_agency_uuid), role: partnerRoles.get(data.role_uuid) };
}

/**
 * A delivery waits until its stocked field is filled.
 */
const waitingFor = (agency: ServiceAgency) =>
  devicesOf(agency).filter(({ delivery }) => !delivery.data.stocked);

export const agencyView = (agency: ServiceAgency) =>
  face(agency, {
    pshop_rate: rateOf(agency),
    history_balance: earningsOf(agency).money,
    balance: balanceOf(agency),
    can_bind_count: waitingFor(agency).length,
  });

export function statisticsOf(agency: ServiceAgency) {
  const { data: _, ...row } = face(agency);
  const all = devicesOf(agency);
  // Each delivered device is either waiting or bound, so 10 devices with 3 waiting give 7 bound.
  // The active split is separate and covers waiting devices too.
  const waiting = waitingFor(agency).length;
  const active = all.filter(({ device }) => isActive(device)).length;
  const [device, vip, eb] = [
    earningsOf(agency, 'device'),
    earningsOf(agency, 'vip'),
    earningsOf(agency, 'eb'),
  ];
  return {
    ...row,
    data: {
      service_agency_uuid: agency.uuid,
      type: 'sa_common' as const,
      device_inbind_count: waiting,
      device_bind_count: all.length - waiting,
      device_inactive_count: all.length - active,
      device_active_count: active,
      device_get_money: device.money,
      vip_get_money: vip.money,
      total_vip_count: vip.count,
      eb_get_money: eb.money,
      eb_order_count: eb.count,
    },
  };
}
