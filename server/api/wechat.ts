import { randomBytes } from 'node:crypto';

import { type WechatUser, wechatUsers } from './wechatUsers';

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
