import { type Member, type MemberData } from '../member';
import {
  type DeviceOrder,
  type DeviceOrderLine,
  type DeviceOrderSummary,
  type JoinedEvent,
  type Material,
  type PartnerContract,
  type PartnerEvent,
  type PartnerLevel,
  type PartnerRole,
  type PartnerStatistics,
  type ProfitEntry,
  type ServiceAgency,
  type StockDevice,
  type Withdrawal,
} from '../partner';
import { type ServerRecord } from '../record';
import { type Call, type None } from './call';
import { type List } from './list';

/** The back office of partner shops. The staff are listed by `auto_group_member.list`. */
export interface PartnerFunctions {
  /** The role comes only when asked for. A member may have neither role nor agency. */
  'service_agency.get': Call<
    { get_role?: true },
    { member: Member; service_agency?: ServiceAgency | null; role?: PartnerRole | null }
  >;
  /** Puts a device into the agency's stock. */
  'service_agency.bind_device': Call<{ device_uuid: string; service_agency_uuid: string }>;
  /** The member with this number must have confirmed it by a code. */
  'service_agency.bind_staff': Call<{ mobile: string; service_agency_uuid: string }>;
  'auto_group_device.list': AgencyList<StockDevice>;
  'device_order.list': AgencyList<DeviceOrder>;
  'device_order.submit': Call<{
    detail: DeviceOrderLine[];
    remark?: string;
    /** The day. */
    datetime: string;
  }>;
  'device_order.get_summary': Call<None, { summary: DeviceOrderSummary }>;
  'withdraw.list': AgencyList<Withdrawal>;
  /** `amount` is yuan. */
  'withdraw.submit': Call<{ amount: number; remark?: string }>;
  'pshop_item.list': AgencyList<ProfitEntry>;
  'auto_group_pshop_level.list': List<PartnerLevel>;
  'pshop_contract.list': AgencyList<PartnerContract>;
  'statistic_agg.list': AgencyList<PartnerStatistics>;
  'pshop_event.list': List<PartnerEvent>;
  'pshop_event.join': Call<{ pshop_event_uuid: string }>;
  /** The agency's events that are running ("doing") or over ("done"). */
  'pshop_event.get_summary': Call<
    { state: 'doing' | 'done' },
    { objects: JoinedEvent[]; aggs: { sum__benifit: number; sum__device_quantity: number } }
  >;
  'auto_group_material.list': List<Material>;
  'member_web.get_create_member': Call<None, { object: Member }>;
  'member_admin.update_member': Call<Pick<MemberData, 'nickname' | 'avatar' | 'role_uuid' | 'siteuser_id'>>;
}

type AgencyList<Item extends ServerRecord<object>> = List<
  Item,
  Item['data'] & { service_agency_uuid: string }
>;
