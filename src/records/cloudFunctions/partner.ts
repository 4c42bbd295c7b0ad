import { type Member } from '../member';
import {
  type DeviceOrder,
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
import { type Listed } from './reply';

/** The back office of partner shops. The staff are listed by `auto_group_member.list`. */
export interface PartnerFunctions {
  /** The role comes only when asked for. A member may have neither role nor agency. */
  'service_agency.get': {
    member: Member;
    service_agency?: ServiceAgency | null;
    role?: PartnerRole | null;
  };
  'service_agency.bind_device': unknown;
  'service_agency.bind_staff': unknown;
  'auto_group_device.list': Listed<StockDevice>;
  'device_order.list': Listed<DeviceOrder>;
  'device_order.submit': unknown;
  'device_order.get_summary': { summary: DeviceOrderSummary };
  'withdraw.list': Listed<Withdrawal>;
  /** `amount` is yuan. */
  'withdraw.submit': unknown;
  'pshop_item.list': Listed<ProfitEntry>;
  'auto_group_pshop_level.list': Listed<PartnerLevel>;
  'pshop_contract.list': Listed<PartnerContract>;
  'statistic_agg.list': Listed<PartnerStatistics>;
  'pshop_event.list': Listed<PartnerEvent>;
  'pshop_event.join': unknown;
  /** The agency's events that are running ("doing") or over ("done"). */
  'pshop_event.get_summary': {
    objects: JoinedEvent[];
    aggs: { sum__benifit: number; sum__device_quantity: number };
  };
  'auto_group_material.list': Listed<Material>;
  'member_web.get_create_member': { object: Member };
  'member_admin.update_member': unknown;
}
