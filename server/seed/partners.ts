/*
 * Fills the records with a demo pet shop as seen from the partner side, from levels and roles to
 * orders, earnings and materials. The agency is created early because the shop's own rows carry
 * its uuid, and two existing members join it through their roles. It is then handed on, alone or
 * with the shop owner's uuid, to the steps that write those rows, dated relative to now. Devices
 * are found or made, grouped by model into an order, delivered and passed on for activation
 * credit. Device models must exist beforehand, as order lines look them up.
 */
import { partnerPermissions, type ProfitType } from '#/records';

import { newDevice } from '../feeder/binding';
import { credit, creditActivation } from '../partners/earnings';
import { nextOrderCode } from '../partners/stock';
import {
  chinaDay,
  chinaTime,
  contracts,
  DAY,
  deliveries,
  type Device,
  deviceModels,
  deviceOrders,
  type DeviceOrder,
  devices,
  materials,
  type Material,
  members,
  momentOf,
  participations,
  partnerEvents,
  partnerLevels,
  partnerRoles,
  serviceAgencies,
  type ServiceAgency,
  withdrawals,
} from '../records';
import { type People } from './accounts';

/**
 * Fractions work too: 0.02 days is about 29 minutes ago.
 */
const daysAgo = (days: number) => chinaTime(Date.now() - days * DAY);
/**
 * The sign runs the other way from daysAgo: dayIn(-605) lies in the past, dayIn(18) is still to
 * come.
 */
const dayIn = (days: number) => chinaDay(Date.now() + days * DAY);
/** From the beginning of one day to the end of another. */
const fromTo = (first: number, last: number) => ({
  start_date: `${dayIn(first)}T00:00:00.000`,
  end_date: `${dayIn(last)}T23:59:59.999`,
});

/** The shop that sold the demo accounts' feeders, with its staff and the maker's world around it. */
export function seedPartners({ shopOwner, shopAssistant }: People): void {
  // Rates and thresholds pair up by index, so a new level needs an entry in both lists: index 1
  // gives level 2 with a rate of 30 and a threshold of 20,000. The assertion hides a missing
  // threshold from the type checker.
  [20, 30, 35, 40].forEach((pshop_rate, index) =>
    partnerLevels.create({
      level: index + 1,
      pshop_rate,
      threshold: [0, 20_000, 200_000, 1_000_000][index]!,
    }),
  );
  const agency = serviceAgencies.create({ name: '安心宠物生活馆', level: 2 });
  // The copy gives the role a list of its own, so changing it can't alter the shared
  // partnerPermissions.
  const owner = partnerRoles.create({ name: '店长', permissions_keys: [...partnerPermissions] });
  const assistant = partnerRoles.create({
    name: '店员',
    permissions_keys: ['pshop_stock_in', 'pshop_device_list'],
  });
  // The owner's 610 days match the signing day of the first contract, five days before its start.
  for (const [member, role, days] of [
    [shopOwner, owner, 610],
    [shopAssistant, assistant, 95],
  ] as const)
    members.update(member, {
      created: daysAgo(days),
      data: { service_agency_uuid: agency.uuid, role_uuid: role.uuid },
    });

  seedContracts(agency);
  seedEvents(agency);
  const shop = { agency, member_uuid: shopOwner.uuid };
  seedOrders(shop);
  seedEarnings(agency);
  seedWithdrawals(shop);
  seedMaterials();
}

function seedContracts({ uuid, data }: ServiceAgency): void {
  // The start is an offset from today, negative for the past. Both ends of the term count, so
  // adding 364 makes 365 days. Signing and creation fall five days before the start: -605 gives
  // dayIn(-610) and daysAgo(610). The code joins the start day with a fixed 01, so two contracts
  // that start on one day would share it.
  const sign = (
    days: number,
    file: number,
    [device_bonus, member_bonus, eb_bonus]: [number, number, number],
  ) =>
    contracts.create(
      {
        service_agency_uuid: uuid,
        code: `HT${dayIn(days).replaceAll('-', '')}01`,
        party_a: 'Kestrino',
        party_b: data.name,
        sign_date: `${dayIn(days - 5)}T10:00:00.000`,
        ...fromTo(days, days + 364),
        device_bonus,
        member_bonus,
        eb_bonus,
        file_path: `contract-${file}.pdf`,
      },
      { created: daysAgo(5 - days) },
    );
  sign(-605, 2, [4000, 1500, 300]);
  // The first term covers days -605 to -241, so this one follows without gap or overlap and lasts
  // until 124 days from now.
  sign(-240, 1, [5000, 2000, 500]);
}

