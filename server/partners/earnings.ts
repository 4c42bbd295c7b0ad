/** What agencies earn, and what they have withdrawn of it. */
import {
  chinaTime,
  type Contract,
  contracts,
  deliveries,
  type Device,
  deviceOrders,
  participations,
  partnerEvents,
  partnerLevels,
  profitEntries,
  type ProfitEntry,
  serviceAgencies,
  type ServiceAgency,
  store,
  withdrawals,
} from '../records';

export const isOf =
  (agency: ServiceAgency) =>
  ({ data }: { data: { service_agency_uuid: string } }) =>
    data.service_agency_uuid === agency.uuid;

const sumOf = (rows: readonly { data: { amount: number } }[]) =>
  rows.reduce((sum, { data }) => sum + data.amount, 0);

/** Percent. */
export const rateOf = ({ data }: ServiceAgency): number =>
  partnerLevels.find((it) => it.data.level === data.level)?.data.pshop_rate ?? 0;

export const earningsOf = (agency: ServiceAgency, type?: ProfitEntry['data']['type']) => {
  const entries = profitEntries.all((it) => isOf(agency)(it) && (!type || it.data.type === type));
  // A membership that is prolonged is one all the same.
  const sources = new Set(entries.map(({ uuid, hidden }) => hidden.device_uuid ?? uuid));
  return { count: sources.size, money: sumOf(entries) };
};

/** What it may still withdraw: a request counts unless it was refused. */
export const balanceOf = (agency: ServiceAgency): number =>
  earningsOf(agency).money - sumOf(withdrawals.all((it) => isOf(agency)(it) && it.data.state !== 'refused'));

/** Whether it lies between an event's or contract's first and last moment. */
export const isWithin = ({ data }: { data: { start_date: string; end_date: string } }, time: string) =>
  time >= data.start_date && time <= data.end_date;

export const runningContract = (agency: ServiceAgency): Contract | undefined =>
  contracts.find((it) => isOf(agency)(it) && isWithin(it, chinaTime()));

export const yuan = (cents: number) => `¥${(cents / 100).toFixed(2)}`;

interface Credit {
  /** What it was, and of which device or customer. */
  cause: readonly string[];
  /** Cents, of which the agency gets its share. */
  bonus: number;
  /** When it was earned; now without it. */
  created?: string;
}

export function credit(
  agency: ServiceAgency,
  type: ProfitEntry['data']['type'],
  { cause, bonus, created }: Credit,
  hidden: ProfitEntry['hidden'] = {},
): void {
  const rate = rateOf(agency);
  profitEntries.create(
    {
      service_agency_uuid: agency.uuid,
      type,
      amount: Math.round((bonus * rate) / 100),
      remark: [...cause, `${yuan(bonus)}×${rate}%`].join(' '),
    },
    { hidden, created },
  );
}

/** The agency that has this device in stock, while its contract runs. */
function earnerOf(device: Device) {
  const delivery = deliveries.find(({ data }) => data.device_uuid === device.uuid);
  const agency = delivery?.data.stocked && serviceAgencies.get(delivery.data.service_agency_uuid);
  const contract = agency && runningContract(agency);
  return contract ? { agency, contract, order: deviceOrders.get(delivery.data.device_order_uuid) } : null;
}

/**
 * Pays the agency for a device that it has in stock and that has come online for an owner, whichever was last; once,
 * however often it is called.
 */
export function creditActivation(device: Device, created?: string): void {
  const earner = device.data.active_date ? earnerOf(device) : null;
  const isPaid = ({ data, hidden }: ProfitEntry) =>
    data.type === 'device' && hidden.device_uuid === device.uuid;
  if (!earner || profitEntries.find(isPaid)) return;
  const { agency, contract, order } = earner;
  const cause = ['设备激活', device.data.device_id];
  store.transaction(() => {
    const { device_bonus } = contract.data;
    credit(agency, 'device', { cause, bonus: device_bonus, created }, { device_uuid: device.uuid });
    for (const { data } of participations.all(isOf(agency))) {
      const event = partnerEvents.get(data.pshop_event_uuid);
      if (!event || !order || !isWithin(event, order.data.datetime)) continue;
      const hidden = { device_uuid: device.uuid, pshop_event_uuid: event.uuid };
      const extra = { cause: [...cause, event.data.name], bonus: event.hidden.device_bonus, created };
      credit(agency, 'device', extra, hidden);
    }
  });
}

/** Pays the agency that sold this device for a membership that its owner has bought. */
export function creditMembership(device: Device, created?: string): void {
  const earner = earnerOf(device);
  if (!earner) return;
  const cause = ['开通会员', device.data.device_id];
  const bonus = earner.contract.data.member_bonus;
  credit(earner.agency, 'vip', { cause, bonus, created }, { device_uuid: device.uuid });
}
