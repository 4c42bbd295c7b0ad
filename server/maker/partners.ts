/** What the maker decides about the orders and requests of its partners. */
import { Refusal } from '../base/registry';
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

/** Such as `KSO01P0027`. Somebody may have named an id before there was such a device. */
function newDeviceId(modelCode: string): string {
  for (let number = devices.lastId + 1; ; number += 1) {
    const id = `${modelCode}P${String(number).padStart(4, '0')}`;
    if (!devices.find(({ data }) => data.device_id === id)) return id;
  }
}

/** One device for each piece, which the shop then scans into its stock. */
function send({ uuid, data }: DeviceOrder): void {
  for (const { product_uuid, quantity } of data.detail) {
    const code = deviceModels.get(product_uuid)!.data.code;
    for (let piece = 0; piece < quantity; piece += 1) {
      const device = newDevice(newDeviceId(code), { version: 'V1.10.0|V2.0.1', create_date: chinaTime() });
      deliveries.create({
        service_agency_uuid: data.service_agency_uuid,
        device_uuid: device.uuid,
        device_order_uuid: uuid,
        stocked: null,
      });
    }
  }
}

/** What partners ask for is decided once. */
function waiting<Asked extends { data: { state: string } }>(asked: Asked | undefined, state: string): Asked {
  if (!asked) throw new Refusal('没有这项申请');
  if (asked.data.state !== state) throw new Refusal('这项申请已经处理过');
  return asked;
}

export function answerOrder(id: number, isAccepted: boolean): void {
  const order = waiting(deviceOrders.byId(id), 'intention');
  store.transaction(() => {
    deviceOrders.update(order, { data: { state: isAccepted ? 'confirmed' : 'cancel' } });
    if (isAccepted) send(order);
  });
}

export function answerWithdrawal(id: number, isAccepted: boolean): void {
  const request = waiting(withdrawals.byId(id), 'todo');
  withdrawals.update(request, { data: { state: isAccepted ? 'done' : 'refused' } });
}