/** The agency takes part in one that is over, and in one that is running. */
function seedEvents(agency: ServiceAgency): void {
  // The bonus is stored as a hidden value and written into the description divided by 100, so 1500
  // reads as ¥15. The record is dated a week before the start, but not in the future: a start at
  // -210 gives 217 days ago, while one at 18 gives 7 - 18 = -11, which is raised to 0, meaning
  // now.
  const plan = (
    picture: string,
    [first, last]: [number, number],
    [name, summary, ...lines]: [string, string, ...string[]],
    device_bonus: number,
    in_banner = false,
  ) =>
    partnerEvents.create(
      {
        name,
        summary,
        image: `event-${picture}.webp`,
        banner_image: in_banner ? `event-${picture}-banner.webp` : '',
        in_banner,
        ...fromTo(first, last),
        description: `<h3>活动规则</h3><ol>${lines.map((line) => `<li>${line}</li>`).join('')}</ol><p>活动期间下单的设备每激活一台，额外激励金<b>¥${device_bonus / 100}</b>，按服务商分润比例计入分润池。</p>`,
      },
      { hidden: { device_bonus }, created: daysAgo(Math.max(7 - first, 0)) },
    );
  // The devices sold 150 and 120 days ago were ordered 14 days earlier, so both orders fall within
  // these dates. The one sold 210 days ago was ordered at 224, before the start.
  const opening = plan(
    'opening',
    [-210, -100],
    [
      '新店开业季',
      '新店扶持，激活设备多得激励金',
      '活动期间下单的设备均可参与。',
      '设备需先扫码入库，再由顾客激活。',
    ],
    1500,
  );
  plan(
    'window',
    [-90, -60],
    [
      '橱窗陈列大赛',
      '晒出你的橱窗，展示毛孩子的一日三餐',
      '布置喂食器主题橱窗并拍照。',
      '每家门店限参加一次。',
    ],
    1000,
  );
  // The shelf order from 30 days ago and the shipment from 4 days ago fall within these dates.
  const double = plan(
    'double',
    [-40, 25],
    [
      '双倍激励月',
      '活动期间下单的设备，激活后再得一份激励金',
      '以订单的单据日期为准。',
      '设备在活动结束后激活同样有效。',
    ],
    5000,
    true,
  );
  plan(
    'gifts',
    [-6, 40],
    [
      '开箱有礼',
      '顾客到店开箱，送宠物零食礼包',
      '为顾客现场演示配网与喂食。',
      '礼包随下一批订货寄出，送完为止。',
    ],
    800,
    true,
  );
  plan(
    'spring',
    [18, 60],
    [
      '春日遛弯节',
      '和老顾客一起带毛孩子出门走走',
      '活动物料在开始前一周寄到门店。',
      '欢迎邀请新顾客体验喂食器。',
    ],
    1000,
  );
  for (const { uuid } of [opening, double])
    participations.create({ service_agency_uuid: agency.uuid, pshop_event_uuid: uuid });
}

/**
 * The member is the shop owner, who is entered as the one who orders, takes devices into stock and
 * asks for withdrawals.
 */
interface Shop {
  agency: ServiceAgency;
  member_uuid: string;
}

/** Devices by the days since they came online for their buyers; the others wait for one. */
const SOLD: Record<string, number> = { KSO01P0001: 210, KSO02P0002: 150, KSO01P0003: 120, KSO03P0004: 30 };
const SHELF = ['KSO01P0006', 'KSO01P0007', 'KSO02P0008', 'KSO03P0009'];
const ON_THEIR_WAY = ['KSO01F0001', 'KSO01F0002', 'KSO01F0003', 'KSO01F0004', 'KSO01F0005'];
/** The demo accounts' own. */
const FEEDERS = ['KSO01A0001', 'KSO01A0002', 'KSO01A0003'];

