import { randomBytes } from 'node:crypto';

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

const LIFETIME_MS = 5 * 60_000;
const codes = new Map<string, { user: WechatUser; expires: number }>();

/** The code that WeChat hands to the app after its user has agreed. */
export function issueConsentCode(openid: string): string | undefined {
  const user = wechatUsers.find((candidate) => candidate.openid === openid);
  if (!user) return undefined;
  const code = randomBytes(16).toString('hex');
  codes.set(code, { user, expires: Date.now() + LIFETIME_MS });
  return code;
}

/** Who agreed; a code serves once and for five minutes. */
export function redeemConsentCode(code: string): WechatUser | undefined {
  const consent = codes.get(code);
  codes.delete(code);
  return consent && consent.expires > Date.now() ? consent.user : undefined;
}
