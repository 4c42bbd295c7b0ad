import {
  type DeviceOrderLine,
  type MaterialType,
  type PartnerContract,
  type PartnerEvent as EventRecord,
  type PartnerLevel as LevelRecord,
  type PartnerRole as RoleRecord,
  type ProfitType,
} from '#/records';

import { collection, type Row } from '../collection';

/** A business that sells the maker's devices. */
export type ServiceAgency = Row<{ name: string; level: number }>;
export type PartnerRole = Row<RoleRecord['data']>;
export type PartnerLevel = Row<LevelRecord['data']>;

interface AgencyRecord {
  service_agency_uuid: string;
}
interface MemberAction extends AgencyRecord {
  /** Who did it for the agency. */
  member_uuid: string;
}

export type DeviceOrder = Row<
  MemberAction & {
    code: string;
    /** The beginning of the order's day. */
    datetime: string;
    detail: readonly DeviceOrderLine[];
    remark: string;
    state: 'intention' | 'confirmed' | 'cancel';
  }
>;

/** A device that the maker has sent on an agency's order; in stock since somebody there has scanned it. */
export type Delivery = Row<
  AgencyRecord & {
    device_uuid: string;
    device_order_uuid: string;
    stocked: { at: string; member_uuid: string } | null;
  }
>;

/** Cents. */
export type Withdrawal = Row<
  MemberAction & { amount: number; remark: string; state: 'todo' | 'done' | 'refused' }
>;

/** What an agency earned, in cents, and by which device or event. */
export type ProfitEntry = Row<
  AgencyRecord & { type: ProfitType; amount: number; remark: string },
  { device_uuid?: string; pshop_event_uuid?: string }
>;

export type Contract = Row<AgencyRecord & Omit<PartnerContract['data'], '_state_display'>>;

/** `device_bonus`: cents on top for each activated device. */
export type PartnerEvent = Row<EventRecord['data'], { device_bonus: number }>;
/** An agency takes part in an event. */
export type Participation = Row<AgencyRecord & { pshop_event_uuid: string }>;

/** Its files go by their keys. */
export type Material = Row<{
  type: MaterialType;
  name: string;
  summary: string;
  files: readonly { name: string; key: string }[];
}>;

export const serviceAgencies = collection<ServiceAgency>('service_agency');
export const partnerRoles = collection<PartnerRole>('role');
export const partnerLevels = collection<PartnerLevel>('pshop_level');
export const deviceOrders = collection<DeviceOrder>('device_order');
export const deliveries = collection<Delivery>('delivery');
export const withdrawals = collection<Withdrawal>('withdraw');
export const profitEntries = collection<ProfitEntry>('pshop_item');
export const contracts = collection<Contract>('pshop_contract');
export const partnerEvents = collection<PartnerEvent>('pshop_event');
export const participations = collection<Participation>('pshop_event_join');
export const materials = collection<Material>('material');