/**
 * Shipments go through deliver, which creates the order itself. The cancelled and the open order
 * call order directly, since no devices belong to them.
 */
function seedOrders(shop: Shop): void {
  const found = (deviceId: string) => devices.find(({ data }) => data.device_id === deviceId);
  // A device that exists already is returned as it is, and the values given here are ignored. The
  // version joins the newest main and mcu codes from seedVersions. An empty active_date stands for
  // a device that is not activated yet.
  const make = (deviceId: string, active_date = '') =>
    found(deviceId) ?? newDevice(deviceId, { version: 'V1.10.0|V2.0.1', active_date });

  // A demo feeder that does not exist is dropped here, not made. The activation dates are compared
  // as text, which puts the earliest activation first.
  const sold = [
    ...FEEDERS.flatMap((deviceId) => found(deviceId) ?? []),
    ...Object.entries(SOLD).map(([deviceId, days]) => make(deviceId, daysAgo(days))),
    make('KSO01P0005', chinaTime(Date.now() - 10 * 60_000)),
  ].sort((one, other) => (one.data.active_date < other.data.active_date ? -1 : 1));
  for (const device of sold) {
    // Counting back from the activation keeps the dates in a plausible order: a device active for
    // 210 days was ordered 224 days ago and stocked 217 days ago. Each sold device gets an order
    // of its own.
    const days = (Date.now() - momentOf(device.data.active_date)) / DAY;
    deliver(shop, [device], days + 14, { stockedAgo: days + 7 });
  }
  // Four devices become one order with three lines: two of KSO01 and one each of KSO02 and KSO03.
  deliver(
    shop,
    SHELF.map((it) => make(it)),
    30,
    { stockedAgo: 21, remark: '橱窗陈列用，请发不同颜色' },
  );
  order(shop, [['KSO02', 2]], 12, 'cancel', '重复下单');
  deliver(
    shop,
    ON_THEIR_WAY.map((it) => make(it)),
    4,
    { remark: '春节前到货' },
  );
  order(
    shop,
    [
      ['KSO01', 6],
      ['KSO03', 4],
    ],
    0.02,
    'intention',
    '',
  );
}

/**
 * The age is in days. The order code and datetime use only the calendar day of the creation time,
 * while created keeps the time of day.
 */
function order(
  { agency, member_uuid }: Shop,
  lines: readonly [model: string, quantity: number][],
  ago: number,
  state: DeviceOrder['data']['state'],
  remark: string,
): DeviceOrder {
  const created = daysAgo(ago);
  const day = created.slice(0, 10);
  const detail = lines.map(([code, quantity]) => {
    // A code without a model throws here. The name and image are copied into the line, beside the
    // uuid.
    const { uuid, data } = deviceModels.find((it) => it.data.code === code)!;
    return { product_uuid: uuid, product_name: data.name, product_image: data.image, quantity };
  });
  return deviceOrders.create(
    {
      service_agency_uuid: agency.uuid,
      member_uuid,
      code: nextOrderCode(agency, day),
      datetime: `${day}T00:00:00.000`,
      detail,
      remark,
      state,
    },
    { created },
  );
}

/** An order that the maker has sent, and since when its devices are in stock. */
function deliver(
  shop: Shop,
  sent: readonly Device[],
  ago: number,
  { stockedAgo, remark = '' }: { stockedAgo?: number; remark?: string },
): void {
  const models = new Map<string, number>();
  for (const { data } of sent) {
    // The first five characters are the model code: KSO01P0006 counts towards KSO01.
    const code = data.device_id.slice(0, 5);
    models.set(code, (models.get(code) ?? 0) + 1);
  }
  const { uuid } = order(shop, [...models], ago, 'confirmed', remark);
  for (const device of sent) {
    // The making date lies 40 days before the order, and it is overwritten for demo feeders that
    // existed before as well.
    devices.update(device, { data: { create_date: daysAgo(ago + 40) } });
    // Without stockedAgo the delivery is stored as not yet stocked; 0 would count as missing too.
    const stocked = stockedAgo ? { at: daysAgo(stockedAgo), member_uuid: shop.member_uuid } : null;
    deliveries.create(
      {
        service_agency_uuid: shop.agency.uuid,
        device_uuid: device.uuid,
        device_order_uuid: uuid,
        stocked,
      },
      { created: daysAgo(ago) },
    );
    // This runs for devices on the shelf or on their way as well, with an empty date.
    creditActivation(device, device.data.active_date);
  }
}

