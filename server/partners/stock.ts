/** The devices of agencies, and the orders on which they came. */
import { deviceOrderCode } from '#/records';

import { publicMember } from '../base/accounts';
import {
  chinaTime,
  deliveries,
  type Delivery,
  type Device,
  deviceModels,
  deviceOrders,
  type DeviceOrder,
  devices,
  face,
  members,
  serviceAgencies,
  type ServiceAgency,
} from '../records';
import { publicFace } from '../records/faces';
import { isOf, isWithin, runningContract } from './earnings';

export const isActive = ({ data }: Device) => data.active_date !== '';

interface Delivered {
  delivery: Delivery;
  device: Device;
}

/** Everything that the maker has sent to the agency, in stock or not yet. */
export const devicesOf = (agency: ServiceAgency): Delivered[] =>
  deliveries.all(isOf(agency)).flatMap((delivery) => {
    // A delivery whose device can't be found is skipped, so counts made from this list can be
    // lower than the number of deliveries.
    const device = devices.get(delivery.data.device_uuid);
    return device ? [{ delivery, device }] : [];
  });

export const deliveryOf = (device: Device): Delivery | undefined =>
  deliveries.find(({ data }) => data.device_uuid === device.uuid);

/**
 * A caller that already has the delivery can pass it and spare the search. Until the device is
 * stocked, the view shows neither agency nor member, even if a delivery names an agency.
 */
export function stockView(device: Device, delivery = deliveryOf(device)) {
  const { id, uuid, is_active, data } = device;
  const stocked = delivery?.data.stocked ?? null;
  // The assertion holds because stocked can be set only when there is a delivery.
  const agency = stocked ? serviceAgencies.get(delivery!.data.service_agency_uuid) : undefined;
  const member = stocked ? members.get(stocked.member_uuid) : undefined;
  return {
    id,
    uuid,
    // Since when partners know of it: what came last is listed first.
    created: delivery?.created ?? device.created,
    is_active,
    data: {
      device_id: data.device_id,
      create_date: data.create_date,
      device_model_uuid__toone: publicFace(deviceModels.get(data.device_model_uuid), [
        'name',
        'code',
        'image',
      ]),
      bind_state: stocked ? ('1' as const) : ('0' as const),
      _bind_state_display: stocked ? '已绑定' : '未绑定',
      active_state: isActive(device) ? ('1' as const) : ('0' as const),
      _active_state_display: isActive(device) ? '已激活' : '未激活',
      service_agency_uuid: agency?.uuid ?? null,
      service_agency_uuid__toone: publicFace(agency, ['name']),
      bind_sa_datetime: stocked?.at ?? null,
      bind_sa_member_uuid__toone: member ? publicMember(member) : null,
    },
  };
}

const stateTexts = { intention: '待确认', confirmed: '已确认', cancel: '已驳回' } as const;

/**
 * Adds up the quantities on all lines of all orders given: lines of 2 and 3 pieces make 5, and no
 * orders make 0.
 */
export const piecesOf = (...orders: DeviceOrder[]): number =>
  orders.flatMap(({ data }) => data.detail).reduce((sum, { quantity }) => sum + quantity, 0);

/**
 * The first quantity is what was ordered, the second how many of those devices the shop has taken
 * into stock. The second stays at 0 until the order's deliveries are stocked.
 */
export const orderView = (order: DeviceOrder) =>
  face(order, {
    quantity: piecesOf(order),
    bind_quantity: deliveries.all(({ data }) => data.device_order_uuid === order.uuid && !!data.stocked)
      .length,
    detail: [...order.data.detail],
    _state_display: stateTexts[order.data.state],
  });

/** The code of the next order of a day. */
export const nextOrderCode = (agency: ServiceAgency, day: string): string =>
  deviceOrderCode(day, deviceOrders.all((it) => isOf(agency)(it) && it.data.datetime.startsWith(day)).length);

/** Orders that count, dated within one of these times, and which of their devices are active. */
export function ordersWithin(
  agency: ServiceAgency,
  ...times: { data: { start_date: string; end_date: string } }[]
) {
  // An order that lies within several of the times still counts once, and without any times no
  // order matches. Orders not yet confirmed are included.
  const orders = deviceOrders.all(
    (it) =>
      isOf(agency)(it) &&
      it.data.state !== 'cancel' &&
      times.some((time) => isWithin(time, it.data.datetime)),
  );
  // Deliveries point to their order by uuid, so this set picks out the devices that came on the
  // chosen orders. The order's date decides, not the day of activation: a device ordered within
  // the time and activated after it is included.
  const codes = new Set(orders.map(({ uuid }) => uuid));
  const active = devicesOf(agency).filter(
    ({ delivery, device }) => codes.has(delivery.data.device_order_uuid) && isActive(device),
  );
  // Unconfirmed pieces are also part of pieces, so the two must not be added together.
  return {
    count: orders.length,
    pieces: piecesOf(...orders),
    unconfirmed: piecesOf(...orders.filter(({ data }) => data.state === 'intention')),
    active: active.map(({ device }) => device),
  };
}

/** Of the running contract's time, or of this year; activations up to yesterday. */
export function orderSummary(agency: ServiceAgency) {
  const now = chinaTime();
  const year = now.slice(0, 4);
  // Without a running contract the calendar year stands in, in the same shape as a contract so
  // that isWithin can read it. Its bounds are compared as text, which works because the dates run
  // from year down to millisecond.
  const period = runningContract(agency) ?? {
    data: { start_date: `${year}-01-01T00:00:00.000`, end_date: `${year}-12-31T23:59:59.999` },
  };
  const { count, pieces, unconfirmed, active } = ordersWithin(agency, period);
  // Compares text with the bare day: a moment such as 2030-05-02T08:00 sorts after 2030-05-02, so
  // today's activations are left out and yesterday's count.
  const isBeforeToday = (device: Device) => isActive(device) && device.data.active_date < now.slice(0, 10);
  // The history figure covers all devices delivered to the agency, whatever the date of their
  // order, while the others keep to the period.
  return {
    order_quantity: count,
    device_quantity: pieces,
    unconfirmed_quantity: unconfirmed,
    contract_active_quantity: active.filter(isBeforeToday).length,
    history_active_quantity: devicesOf(agency).filter(({ device }) => isBeforeToday(device)).length,
  };
}
