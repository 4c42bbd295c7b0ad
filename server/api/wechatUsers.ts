/** The people who may be signed in to the phone's simulated WeChat. */
export interface WechatUser {
  openid: string;
  nickname: string;
}

/** The first is the demo account's owner, the second has no account yet. */
export const wechatUsers: readonly WechatUser[] = [
  { openid: 'wechat-xiaoman', nickname: '小满' },
  { openid: 'wechat-achen', nickname: '阿晨' },
];
