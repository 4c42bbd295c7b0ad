/*
 * Takes a shop's devices from order to counter: staff submit an order, see the devices delivered
 * on it, and bind each one as it arrives. The delivery links the three, since it names device,
 * order and shop, and its stocked field tells whether the device has been bound. Binding also
 * credits an activation that has already happened and unpacks a device that has no feeder yet.
 */
import {
  day,
  type Functions,
  isRecord,
  list,
  listArguments,
  maybe,
  Refusal,
  text,
  textUpTo,
} from '../../base/registry';
import { feederOf } from '../../feeder/feeders';
import { unpack } from '../../feeder/keeper';
import { creditActivation, isOf } from '../../partners/earnings';
import {
  deliveryOf,
  devicesOf,
  nextOrderCode,
  orderSummary,
  orderView,
  stockView,
} from '../../partners/stock';
import { chinaDay, chinaTime, deliveries, deviceModels, deviceOrders, devices } from '../../records';
import { agencyAnswer, forStaff } from './staff';

/** A line of an order: how many of which model. Its name and picture are the server's own. */
function lineOf(value: unknown) {
  // Anything but a record counts as an empty line and is refused below as an unknown product.
  const { product_uuid, quantity } = isRecord(value) ? value : {};
  const model = deviceModels.get(product_uuid);
  if (!model) throw new Refusal('产品不存在');
  // The lines come unchecked from the client. Number.isInteger also refuses text such as '2',
  // which makes the casts here sound.
  if (!Number.isInteger(quantity) || (quantity as number) < 1) throw new Refusal('产品数量需大于0且整数');
  if ((quantity as number) > 999) throw new Refusal('每种产品最多订购999台');
  const { name, image } = model.data;
  return {
    product_uuid: model.uuid,
    product_name: name,
    product_image: image,
    quantity: quantity as number,
  };
}

/** A scanned device by its whole id, whoever has it. */
const scannedDevice = forStaff('pshop_stock_in', listArguments, ({ filters }, staff) => {
  const device = devices.find(
    ({ data }) => data.device_type === 'default' && data.device_id === filters?.data__device_id,
  );
  // The filters have done their work in the search above, so none are passed on; the id would
  // otherwise need to be among the known filters.
  return agencyAnswer(staff, device ? [stockView(device)] : [], {});
});

const deviceList = forStaff('pshop_device_list', listArguments, (args, staff) =>
  agencyAnswer(
    staff,
    devicesOf(staff.agency).map(({ device, delivery }) => stockView(device, delivery)),
    args,
    ['data__device_id', 'data__active_state', 'data__bind_state'],
  ),
);

export const stockFunctions = {
  'auto_group_device.list': (args, caller) => {
    // One operation serves two screens with different permissions: naming an exact device id is a
    // scan and needs pshop_stock_in, anything else is the stock list and needs pshop_device_list.
    // A search by part of an id uses another key and stays with the list.
    const isScan = isRecord(args.filters) && 'data__device_id' in args.filters;
    return (isScan ? scannedDevice : deviceList)(args, caller);
  },

  'service_agency.bind_device': forStaff(
    'pshop_stock_in',
    { device_uuid: text },
    ({ device_uuid }, { agency, member }) => {
      const device = devices.get(device_uuid);
      const delivery = device && deliveryOf(device);
      // Asked before the shop is compared, so a device bound elsewhere is reported as bound, not
      // as missing from the orders.
      if (delivery?.data.stocked) throw new Refusal('设备已绑定服务商');
      if (!delivery || !isOf(agency)(delivery)) throw new Refusal('该设备不在本店的订单中');
      deliveries.update(delivery, { data: { stocked: { at: chinaTime(), member_uuid: member.uuid } } });
      // A device activated before it was bound earns its bonus now. Crediting twice does no harm,
      // as an activation pays once.
      creditActivation(device);
      // From the counter it goes to a customer, whose phone sets it up.
      if (!feederOf(device)) unpack(device);
    },
  ),

  'device_order.list': forStaff('pshop_order_list', listArguments, (args, staff) =>
    agencyAnswer(staff, deviceOrders.all(isOf(staff.agency)).map(orderView), args, ['data__datetime']),
  ),

  'device_order.submit': forStaff(
    'pshop_order_list',
    { detail: list, remark: maybe(textUpTo(200)), datetime: day },
    ({ detail, remark = '', datetime }, { agency, member }) => {
      if (!detail.length) throw new Refusal('没有添加任何产品');
      // Both are days written as text with the year first, so comparing the text compares the
      // dates.
      if (datetime < chinaDay()) throw new Refusal('单据日期不能早于今天');
      // One bad line refuses the whole order, since nothing is stored until all lines have passed.
      const lines = detail.map(lineOf);
      // Two lines of one product leave a single uuid in the set, and 1 < 2 refuses the order.
      if (new Set(lines.map(({ product_uuid }) => product_uuid)).size < lines.length)
        throw new Refusal('同一产品只能添加一次');
      deviceOrders.create({
        service_agency_uuid: agency.uuid,
        member_uuid: member.uuid,
        code: nextOrderCode(agency, datetime),
        datetime: `${datetime}T00:00:00.000`,
        detail: lines,
        remark,
        state: 'intention',
      });
    },
  ),

  'device_order.get_summary': forStaff('pshop_order_list', {}, (_, { agency }) => ({
    summary: orderSummary(agency),
  })),
} satisfies Functions;