/** What former customers brought, beside the devices that are in use. */
function seedEarnings(agency: ServiceAgency): void {
  // Rows are written from the newest back, the first about 43 minutes old. The cause number falls
  // by 127 each time: 60 rows end at 9876 - 59 * 127 = 2383. From the 71st row on it would have
  // fewer than four digits and no longer fit the masked phone number.
  const repeat = (
    type: ProfitType,
    count: number,
    days: number,
    bonus: number,
    causeOf: (of: number) => readonly string[],
  ) => {
    for (let index = 0; index < count; index += 1)
      credit(agency, type, {
        cause: causeOf(9876 - index * 127),
        bonus,
        created: daysAgo(0.03 + index * days),
      });
  };
  // The oldest of these is 59 * 3, so about 177 days old, which is within the contract that began
  // 240 days ago. The bonuses of 2000 and 500 are that contract's member_bonus and eb_bonus.
  repeat('vip', 60, 3, 2000, (phone) => ['开通会员', `138****${phone}`]);
  repeat('eb', 24, 7.3, 500, (order) => ['网店订单', String(order)]);
}

function seedWithdrawals({ agency, member_uuid }: Shop): void {
  // The constant assertion keeps the states as literals, so that they fit the record's type.
  for (const [days, amount, state, remark] of [
    [95, 12_000, 'done', '上季度分润'],
    [33, 20_000, 'refused', ''],
    [1.2, 5000, 'todo', '请打款到对公账户'],
  ] as const)
    withdrawals.create(
      { service_agency_uuid: agency.uuid, member_uuid, amount, state, remark },
      { created: daysAgo(days) },
    );
}

function seedMaterials(): void {
  // The files are given as shown name to stored key and become a list in the same order. A name
  // can occur once per material, but several materials may point to one key, as
  // paper-introduce.pdf does.
  const write = (
    type: Material['data']['type'],
    name: string,
    summary: string,
    files: Record<string, string>,
  ) =>
    materials.create({
      type,
      name,
      summary,
      files: Object.entries(files).map(([fileName, key]) => ({ name: fileName, key })),
    });
  write('introduce', '喂食器产品介绍', '三分钟讲清楚它能做什么', { '产品介绍.pdf': 'paper-introduce.pdf' });
  write('introduce', '三款机型外观', '', {
    'Kestrino-One.webp': 'model-kso01.webp',
    'Kestrino-Two.webp': 'model-kso02.webp',
    'Kestrino-Mini.webp': 'model-kso03.webp',
  });
  write('training', '门店培训手册', '新同事读完就能独立接待', { '门店培训手册.pdf': 'paper-training.pdf' });
  write('training', '开箱演示图', '配合现场演示使用', { '开箱有礼.webp': 'event-gifts.webp' });
  write('contrast', '与普通喂食器的差别', '用事实说话的一页纸', { '产品卖点比对.pdf': 'paper-contrast.pdf' });
  write('contrast', '机型怎么选', '按宠物的体型和数量推荐', { '产品介绍.pdf': 'paper-introduce.pdf' });
  write('offcial', '官方素材使用说明', '海报与图文请统一使用官方素材', {
    '官方素材使用说明.pdf': 'paper-offcial.pdf',
  });
  write('offcial', '活动海报', '可直接转发到朋友圈', {
    '双倍激励月.webp': 'event-double-banner.webp',
    '新店开业季.webp': 'event-opening-banner.webp',
  });
}
