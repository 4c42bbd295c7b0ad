import { absent } from './absent';
import { bench } from './bench';
import { type SheetKind, type Sheets } from './bench.protocol';
import { type WechatApi } from './types';

const isInstalled = async () => bench.phone()?.wechat ?? false;

async function ask<Kind extends SheetKind>(kind: Kind, question: Sheets[Kind]['question']) {
  return (await isInstalled()) ? bench.ask(kind, question) : absent('微信')();
}

async function answerTo(answer: Promise<unknown>, type: string) {
  return (await answer) ? { type, errCode: 0, errStr: '' } : { type, errCode: -2, errStr: '用户取消' };
}

export const wechat: WechatApi = {
  async register() {
    if (!(await isInstalled())) await absent('微信')();
  },
  isInstalled,
  async authorize(scope) {
    const consent = await ask('wechat-authorize', { scope });
    if (!consent) throw new Error('用户拒绝授权');
    return consent;
  },
  shareWebpage: ({ title, webpageUrl, scene }) =>
    answerTo(ask('wechat-share', { title, url: webpageUrl, scene }), 'SendMessageToWX.Resp'),
  pay: (order) => answerTo(ask('wechat-pay', { order }), 'PayReq.Resp'),
  openCustomerServiceChat: (...values) => ask('wechat-chat', { values }),
};
