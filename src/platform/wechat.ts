import { absent } from './absent';
import { type WechatApi } from './types';

/** This build carries no WeChat SDK, so it behaves as on a phone without WeChat. */
const refuse = absent('微信');

export const wechat: WechatApi = {
  register: refuse,
  isInstalled: async () => false,
  authorize: refuse,
  shareWebpage: refuse,
  pay: refuse,
  openCustomerServiceChat: refuse,
};
