/** What the maker decides about the orders and requests of its partners. */
import { newDevice } from '../feeder/binding';
import {
  chinaTime,
  deliveries,
  deviceModels,
  deviceOrders,
  type DeviceOrder,
  devices,
  store,
  withdrawals,
} from '../records';

/** `KSO01P0012` after the eleventh device of its kind that partners got. */
function nextDeviceId(modelCode: string): string {
  const numbers = devices
    .all(({ data }) => data.device_id.startsWith(`${modelCode}P`))
    .map(({ data }) => Number(data.device_id.slice(modelCode.length + 1)));
  return `${modelCode}P${String(Math.max(0, ...numbers) + 1).padStart(4, '0')}`;
}

/** One device for each piece, which the shop then scans into its stock. */
function send({ uuid, data }: DeviceOrder): void {
  for (const { product_uuid, quantity } of data.detail) {
    const code = deviceModels.get(product_uuid)!.data.code;
    for (let piece = 0; piece < quantity; piece += 1) {
      const device = newDevice(nextDeviceId(code), { version: 'V1.10.0|V2.0.1', create_date: chinaTime() });
      deliveries.create({
        service_agency_uuid: data.service_agency_uuid,
        device_uuid: device.uuid,
        device_order_uuid: uuid,
        stocked: null,
      });
    }
  }
}

/** Decides once; a later press changes nothing. */
export function answerOrder(id: number, isAccepted: boolean): void {
  const order = deviceOrders.byId(id);
  if (order?.data.state !== 'intention') return;
  store.transaction(() => {
    deviceOrders.update(order, { data: { state: isAccepted ? 'confirmed' : 'cancel' } });
    if (isAccepted) send(order);
  });
}

export function answerWithdrawal(id: number, isAccepted: boolean): void {
  const request = withdrawals.byId(id);
  if (request?.data.state !== 'todo') return;
  withdrawals.update(request, { data: { state: isAccepted ? 'done' : 'refused' } });
}
