import { type DeviceModel } from './device';
import { type ServerRecord } from './record';

/** A linked record of which only the name is told. */
export type Named = ServerRecord<{ name: string }>;

/** A business that sells the maker's devices. Amounts are cents. */
export type ServiceAgency = ServerRecord<{
  name: string;
  level: number;
  /** What it may still withdraw. */
  balance: number;
  /** All that it ever earned. */
  history_balance: number;
  /** Its share in percent. */
  pshop_rate?: number;
  /** Devices that it ordered and has not scanned into its stock yet. */
  can_bind_count: number;
}>;

/** What a role can open in the back office; each is the slug of a page. The last is for those who run the shop. */
export const partnerPermissions = [
  'pshop_device_list',
  'pshop_order_list',
  'pshop_contract_list',
  'pshop_staff_list',
  'pshop_stock_in',
  'pshop_withdraw_submit',
] as const;
export type PartnerPermission = (typeof partnerPermissions)[number];

export type PartnerRole = ServerRecord<{ name: string; permissions_keys?: PartnerPermission[] }>;

export const mayOpen = (role: Pick<PartnerRole, 'data'> | null | undefined, permission: PartnerPermission) =>
  !!role?.data.permissions_keys?.includes(permission);

/** A device as partners see it. Bound means scanned into an agency's stock, active that it has had an owner. */
export type StockDevice = ServerRecord<{
  device_id: string;
  create_date: string;
  device_model_uuid__toone: DeviceModel | null;
  bind_state: '0' | '1';
  _bind_state_display: string;
  active_state: '0' | '1';
  _active_state_display: string;
  /** The agency that has it in stock, since when, and who scanned it; null until then. */
  service_agency_uuid: string | null;
  service_agency_uuid__toone: Named | null;
  bind_sa_datetime: string | null;
  bind_sa_member_uuid__toone: ServerRecord<{ nickname: string; avatar: string }> | null;
}>;

export interface DeviceOrderLine {
  /** Of the device model. */
  product_uuid: string;
  product_name: string;
  product_image: string;
  quantity: number;
}

/** An agency's order of devices from the maker. */
export type DeviceOrder = ServerRecord<{
  code: string;
  datetime: string;
  detail: DeviceOrderLine[];
  remark: string;
  quantity: number;
  /** Those of them that are in stock; absent for none. */
  bind_quantity?: number;
  state: 'intention' | 'confirmed' | 'cancel';
  _state_display: string;
}>;

/** `ORDER202701010003` for the day's third order, after two earlier ones. */
export const deviceOrderCode = (day: string, earlier: number) =>
  `ORDER${day.replaceAll('-', '')}${String(earlier + 1).padStart(4, '0')}`;

/** Orders and devices of the running contract's time; activations count up to yesterday. What is absent is 0. */
export interface DeviceOrderSummary {
  order_quantity?: number;
  device_quantity?: number;
  /** Those devices that the maker may still decline to send. */
  unconfirmed_quantity?: number;
  contract_active_quantity?: number;
  history_active_quantity?: number;
}

export type Withdrawal = ServerRecord<{
  /** Cents. */
  amount: number;
  remark: string;
  state: 'todo' | 'done' | 'refused';
  _state_display: string;
}>;

/** What an agency earned: by an activated device, a membership, an order in the web shop. */
export type ProfitType = 'device' | 'vip' | 'eb';
export type ProfitEntry = ServerRecord<{
  type: ProfitType;
  /** Cents. */
  amount: number;
  remark: string;
}>;

export type PartnerLevel = ServerRecord<{
  level: number;
  /** Percent. */
  pshop_rate: number;
  /** Cents earned at which it begins. */
  threshold: number;
}>;

export type PartnerContract = ServerRecord<{
  code: string;
  _state_display: string;
  party_a: string;
  party_b: string;
  sign_date: string;
  start_date: string;
  end_date: string;
  /** Cents for each device, membership and order in the web shop. */
  device_bonus: number;
  member_bonus: number;
  eb_bonus: number;
  /** Stored key. */
  file_path: string;
}>;

/** An agency's counters, and its earnings in cents. */
export type PartnerStatistics = ServerRecord<{
  type: 'sa_common';
  device_inbind_count: number;
  device_bind_count: number;
  device_inactive_count: number;
  device_active_count: number;
  device_get_money: number;
  vip_get_money: number;
  total_vip_count: number;
  eb_get_money: number;
  eb_order_count: number;
}>;

export type PartnerEvent = ServerRecord<{
  name: string;
  summary: string;
  /** Stored keys; the banner is twice as wide as high. */
  image: string;
  banner_image: string;
  in_banner: boolean;
  start_date: string;
  end_date: string;
  /** HTML, or a document of the rich-text editor. */
  description: string;
}>;

/** An event in which an agency takes part, and what came of it. */
export type JoinedEvent = ServerRecord<{
  pshop_event_uuid: string;
  pshop_event_uuid__toone: PartnerEvent | null;
  /** Cents earned on top. */
  benifit: number;
  device_quantity: number;
  active_device_quantity: number;
}>;

/** What the academy's materials are about. */
export const materialTypes = {
  introduce: '产品介绍材料',
  training: '产品培训材料',
  contrast: '产品卖点比对',
  offcial: '产品介绍素材库',
} as const;
export type MaterialType = keyof typeof materialTypes;
export type Material = ServerRecord<{
  type: MaterialType;
  _type_display: string;
  name: string;
  /** May be empty. */
  summary: string;
  /** `url` is a whole address. */
  files?: { id: number; data: { name: string; url: string } }[];
}>;
