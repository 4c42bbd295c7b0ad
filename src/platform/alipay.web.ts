import { absent } from './absent';
import { bench } from './bench';
import { type AlipayApi } from './types';

export const alipay: AlipayApi = {
  async pay(order) {
    if (!bench.phone()?.alipay) return absent('支付宝')();
    const isPaid = await bench.ask('alipay-pay', { order });
    return { resultStatus: isPaid ? '9000' : '6001' };
  },
};
