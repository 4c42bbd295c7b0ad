/*
 * Finds an order by its charge and answers with what the app needs to pay it. An order already
 * paid by the asking member gets only the charge. Any other one has to pass payable first and then
 * gets parameters for its channel, Alipay or else WeChat Pay.
 */
import { type ChargeData } from '#/records';

import { type Group, maybe, text } from '../../base/registry';
import { newSecret } from '../../base/secrets';
import { orders } from '../../records';
import { forPhones } from '../phones';
import { payable } from '../../shop/orders';

export const charges: Group = {
  /** What the payment service of an order's charge has to be given. */
  'get/zolapp/get_zolapp_charge_data': forPhones(
    { charge_id: maybe(text) },
    ({ charge_id }, { member }): { object: ChargeData } => {
      const order = orders.find(({ hidden }) => hidden.charge_id === charge_id);
      const isPaid = order?.hidden.paid_at && order.hidden.member_uuid === member?.uuid;
      // A missing order and one paid by another member go to payable as well, so the code below
      // can count on having an order.
      const { data, hidden } = isPaid ? order : payable(order, member);
      const charge = {
        paid: Boolean(isPaid),
        amount: data.money,
        lumapp_return_url: data.type === 'vip' ? 'app_kestrino-vipcenter' : 'app_kestrino-orderlist',
      };
      if (isPaid) return { object: { charge } };
      if (hidden.channel === 'ALIPAY_APP') {
        // Money is held in hundredths, and Alipay is given a decimal string: 1990 becomes "19.90",
        // while the charge's amount stays 1990.
        const app_pay_url = new URLSearchParams({
          out_trade_no: hidden.charge_id,
          subject: data.product_name,
          total_amount: (data.money / 100).toFixed(2),
        }).toString();
        return { object: { charge, app_pay_url } };
      }
      const app_pay_params = {
        partnerid: '1900000109',
        prepayid: hidden.charge_id,
        noncestr: newSecret(),
        timestamp: String(Math.floor(Date.now() / 1000)),
        package: 'Sign=WXPay',
        sign: newSecret(),
      };
      return { object: { charge, app_pay_params } };
    },
  ),
};
