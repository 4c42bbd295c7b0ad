import { absent } from './absent';
import { type AlipayApi } from './types';

/** This build carries no Alipay SDK, so it behaves as on a phone without Alipay. */
export const alipay: AlipayApi = { pay: absent('支付宝') };
