import { type VoucherPicture } from './payment';
import { type ServerRecord } from './record';

/** A cloud-video plan: how much of one feeder's video is kept, and for how long. */
export interface VipPlanData {
  name: string;
  /** Cents. */
  price: number;
  /** Days from the purchase on. */
  expire_days: number;
  video_save_hours: 24 | 48;
  remark: string;
  /** What the buyer gets: HTML, or a document of the rich-text editor. */
  description: string;
  /** Stored key. */
  image: string;
  order: number;
}
export type VipPlan = ServerRecord<VipPlanData>;

export type OrderState = 'topay' | 'tosend' | 'send' | 'success' | 'cancel';
export type OrderType =
  'vip' | 'product' | 'groupon' | 'cut' | 'seckill' | 'period' | 'membercard' | 'charge' | 'split';

export interface OrderData {
  /** The number that people read. */
  order_id: string;
  /** The charge through which it is paid; the address is a page key with its query. */
  order_id__toone: { id: string; _lum_pay_url: string };
  type: OrderType;
  _type_display: string;
  state: OrderState;
  _state_display: string;
  product_uuid: string;
  product_name: string;
  product_image: string;
  /** Cents: what it costs, and what is to be paid. */
  price: number;
  money: number;
  /** The owner's membership of the feeder that gets the plan, and the level that the plan gives. */
  device_member_uuid: string;
  vip_type: string;
  /** What was sent in for a bank transfer. */
  bank_remark?: string;
  bank_images?: VoucherPicture[];
  /** Whether its plan is running. */
  is_work: boolean;
}
export type Order = ServerRecord<OrderData>;

/** Its buyer has reported a bank transfer, and the maker is looking for the money. */
export const isTransferReported = ({ state, bank_remark }: Pick<OrderData, 'state' | 'bank_remark'>) =>
  state === 'topay' && Boolean(bank_remark);

/** Through what an order is paid. */
export type PaymentChannel = 'WXPAY_APP' | 'ALIPAY_APP' | 'BANK';

export type PaymentMethod = ServerRecord<{
  /** "WXPAY", "ALIPAY", "BANK", "MONEY", "CODPAY" and others. */
  code: string;
  name: string;
  /** Stored key. */
  image: string;
  platforms: string[];
  /** Where to transfer to. */
  account_name?: string;
  account_number?: string;
  account_bank?: string;
}>;

/** The levels of a membership, by `vip_type`. */
const LEVELS = ['普通用户', '标准会员', '高级会员', '尊享会员'];

export const vipLevel = (type: string | number | undefined) => LEVELS[Number(type ?? NaN)] ?? '';
